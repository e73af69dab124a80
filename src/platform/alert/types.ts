export type AlertButton = { text?: string; onPress?: () => void; style?: 'default' | 'cancel' | 'destructive' }
/** Touching outside and the back button close a cancelable alert, and only then is `onDismiss` called. */
type AlertOptions = { cancelable?: boolean; onDismiss?: () => void }

/** The system's own alert, with three buttons at most. */
export type ShowAlert = (title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions) => void
