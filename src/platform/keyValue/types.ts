/** The device's persistent store of texts. */
export type KeyValueStore = {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  removeItem(key: string): Promise<void>
  removeItems(keys: string[]): Promise<void>
  getAllKeys(): Promise<string[]>
}
