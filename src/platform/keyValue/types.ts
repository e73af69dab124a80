export type TextStore = {
  getItem(key: string): Promise<string | null>
  setItem(key: string, value: string): Promise<void>
  removeItem(key: string): Promise<void>
}

export type BulkStore = TextStore & {
  /** Reads no values, however large they are. */
  getKeys(): Promise<string[]>
}

/** The device's persistent store of texts. */
export type KeyValueStore = TextStore & {
  removeItems(keys: string[]): Promise<void>
}
