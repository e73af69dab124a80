/*
 * Puts a confirmation dialog between the hardware back button and leaving a custody screen.
 * `leave` is handed to the dialog as its success action, so a back press alone does not call it.
 */
import { type MessageDescriptor, useIntl } from 'react-intl'
import { showConfirmation } from '@/dialogs'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { custodyMessages as messages } from './messages'

/** The hardware back button asks before it calls `leave`. */
export function useLeaveQuestion(leave: () => void, question: MessageDescriptor = messages.areYouSure) {
  const { formatMessage } = useIntl()
  useBackButtonHandler({
    isHandleManually: true,
    onAction: () =>
      showConfirmation({
        title: formatMessage(messages.exitProcess),
        message: formatMessage(question),
        onSuccessPress: leave,
      }),
  })
}
