/*
 * Offers the fixed sittings, each joined with its count from the store, and adds the chosen name
 * to the parameters for CateringConfirmation.
 */
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { ChoiceStep } from '@/Screens/Catering/ChoiceStep/ChoiceStep'
import { sittingMessages } from '@/Screens/Catering/messages'
import type { CateringSittingParams } from '@/Screens/Catering/params'
import { cateringSittingOptions, getCountKey, getSittingCode } from '@/Screens/Catering/sittings'
import { useAppSelector } from '@/store'

/** Which sitting of the day is served, each with the meals confirmed on this device. */
export function CateringSitting({ route: { params } }: ScreenProps<CateringSittingParams>) {
  const { cateringEventId = '', cateringChooseDay = '' } = params ?? {}
  const counts = useAppSelector((state) => state.catering.data)
  // For event "E1", Thursday and LUNCH the key is "E1-TL". useCardCheck builds its key with the
  // same two functions, so a meal recorded there is counted here. A sitting without an entry has
  // an undefined count and shows no number.
  const options = cateringSittingOptions.map((option) => ({
    ...option,
    count: counts[getCountKey(cateringEventId, getSittingCode(cateringChooseDay, option.name))],
  }))
  return (
    <ChoiceStep
      texts={sittingMessages}
      options={options}
      onNext={(cateringChooseSitting) => navigateTo('CateringConfirmation', { ...params, cateringChooseSitting })}
    />
  )
}
