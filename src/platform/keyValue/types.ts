export type TextStore = {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  removeItem(key: string): Promise<void>
}

/** The device's persistent store of texts. */
export type KeyValueStore = TextStore & {
  removeItems(keys: string[]): Promise<void>
}
