import { useIntl } from 'react-intl'
import { showConfirmation } from '@/platform/alert/dialogs'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { custodyMessages as messages } from './messages'

/** The hardware back button asks before it calls `leave`. */
export function useLeaveQuestion(leave: () => void) {
  const { formatMessage } = useIntl()
  useBackButtonHandler({
    isHandleManually: true,
    onAction: () =>
      showConfirmation({
        title: formatMessage(messages.exitProcess),
        message: formatMessage(messages.areYouSure),
        onSuccessPress: leave,
      }),
  })
}
