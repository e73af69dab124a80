import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { throwRefusal } from '@/api/throwRefusal'
import { useRepeatGuard } from '@/Components/useRepeatGuard'
import { guardBooking, showAlert } from '@/dialogs'
import { commonMessages } from '@/i18n'
import { useBusy } from '@/utils/useBusy'

type Notice = { title: string; message: string; onClose?: () => void }

/**
 * One submission at a time, and the dialog that tells what became of it. `onBooked` is also called when the reply was
 * lost: the screen beneath is where the user checks.
 */
export function useSubmission(fallback: MessageDescriptor, onBooked?: () => void) {
  const { formatMessage } = useIntl()
  const navigation = useNavigation()
  const repeats = useRepeatGuard()
  const [isBusy, whileBusy] = useBusy()
  const [notice, setNotice] = useState<Notice>()

  // The user may have gone back while the request ran, and this screen's dialog with them.
  function tell(next: Notice) {
    if (navigation.isFocused()) setNotice(next)
    else showAlert({ title: next.title, message: next.message })
  }

  function leave() {
    if (navigation.isFocused()) navigation.goBack()
  }

  function run(submit: () => Promise<void>) {
    // A screen that slides away still takes a second tap.
    if (!navigation.isFocused()) return
    repeats.askIfInDoubt(() =>
      whileBusy(submit).catch((error) =>
        tell({ title: formatMessage(commonMessages.error), message: getFailureText(error, fallback) }),
      ),
    )
  }

  async function book<Reply>(booking: Promise<Reply | string>) {
    const reply = await repeats.watch(guardBooking(booking), onBooked)
    throwRefusal(reply)
    repeats.settle()
    onBooked?.()
    return reply
  }

  function closeNotice() {
    setNotice(undefined)
    notice?.onClose?.()
  }

  return { isBusy, run, book, notice, tell, closeNotice, leave }
}

export type Submission = ReturnType<typeof useSubmission>
