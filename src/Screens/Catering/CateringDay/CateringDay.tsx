/*
 * Offers the days that handleDays works out from the event's date and adds the chosen name to the
 * parameters for CateringSitting. Without a readable date the days are those of the current date.
 * The check mark goes when the user moves on, while ChoiceStep still holds the choice.
 */
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { ChoiceStep } from '@/Screens/Catering/ChoiceStep/ChoiceStep'
import { dayMessages } from '@/Screens/Catering/messages'
import type { CateringDayParams } from '@/Screens/Catering/params'
import { handleDays } from '@/Screens/Catering/sittings'

/** Which of the event's four days meals are served on. */
export function CateringDay({ route: { params } }: ScreenProps<CateringDayParams>) {
  return (
    <ChoiceStep
      texts={dayMessages}
      options={handleDays(params?.cateringDay)}
      unchecksOnLeaving
      onNext={(cateringChooseDay) => navigateTo('CateringSitting', { ...params, cateringChooseDay })}
    />
  )
}
