/** Thousands of requests at once would only time out. */
const AT_ONCE = 8

/** Gives a function that runs work a few pieces at a time: at once, or when it is its turn. */
export function createLanes() {
  const waiting: (() => void)[] = []
  let free = AT_ONCE
  return async <Result>(work: () => Promise<Result>) => {
    if (free) free--
    else await new Promise<void>((start) => waiting.push(start))
    try {
      return await work()
    } finally {
      const startNext = waiting.shift()
      if (startNext) startNext()
      else free++
    }
  }
}

/** Runs the work for every item, a few at a time, and waits for the last. */
export async function forEachSideBySide<Item>(items: Iterable<Item>, work: (item: Item) => Promise<void>) {
  const runSideBySide = createLanes()
  await Promise.all(Array.from(items, (item) => runSideBySide(() => work(item))))
}
