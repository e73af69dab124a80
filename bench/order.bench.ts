/*
 * Limits the longest main-thread task while an order of 300 lines is sorted, turned round,
 * searched and updated live. The steps build on each other: the search expects the direction in
 * which the turning ended, and the big burst of updates expects the counts that the small ones
 * left behind. Each step is measured until the expected row or total is shown, and a little
 * longer.
 */
import { expect, shown, test } from '../e2e/fixtures'
import { longestTask, median, report } from './measure'

/**
 * Must share no factor with 7 or 11. Only then do the formulas below, taken modulo SIZE, give each
 * number once; 350 lines would repeat product codes.
 */
const SIZE = 300

// Neither codes nor names come in order.
const lines = Array.from({ length: SIZE }, (_, n) => ({
  _id: `line-${n}`,
  tag: `TAG-${n}`,
  productCode: `P-${String((n * 7 + 5) % SIZE).padStart(3, '0')}`,
  productName: `${n % 2 ? 'Gauze' : 'Bandage'} ${(n * 11) % SIZE}`,
  category: 'product',
  quantity: 10,
  filledQuantity: 0,
}))

test('an order of 300 lines', async ({ app, sandbox }) => {
  const [order] = (await sandbox.data()).orders
  await sandbox.patch({ orders: [{ ...order, lines }] })
  const button = (name: string | RegExp) => app.getByRole('button', { name }).filter({ visible: true })
  const row = (text: string) => shown(app, 'order-line').filter({ hasText: text })
  await button(/^Orders$/).click()
  await shown(app, 'order-card').click()
  await expect(row('P-005')).toBeInViewport()
  // Live updates are pushed later on, so the app's websocket has to be connected first.
  await expect.poll(async () => (await sandbox.requests('*')).some(({ service }) => service === 'websocket')).toBe(true)

  // The list goes on drawing rows out of sight for a moment: that counts too.
  const measure = (work: () => Promise<void>) =>
    longestTask(app, async () => {
      await work()
      await app.waitForTimeout(400)
    })

  // An `expect` that has to try again describes the whole page, on the thread being measured; `waitFor` does not.
  const showsRow = async (text: string) => {
    await row(text).waitFor()
    await expect(row(text)).toBeInViewport()
  }

  await button('Sort').click()
  await expect(app.getByText('Product code')).toBeInViewport()
  const sorting = await measure(async () => {
    await app.getByText('Product code').click()
    await showsRow('P-000')
  })
  let turns = 0
  const turning = await median(() =>
    measure(async () => {
      await button(/scending$/).click()
      // Sorting left P-000 on top, so the first turn brings up P-299 and the next P-000. After the
      // median's five turns P-299 is on top, as the search below expects.
      await showsRow(turns++ % 2 ? 'P-000' : 'P-299')
    }),
  )

  await button('Search').click()
  const search = async (text: string, found: string) => {
    // Only Enter is measured, not the filling in of the text.
    await app.getByRole('textbox').fill(text)
    return measure(async () => {
      await app.getByRole('textbox').press('Enter')
      await showsRow(found)
    })
  }
  // In descending order P-129 leads the matches P-120 to P-129, and P-299 leads the full list. The
  // slower of the two searches counts.
  const searching = await median(async () => Math.max(await search('p-12', 'P-129'), await search('', 'P-299')))

  let filled = 0
  const update = (count: number) =>
    measure(async () => {
      filled++
      for (const { _id: itemId } of lines.slice(0, count)) {
        await sandbox.send('POST', 'push', {
          orderId: order._id,
          message: { type: 'add', itemId, filledQuantity: filled },
        })
      }
      // Each message carries a line's new total, not a difference. Five rounds over 50 lines end
      // at 250 parts, then the sixth lifts all 300 lines to 6, which makes 1,800. With the large
      // round first, the smaller ones would never reach their expected sum.
      await app.getByText(`${filled * count} PARTS`).waitFor()
    })
  const updating = await median(() => update(50))
  const burst = await update(SIZE)

  report('300 lines are sorted: longest task', sorting, 50, ' ms')
  report('their direction is turned', turning, 50, ' ms')
  report('they are searched, and shown again', searching, 50, ' ms')
  report('50 live updates', updating, 50, ' ms')
  report('a live update for every line', burst, 50, ' ms')
})
