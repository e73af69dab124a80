import type { Page } from '@playwright/test'
import {
  answer,
  bench,
  button,
  exactText,
  expect,
  press,
  type SandboxClient,
  scan,
  shown,
  stockOf,
  test,
  text,
} from './fixtures'

const RECORDINGS = 'order/order/add/v2/*'
const CLOSINGS = 'order/order/fulfill/*'

const cards = (page: Page) => shown(page, 'order-card')
const entry = (page: Page, tag: string) => shown(page, 'exit-entry').filter({ hasText: tag })
const placesOf = async (sandbox: SandboxClient, tag: string) =>
  (await stockOf(sandbox, tag)).map(({ locationName, quantity }) => `${quantity} at ${locationName}`)
const statusOf = async (sandbox: SandboxClient, code: string) =>
  (await sandbox.data()).custodyOrders.find(({ orderCode }: { orderCode: string }) => orderCode === code).details
    .orderDetails.status

async function openOrder(page: Page, process: string, code: string) {
  await press(page, process)
  await cards(page).filter({ hasText: code }).click()
  await expect(shown(page, 'exit-entry').first()).toBeVisible()
}

const sign = (page: Page) => page.getByRole('img', { name: 'signature' }).filter({ visible: true }).click()

/** Slides the row aside, and signs the statement that its action brings up. */
async function signForLoss(page: Page, tag: string, statement: string) {
  await entry(page, tag).hover()
  const { x, y, width } = (await entry(page, tag).boundingBox())!
  await page.mouse.move(x + width - 30, y + 20)
  await page.mouse.down()
  await page.mouse.move(x + 60, y + 20, { steps: 8 })
  await page.mouse.up()
  await press(page, `Lost ${tag}`)
  await expect(text(page, statement)).toBeVisible()
  await expect(button(page, 'Confirm')).toBeDisabled()
  await sign(page)
  await press(page, 'Confirm')
  await answer(page, 'mark this property lost?', 'Yes')
}

test('a property pick list: one bag lost and found again, then submitted', async ({ app, sandbox }) => {
  await openOrder(app, 'Property pick list', 'PR-501')
  await expect(text(app, 'MOVE TO: DISPATCH')).toBeVisible()
  await scan(app, 'BAG4471')
  await answer(app, 'Scanned item is not on the list in this location!')
  await press(app, 'enter a code')
  await app.getByRole('textbox').fill('BAG4491')
  await app.keyboard.press('Enter')
  await expect(text(app, '1/2 (50%)')).toBeVisible()

  await signForLoss(app, 'BAG4492', 'their property has been lost')
  await expect(entry(app, 'BAG4492')).toContainText('PC-8888')
  expect(await placesOf(sandbox, 'BAG4492')).toEqual(['1 at PC-8888'])
  await signForLoss(app, 'BAG4492', 'it has been returned to me')
  await expect(text(app, '2/2 (100%)')).toBeVisible()
  expect(await placesOf(sandbox, 'BAG4492')).toEqual(['1 at PC-0077'])
  expect((await sandbox.requests(RECORDINGS)).map(({ body }) => body.shouldFulfill)).toEqual([false, false, false])
  expect(await sandbox.requests(CLOSINGS)).toEqual([])

  await sandbox.answer({ path: CLOSINGS, body: { success: false, message: 'Order is on hold' } })
  await press(app, 'Submit')
  await press(app, 'Confirm')
  await answer(app, 'Order is on hold')
  await press(app, 'Submit')
  await press(app, 'Confirm')
  await press(app, 'Done')
  await answer(app, 'Are you sure you want to go back?', 'Yes')
  await expect(text(app, 'No data to show')).toBeVisible()
  expect(await statusOf(sandbox, 'PR-501')).toBe('2')
})

test('the list pages past orders that are no departures, and keeps its filter', async ({ app, sandbox }) => {
  const transfer = (await sandbox.data()).custodyOrders.at(-1)
  const custodyOrders = Array.from({ length: 60 }, (_, index) => ({
    ...transfer,
    _id: `order-${index}`,
    orderCode: index < 52 ? `TR-${index}` : `TR-${index}-Exit`,
    customerCode: 'NORTH',
    status: index === 59 ? '2' : '0',
    updatedAt: new Date(Date.now() - index * 60_000).toISOString(),
  }))
  await sandbox.patch({ custodyOrders })
  await press(app, 'Departures')
  await expect(cards(app)).toHaveCount(7)
  await expect(cards(app).first()).toHaveText(/TR-52-ExitNORTH \| \d/)
  const queries = async () => (await sandbox.requests('prod/orders-out')).map(({ query }) => query)
  expect(await queries()).toEqual(
    ['0', '25', '50'].map((offset) => ({
      filter: 'exit',
      limit: '25',
      offset,
      filters: '{"status":{"in":["0","1"]}}',
    })),
  )

  await press(app, 'Filter')
  await app.getByRole('combobox').click()
  await exactText(app, 'Status: Fulfilled').click()
  await bench(app, 'back') // closes the list of choices
  await press(app, 'Apply')
  await expect(cards(app)).toHaveCount(8)
  await bench(app, 'back')
  await press(app, 'Property pick list')
  await expect(text(app, 'No data to show')).toBeVisible()
  expect((await queries()).at(-1)).toMatchObject({ filter: 'property', filters: '{"status":{"in":["0","1","2"]}}' })
})
