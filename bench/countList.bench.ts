/*
 * Sends 2,000 different codes in one burst into a stock check's list and limits the computing time
 * until the list counts them all.
 */
import { expect, openApp, press, scan, test, text } from '../e2e/fixtures'
import { captureLocation, joinStockCheck } from '../e2e/stockCheckSteps'
import { computingTime, report } from './measure'

test('2,000 codes in one burst into the list of a stock check', async ({ page, sandbox }) => {
  const { items } = await sandbox.data()
  const codes = Array.from({ length: 2000 }, (_, n) => `CRATE${n}`)
  await sandbox.patch({ items: [...items, ...codes.map((tag) => ({ _id: tag, tag, name: `The ${tag}` }))] })
  await openApp(page, sandbox)
  await press(page, 'Stock check')
  await joinStockCheck(page, 'Cold store, monthly')
  await captureLocation(page, 'A-03-03')
  // The elapsed time appears in the report's text only. The limit applies to the main thread's
  // computing time, which leaves out waiting.
  const start = Date.now()
  const spent = await computingTime(page, async () => {
    await scan(page, ...codes)
    await expect(text(page, /^2,?000 Items$/)).toBeVisible({ timeout: 300_000 })
  })
  report(`2,000 codes in one burst (${Date.now() - start} ms in all): computing time`, spent, 3000, ' ms')
})
