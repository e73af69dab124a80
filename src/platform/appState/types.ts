export type AppState = 'active' | 'background' | 'inactive'

export type GetAppState = () => AppState
/** Returns the function that removes the listener. */
export type OnAppStateChange = (listener: (state: AppState) => void) => () => void
