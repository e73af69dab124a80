import { useRef, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { isUnanswered } from '@/api/errors'
import { toastFailure } from '@/Components/toastFailure'
import { toast } from '@/platform/toast'
import { checkCateringCard, confirmCateringCard } from '@/Screens/Catering/cateringApi'
import { getCountKey } from '@/Screens/Catering/sittings'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { useBarcodeTrigger } from '@/scanning/useBarcodeTrigger'
import { useAppDispatch, useAppSelector } from '@/store'
import { updateCateringCount } from '@/store/catering'
import { useBusy } from '@/utils/useBusy'
import { useIsMounted } from '@/utils/useIsMounted'
import { type CheckedCard, readCardCheck } from './cardCheck'
import { messages } from './messages'

/** Checks the meal cards scanned at one sitting and records their meals. Scans during a call are ignored. */
export function useCardCheck(eventId: string, sittingCode: string) {
  const { formatMessage } = useIntl()
  const isMounted = useIsMounted()
  const dispatch = useAppDispatch()
  const countKey = getCountKey(eventId, sittingCode)
  const count = useAppSelector((state) => state.catering.data[countKey])
  const [card, setCard] = useState<CheckedCard>()
  // One check gives one meal, also to a press that comes between the reply and the next draw.
  const servedCard = useRef<CheckedCard>(undefined)
  // Outlives the shown card: Confirm comes back only with a card that may have a meal.
  const [isExceeded, setIsExceeded] = useState(false)
  const [notice, setNotice] = useState<MessageDescriptor>()
  const [isBusy, whileBusy] = useBusy()
  const clearCatering = () => setCard(undefined)

  async function handleScan(code: string) {
    clearCatering()
    // The next guest's card needs no touch in between: it takes the place of what was said about the last.
    setNotice(undefined)
    try {
      const checked = readCardCheck(code, await checkCateringCard(code, eventId, sittingCode))
      if (!checked) return setNotice(messages.invalidCard)
      setCard(checked)
      setIsExceeded(checked.isExceeded)
    } catch (error) {
      toastFailure(error)
    }
  }
  useBarcodeScanner((code) => whileBusy(() => handleScan(code)))
  useBarcodeTrigger()

  /** The back button may have closed the screen meanwhile, and its alert with it. */
  function tellTrouble(message: MessageDescriptor) {
    if (isMounted()) setNotice(message)
    else toast.error(formatMessage(message))
  }

  async function submitCatering() {
    if (!card) return setNotice(messages.scanFirst)
    if (card === servedCard.current) return
    try {
      const reply = await confirmCateringCard(card.code, eventId, sittingCode)
      if (reply?.result !== 'success') return tellTrouble(messages.refused)
      dispatch(updateCateringCount(countKey))
      setNotice(messages.recorded)
    } catch (error) {
      if (!isUnanswered(error)) return toastFailure(error)
      // A second press could take a second meal from the card; a new check shows whether the first was recorded.
      tellTrouble(messages.unanswered)
    }
    servedCard.current = card
    clearCatering()
  }

  return { card, count, isExceeded, isBusy, notice, setNotice, clearCatering, confirm: () => whileBusy(submitCatering) }
}
