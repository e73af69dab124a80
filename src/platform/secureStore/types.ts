/** Keeps secrets, such as the session token: encrypted on Android, in the key-value store in the browser. */
export type SecureStore = {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  removeItem(key: string): Promise<void>
}
