/*
 * Shows and scrolls the 5,000 entries found for one location, and limits the longest task of each.
 * At the end it jumps to the last entry and counts the rows in the page, which must stay few
 * however long the list is.
 */
import { bench, expect, shown, test } from '../e2e/fixtures'
import { longestTask, median, report } from './measure'

const SIZE = 5000

const updatedAt = new Date().toISOString()
const list = Array.from({ length: SIZE }, (_, n) => ({ tag: `PART-${n}`, quantity: n + 1, updatedAt }))

test('a search for a location that holds 5,000 items', async ({ app, sandbox }) => {
  await sandbox.answer({ path: 'product/locations', body: { isLocation: true, list }, times: 0 })
  const link = (n: number) => app.getByRole('link', { name: `PART-${n}`, exact: true })
  await app.getByRole('button', { name: 'Search', exact: true }).click()

  let searches = 0
  const showing = await median(async () => {
    // The first round starts on the empty search screen. Later ones must leave the result of the
    // round before.
    if (searches++) await app.getByRole('button', { name: 'Repeat' }).click()
    await expect(shown(app, 'scan-manual')).toBeVisible()
    return longestTask(app, async () => {
      await bench(app, 'scan', 'BULK')
      await expect(link(0)).toBeInViewport()
      await app.waitForTimeout(400) // rows out of sight are drawn for a moment longer
    })
  })

  // Wheel events go to whatever is under the mouse, so it has to be over the list first.
  await link(0).hover()
  const scrolling = await median(() =>
    longestTask(app, async () => {
      for (let turn = 0; turn < 10; turn++) await app.mouse.wheel(0, 300)
      await app.waitForTimeout(400)
    }),
  )
  // One jump may not reach the end, so the jump and the check are repeated together until the last
  // entry is in view.
  await expect(async () => {
    await app.mouse.wheel(0, 1_000_000)
    await expect(link(SIZE - 1)).toBeInViewport({ timeout: 500 })
  }).toPass()

  report('5,000 entries are shown: longest task', showing, 100, ' ms')
  report('they are scrolled', scrolling, 50, ' ms')
  // At most 100 row elements may stand for the 5,000 entries.
  report('rows in the page', await shown(app, 'search-entry').count(), 100)
})
