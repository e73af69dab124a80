/*
 * Measures how the app's background queue copes with 10,000 items in two runs: total time against
 * the same requests sent bare, and the longest main-thread task meanwhile. Both open the sync
 * screen first, fill the queue through the function that `openQueue` returns, and end with
 * `readSent`, which proves that the whole load arrived in order. A figure therefore counts for
 * nothing unless the items did reach the server.
 */
import type { Page } from '@playwright/test'
import { expect, queueWork, type SandboxClient, shown, storeOf, test } from '../e2e/fixtures'
import { longestTask, report } from './measure'

const ITEMS = 10_000
const CHUNKS = 200
/** What a request takes through a warehouse's wireless network, at the very least. */
const NETWORK_MS = 30

const time = new Date().toISOString()
const items = Array.from({ length: ITEMS }, (_, n) => ({
  itemTag: n % 2 ? 'BOLT-M8' : 'TAPE-50',
  quantity: 1 + (n % 3),
  time,
}))

/** Queues the items with their chunks in view, which is the most the app can have to do meanwhile. */
async function openQueue(app: Page) {
  await shown(app, 'home-menu').click()
  await app.getByRole('button', { name: 'Data Sync' }).click()
  await expect(app.getByText('No tasks to show.')).toBeVisible()
  // Filling is handed back as a function so that the second test can run it inside `longestTask`,
  // leaving the navigation above out of the measurement.
  return async () => {
    await queueWork(app, 'goods-in', { locationTag: 'A-03-03', items })
    await app.getByRole('button', { name: 'goods-in' }).click()
  }
}

/** Milliseconds until the queue has handed everything to the server. */
const awaitQueue = async (page: Page) =>
  (await storeOf(page)).evaluate(async (store) => {
    // The clock starts at the first entry's own timestamp, so the queue must already hold
    // something: an empty list makes this destructuring throw.
    const [{ timestamp }] = store.getState().backgroundSync.data
    const isOpen = () =>
      store
        .getState()
        .backgroundSync.data.some(({ status }: { status: string }) => !['queued', 'success', 'error'].includes(status))
    while (isOpen()) await new Promise((later) => setTimeout(later, 5))
    return Date.now() - timestamp
  })

async function readSent(sandbox: SandboxClient) {
  const sent = await sandbox.requests('inventory/offlineItems')
  expect(sent).toHaveLength(CHUNKS)
  // Comparing the flattened bodies with `items` catches lost, doubled and reordered items alike.
  // On average a chunk holds 10,000 / 200 = 50 items.
  expect(sent.flatMap(({ body }) => body[0].items)).toEqual(items)
  return sent
}

test('sending 10,000 items in 200 chunks costs little more than the requests', async ({ app, sandbox }) => {
  await sandbox.answer({ path: 'inventory/offlineItems', delay: NETWORK_MS, times: 0 })
  // Registered before the queue is filled, because `waitForRequest` does not see requests that
  // have already gone out.
  const firstRequest = app.waitForRequest('**/inventory/offlineItems', { timeout: 0 })
  await (await openQueue(app))()
  const queueMs = await awaitQueue(app)
  const sent = await readSent(sandbox)

  const request = await firstRequest
  const bareMs = await app.evaluate(
    async ([url, headers, bodies]) => {
      const start = performance.now()
      for (const [n, body] of bodies.entries()) {
        // One request at a time. Playwright gives header names in lower case, so this key replaces
        // the copied one; otherwise all 200 would share the key of the first request.
        const reply = await fetch(url, {
          method: 'POST',
          headers: { ...headers, 'idempotency-key': `bare-${n}` },
          body,
        })
        if (reply.status !== 202) throw new Error(`Answered ${reply.status}`)
        await reply.json()
      }
      return performance.now() - start
    },
    [request.url(), request.headers(), sent.map(({ body }) => JSON.stringify(body))] as const,
  )
  report(`sent in ${Math.round(queueMs)} ms, against the bare requests`, queueMs / bareMs, 1.4, ' ×')
})

test('the app stays usable while 10,000 items are sent', async ({ app, sandbox }) => {
  const queueItems = await openQueue(app)
  const longest = await longestTask(app, async () => {
    await queueItems()
    // The server's operations end while the list is shown.
    await expect(app.getByText(`${ITEMS} / ${ITEMS} items`)).toBeVisible({ timeout: 60_000 })
  })
  await readSent(sandbox)
  report('longest main-thread task', longest, 100, ' ms')
})
