export type AlertButton = { text?: string; onPress?: () => void; style?: 'default' | 'cancel' | 'destructive' }
/**
 * Touching outside and the back button close a cancelable alert and call `onDismiss`. So does a question that a double
 * tap asks a second time: it is not shown again.
 */
type AlertOptions = { cancelable?: boolean; onDismiss?: () => void }

/**
 * The system's own alert, with three buttons at most. It waits for those raised before it and for the app to be in
 * front, and stays until it is answered.
 */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) => void
