/** Opens an address with the app that handles it: the browser, the maps. Fails when there is none. */
export type OpenUrl = (url: string) => Promise<void>
/** Hands a text to the system's share sheet; in the browser it is saved as a file. */
export type ShareText = (title: string, text: string) => Promise<void>
