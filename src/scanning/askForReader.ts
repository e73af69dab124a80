import { showAlert } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { readerMessages } from './messages'

/** Says that no reader is connected, and offers the way to the readers; `onLeave` runs before the screen changes. */
export function askForReader(onLeave?: () => void) {
  const { formatMessage } = globalIntl
  const goToReaders = () => {
    onLeave?.()
    navigateTo('Settings')
  }
  alert(
    formatMessage(readerMessages.notConnected),
    formatMessage(readerMessages.notConnectedHint),
    [
      { text: formatMessage(readerMessages.cancel), style: 'cancel' },
      { text: formatMessage(readerMessages.settings), onPress: goToReaders },
    ],
    { cancelable: true },
  )
}

/** The same in the words of the order screens, the scan hub and the tag association. */
export function offerReaderSettings() {
  const { formatMessage } = globalIntl
  alert(
    formatMessage(readerMessages.settingsTitle),
    formatMessage(readerMessages.rfidNotConnected),
    [
      { text: formatMessage(readerMessages.ok), style: 'cancel' },
      { text: formatMessage(readerMessages.goToSettings), onPress: () => navigateTo('Settings') },
    ],
    { cancelable: true },
  )
}

/** How the screens that use `offerReaderSettings` tell that the reader could not be switched. */
export const alertReaderFailure = (message: string) =>
  showAlert({ message: message || globalIntl.formatMessage(readerMessages.somethingWentWrong) })
