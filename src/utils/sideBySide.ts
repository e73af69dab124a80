/** Thousands of requests at once would only time out. */
const AT_ONCE = 8

/** Runs the work for every item, a few at a time, and waits for the last. */
export async function forEachSideBySide<Item>(items: Iterable<Item>, work: (item: Item) => Promise<void>) {
  const waiting = [...items].values()
  const workOn = async () => {
    for (const item of waiting) await work(item)
  }
  await Promise.all(Array.from({ length: AT_ONCE }, workOn))
}
