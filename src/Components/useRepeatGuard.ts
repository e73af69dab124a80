import { useRef } from 'react'
import { useIntl } from 'react-intl'
import { isUnanswered } from '@/api/errors'
import { commonMessages, repeatMessages as messages } from '@/i18n'
import { useConfirm } from './useConfirm'

/** For bookings that carry no key by which the service would know a repeat: after a lost reply only the user can tell. */
export function useRepeatGuard() {
  const { formatMessage } = useIntl()
  const confirm = useConfirm()
  const mayBeBooked = useRef(false)

  /** The booking's reply. When none comes, `onDoubt` is called and the failure says that it may have been booked. */
  async function watch<Reply>(booking: Promise<Reply>, onDoubt?: () => void) {
    try {
      return await booking
    } catch (error) {
      if (!isUnanswered(error)) throw error
      mayBeBooked.current = true
      onDoubt?.()
      throw new Error(formatMessage(messages.unanswered))
    }
  }

  /** Books at once; while an earlier booking is in doubt, only when the user has confirmed the repeat. */
  function askIfInDoubt(book: (isRepeat: boolean) => unknown) {
    if (!mayBeBooked.current) return void book(false)
    confirm({
      title: formatMessage(messages.unanswered),
      message: formatMessage(messages.question),
      icon: 'triangle-alert',
      confirmLabel: formatMessage(messages.save),
      cancelLabel: formatMessage(commonMessages.cancel),
      onConfirm: () => void book(true),
    })
  }

  /** For a screen that stays after a booking: what it books next is no repeat. */
  function settle() {
    mayBeBooked.current = false
  }

  return { watch, askIfInDoubt, settle }
}
