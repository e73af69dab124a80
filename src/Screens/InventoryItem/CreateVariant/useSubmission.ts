import { useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import type { MessageDescriptor } from 'react-intl'
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import type { AlertModalContent } from '@/Components/AlertModal/AlertModal'
import { commonMessages } from '@/i18n'

type Notice = AlertModalContent & { onClose?: () => void }

/** One submission at a time, and the dialog that tells what became of it. */
export function useSubmission(fallback: MessageDescriptor) {
  const { formatMessage } = useIntl()
  const navigation = useNavigation()
  const [isBusy, setIsBusy] = useState(false)
  const [notice, setNotice] = useState<Notice>()
  const isUnderWay = useRef(false)

  async function run(submit: () => Promise<void>) {
    // A screen that slides away still takes a second tap.
    if (isUnderWay.current || !navigation.isFocused()) return
    isUnderWay.current = true
    setIsBusy(true)
    try {
      await submit()
    } catch (error) {
      setNotice({ title: formatMessage(commonMessages.error), message: getErrorText(error) || formatMessage(fallback) })
    }
    isUnderWay.current = false
    setIsBusy(false)
  }

  function closeNotice() {
    setNotice(undefined)
    notice?.onClose?.()
  }

  // The user may have gone back while the request ran.
  function leave() {
    if (navigation.isFocused()) navigation.goBack()
  }

  return { isBusy, run, notice, tell: setNotice, closeNotice, leave }
}

export type Submission = ReturnType<typeof useSubmission>
