/*
 * Compares what finishing a batch costs on a fresh device with what it costs once thousands of
 * finished tasks have gone through the store. timeEnter runs a whole Goods In batch and measures
 * only the part from Enter on. finishTasks writes the history straight into the app's store,
 * without scanning it. The limit is on the ratio of the two medians, so the machine's own speed
 * largely cancels out.
 */
import { randomUUID } from 'node:crypto'
import type { Page } from '@playwright/test'
import { expect, expectHome, scan, shown, startProcess, storeOf, test } from '../e2e/fixtures'
import { computingTime, median, report } from './measure'

const SCANS = 20

/** Computing time from Enter until the goods are booked, and the device holds what that has changed. */
async function timeEnter(page: Page) {
  await startProcess(page, 'Goods In', 'A-03-03')
  // Two codes in turn, beginning with TAPE-50: 10 scans of each.
  await scan(page, ...Array.from({ length: SCANS }, (_, n) => (n % 2 ? 'BOLT-M8' : 'TAPE-50')))
  await expect(shown(page, 'batch-scan-counter')).toContainText(`Qty: ${SCANS}`)
  await page.waitForTimeout(1500) // the scans are saved
  return computingTime(page, async () => {
    await shown(page, 'batch-scan-enter').click()
    await expectHome(page)
    await expect(shown(page, 'sync-dot')).toBeHidden({ timeout: 60_000 })
    await page.waitForTimeout(1500)
  })
}

/** Brings so many tasks of this size through the queue at once, as the sync service would one after the other. */
const finishTasks = async (page: Page, count: number, size: number) =>
  (await storeOf(page)).evaluate(
    (store, [ids, length]) => {
      // This function runs in the page and sees only the arguments handed to it, which is why the
      // ids are made outside, with Node's randomUUID.
      const items = Array.from({ length }, (_, n) => ({ itemTag: `09521234${n}`, serialNumber: `${n}`, quantity: 1 }))
      // Cuts the items into chunks of 50: a task of 2,000 gives 40 chunks, one of 3 a single chunk
      // with 3 items.
      const cut = (id: string) =>
        Array.from({ length: Math.ceil(length / 50) }, (_, index) => ({
          ...{ id: `${id}-${index}`, index, status: 'success', retries: 0, message: '' },
          items: items.slice(index * 50, (index + 1) * 50),
        }))
      for (const id of ids) {
        const dispatch = (name: string, payload: object) => store.dispatch({ type: `backgroundSync/${name}`, payload })
        const task = { id, timestamp: Date.now(), processName: 'goods-in', dataToSend: { items } }
        // The order counts: the two later actions refer to the task by its id, so it has to be
        // added first.
        dispatch('addBackgroundTask', task)
        dispatch('setChunksForBackgroundTask', { taskId: id, chunks: cut(id) })
        dispatch('updateBackgroundTask', { id, item: { status: 'success' } })
      }
    },
    [Array.from({ length: count }, () => randomUUID()), size] as const,
  )

test('Enter after a month of shifts costs what it cost on the first day', async ({ app }) => {
  // This run is not measured, or the first median would include loading the screens and make the
  // later one look cheap.
  await timeEnter(app) // the screens are loaded
  const firstMs = await median(() => timeEnter(app))
  await finishTasks(app, 10_000, 3)
  await finishTasks(app, 50, 2000)
  await app.waitForTimeout(3000)
  const laterMs = await median(() => timeEnter(app))
  report(
    `${Math.round(laterMs)} ms with 10,000 finished batches and 50 finished pallets, with none ${Math.round(firstMs)} ms`,
    laterMs / firstMs,
    1.5,
    ' ×',
  )
})
