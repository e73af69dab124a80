/** The key-value store and the secure store in unit tests: texts kept in memory. */
export function createStorage() {
  const values = new Map<string, string>()
  const getItem = async (key: string) => values.get(key) ?? null
  const setItem = async (key: string, value: string) => void values.set(key, value)
  const removeItem = async (key: string) => void values.delete(key)
  return {
    getItem,
    setItem,
    removeItem,
    getKeys: async () => [...values.keys()],
    getItemAsync: getItem,
    setItemAsync: setItem,
    deleteItemAsync: removeItem,
  }
}
