import type { MessageDescriptor } from 'react-intl'
import { commonMessages, globalIntl, goHomeMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'

export interface DialogButton {
  text: string
  onPress?: () => void
  style?: 'default' | 'cancel' | 'destructive'
}

interface AlertRequest {
  title?: string
  message?: string
  onSuccessPress?: () => void
}

interface ConfirmationRequest extends AlertRequest {
  onFailPress?: () => void
  successBtnText?: string
  failBtnText?: string
  /** adds a Cancel button in front */
  onCancelPress?: () => void
}

export const showAlert = ({ title = '', message, onSuccessPress }: AlertRequest) =>
  alert(title, message, [{ text: globalIntl.formatMessage(commonMessages.ok), onPress: onSuccessPress }])

export function showConfirmation({
  title = '',
  message,
  onSuccessPress,
  onFailPress,
  successBtnText,
  failBtnText,
  onCancelPress,
}: ConfirmationRequest) {
  const { formatMessage } = globalIntl
  const buttons: DialogButton[] = [
    { text: successBtnText || formatMessage(commonMessages.yes), onPress: onSuccessPress },
    { text: failBtnText || formatMessage(commonMessages.no), onPress: onFailPress },
  ]
  if (onCancelPress) buttons.unshift({ text: formatMessage(commonMessages.cancel), onPress: onCancelPress })
  alert(title, message, buttons)
}

/** The texts that are there, as one message. */
export const toParagraphs = (...texts: (string | undefined)[]) => texts.filter(Boolean).join('\n\n')

/** What leaving costs; a "Logout" may cost more than the way to the menu. */
type ExitWarning = (isLogout: boolean) => string

const exitWarnings = new Set<ExitWarning>()

/**
 * For a process whose end would cost more than its list: what the function gives is said in every question before
 * leaving, also in those of the drawer. Gives the function that takes it back.
 */
export function warnOnExit(getWarning: ExitWarning) {
  exitWarnings.add(getWarning)
  return () => void exitWarnings.delete(getWarning)
}

/** "Logout" asks before it cuts a booking off, until the function given back is called. */
export const warnOfBooking = () =>
  warnOnExit((isLogout) => (isLogout ? globalIntl.formatMessage(goHomeMessages.stillBooking) : ''))

/** The same for as long as this booking is on its way, also when its screen has been left. */
export const guardBooking = <Reply>(booking: Promise<Reply>) => booking.finally(warnOfBooking())

export const getExitWarning = (isLogout = false) =>
  toParagraphs(...new Set([...exitWarnings].map((getWarning) => getWarning(isLogout))))

/** Asks whether to leave the process for Home; the extra buttons follow Cancel and Exit. */
export function showProcessExitConfirmation(
  formatMessage: (message: MessageDescriptor) => string,
  navigation?: object | null,
  onCancel?: () => void,
  extraButtons: DialogButton[] = [],
) {
  alert(
    formatMessage(goHomeMessages.title),
    toParagraphs(getExitWarning(), formatMessage(goHomeMessages.question)),
    [
      { text: formatMessage(goHomeMessages.cancel), onPress: onCancel, style: 'cancel' },
      { text: formatMessage(goHomeMessages.confirm), onPress: () => navigation && navigateTo('Home') },
      ...extraButtons,
    ],
    { cancelable: true },
  )
}

export interface MultipleBarcodeRequest {
  /** the scanned code; split into the choices unless `options` is given */
  barcode?: string
  options?: (string | { barcode: string; rssi?: number | string })[]
  onSelect: (value: string) => void
  /** the user chose none */
  onRequestClose?: () => void
}

export interface ProcessExitRequest {
  navigation?: object | null
  /** the user stays */
  onAction?: () => void
  buttons?: DialogButton[]
}

/** The way to a dialog that the navigation root keeps mounted, for code outside its tree. */
function createHandler<Request>() {
  type Handle = { showSelection: (request: Request) => void }
  let mounted: Handle | null = null
  return {
    setRef: (handle: Handle | null) => {
      mounted = handle
    },
    getRef: () => mounted,
  }
}

export const MultipleBarcodeHandler = {
  ...createHandler<MultipleBarcodeRequest>(),
  /** whether a scanned code holds several values, one of which the user has to choose */
  checkBarcodeMultiple: (code: unknown) => typeof code === 'string' && /[,;]/.test(code),
}

export const ProcessExitHandler = createHandler<ProcessExitRequest>()
