/*
 * Receives a pallet of 300 lines scan by scan, with the server's replies held back by 100 ms. It
 * limits the longest task for one scan and for a scan of every line, and the time the counter
 * needs to catch up after the burst.
 */
import { expect, press, scan, shown, test } from '../e2e/fixtures'
import { longestTask, median, report } from './measure'

const SIZE = 300

const palletLines = Array.from({ length: SIZE }, (_, n) => ({
  _id: `line-${n}`,
  SKU: `SKU-${n}`,
  Supplier: 'Nordmed Supply',
  Quantity: 20,
  PalletID: 'PAL-1',
  deliveryNumber: 'DN-88021',
  PO: 'PO-8021',
}))

test('a pallet of 300 lines', async ({ app, sandbox }) => {
  await sandbox.patch({ palletLines })
  await press(app, 'Orders in')
  await shown(app, 'order-card').filter({ hasText: 'DN-88021' }).click()
  await shown(app, 'pallet-row').click()
  await expect(shown(app, 'pallet-line').first()).toBeVisible()
  await sandbox.answer({ path: 'orders-in-items/*', delay: 100, times: 0 })

  let received = 0
  /** Scans the first lines once each, as fast as a scanner that is held down, until the counter has them all. */
  async function receive(count: number) {
    // Starts at the first line each time. SKU-0 gets six scans in all, well within its quantity of
    // 20.
    for (const { SKU } of palletLines.slice(0, count)) {
      await scan(app, SKU)
      await app.waitForTimeout(30)
    }
    // The counter runs on between calls: five single scans and the burst end at 305 parts.
    received += count
    // Taken after the last scan's pause of 30 ms, which is therefore not part of the lag.
    const lastScan = Date.now()
    await app.waitForFunction((counter) => document.body.textContent?.includes(counter), `${received} PARTS`, {
      polling: 50,
    })
    return Date.now() - lastScan
  }

  const single = await median(() => longestTask(app, async () => void (await receive(1))))
  let lag = 0
  const burst = await longestTask(app, async () => {
    lag = await receive(SIZE)
  })

  report('one scan: longest task', single, 50, ' ms')
  report('a scan of every line', burst, 50, ' ms')
  report('the counter is right after the last of them, with replies 100 ms late', lag, 1000, ' ms')
})
