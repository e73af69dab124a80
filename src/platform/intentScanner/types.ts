/** The handheld's built-in scanner, whose codes arrive as a device event. Returns the function that removes the listener. */
export type OnIntentScan = (listener: (text: string) => void) => () => void
