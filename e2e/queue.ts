import type { Page } from '@playwright/test'

interface QueuedWork {
  processName: string
  dataToSend: { items?: object[]; [field: string]: unknown }
}

/** Hands work to the app's background queue by the very action that the scan processes end with. */
export const queueWork = (page: Page, work: QueuedWork) =>
  page.evaluate((task) => {
    const root = document.getElementById('root') as any
    let fiber = root[Object.keys(root).find((key) => key.startsWith('__reactContainer$'))!]
    while (!fiber.memoizedProps?.store) fiber = fiber.child
    const id = Array.from({ length: 24 }, () => Math.floor(Math.random() * 16).toString(16)).join('')
    fiber.memoizedProps.store.dispatch({
      type: 'backgroundSync/addBackgroundTask',
      payload: { ...task, id, timestamp: Date.now() },
    })
  }, work)

/** Goods-in records as the batch scan makes them. */
export const goodsIn = (tag: string, count: number) => ({
  processName: 'goods-in',
  dataToSend: {
    locationTag: 'default',
    items: Array.from({ length: count }, (_, index) => ({
      itemTag: `${tag}-${index % 50}`,
      quantity: 1,
      time: new Date().toISOString(),
    })),
  },
})
