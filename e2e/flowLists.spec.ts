/*
 * Works the order lists and stock-check lists in the browser and holds what they show against what
 * the sandbox was asked and has stored. Orders, flows and jobs are seeded with `patch`, refusals
 * are set up with `answer`, and after the presses the tests read back the recorded requests or the
 * data. An answer given without `times` is used up by one request, while `times: 0` keeps it in
 * force, so the order of answer, press and retry decides what a test proves. The last test seeds
 * before it signs in, which is why it takes the bare page and not the `app` fixture.
 */
import type { Locator, Page } from '@playwright/test'
import { bench, closeAlert, currentRoute, expect, openApp, type SandboxClient, shown, test } from './fixtures'
import { openAisle } from './jobSteps'

/**
 * Takes a locator as well, so that a press can be confined to one dialog. The name must match
 * exactly, capitals included: "Ok" and "OK" are different buttons here.
 */
const press = (page: Page | Locator, name: string) => page.getByRole('button', { name, exact: true }).click()
const alertOf = (page: Page, title: string) => page.getByRole('alertdialog', { name: title })
/**
 * Gives undefined as long as no request has come in, so a poll can go on asking until there is
 * one.
 */
const lastQuery = async (sandbox: SandboxClient, path: string) => (await sandbox.requests(path)).at(-1)?.query

/** Drags a job's row to the left and presses what lies behind it. */
async function swipeAndPress(page: Page, job: string, action: string) {
  // `boundingBox` fails on more than one match, so the text passed as `job` must occur in a single
  // row.
  const row = shown(page, 'flow-stockcheck-row').filter({ hasText: job })
  // The row has to stand at the left edge before it is measured. Coordinates taken while it still
  // moves would be out of date when the mouse goes down.
  await expect.poll(async () => (await row.boundingBox())?.x).toBe(0)
  const { y, width, height } = (await row.boundingBox())!
  // As x is 0, the width is also the right edge. In a row 400 wide the mouse goes down at 380 and
  // is dragged to 200.
  await page.mouse.move(width - 20, y + height / 2)
  await page.mouse.down()
  await page.mouse.move(width - 200, y + height / 2, { steps: 8 })
  await page.mouse.up()
  await press(page, `${action} ${job}`)
}

test('orders come page by page; filter and sort are there at the next visit, the search is not', async ({
  app,
  sandbox,
}) => {
  const path = 'flow-orders/flow-ward-supply/orders'
  const [model] = (await sandbox.data()).flowOrders
  // Codes run from 100 to 147, and the last three, 145 to 147, are fulfilled. The list's first
  // filter leaves those out, hence a total of 45 and later, without it, 48.
  const flowOrders = Array.from({ length: 48 }, (_, index) => ({
    ...model,
    _id: `order-${index}`,
    orderCode: `${100 + index}`,
    status: index < 45 ? 'pending' : 'fulfilled',
  }))
  await sandbox.patch({ flowOrders })
  const rows = shown(app, 'flow-orders-row')

  await press(app, 'Ward supply')
  await expect(app.getByText('Total: 45')).toBeVisible()
  await expect(rows.first()).toContainText('Pending0/133 (0%)')
  // The filter travels as JSON text inside the query, so this is compared as a string, in which
  // the order of the statuses counts.
  const filters = '{"status":{"in":["processing","pending"]}}'
  expect(await lastQuery(sandbox, path)).toEqual({
    offset: '0',
    limit: '20',
    search: '',
    sort: '',
    order: '-1',
    filters,
  })
  // The wheel acts on what lies under the mouse, so that has to be over the list first.
  await rows.first().hover()
  // Turns the wheel again at each attempt until three pages of 20 have been asked for, which
  // covers 45 orders. A page requested twice would keep the lists from ever matching.
  await expect(async () => {
    await app.mouse.wheel(0, 1500)
    expect((await sandbox.requests(path)).map(({ query }) => query.offset)).toEqual(['0', '20', '40'])
  }).toPass()

  await press(app, 'filter')
  await press(app, 'Clear All')
  await expect(app.getByText('Total: 48')).toBeVisible()
  await press(app, 'filter')
  // Key by key and before a digit that stands there: a sheet's field keeps every keystroke, and its caret.
  const from = app.getByLabel('Order Code Range From')
  // Typing 1 and 4 in front of the 4 gives 144. Were the Home key ignored, it would be 414.
  await from.fill('4')
  await from.press('Home')
  await app.keyboard.type('14')
  await expect(from).toHaveValue('144')
  await press(app, 'Apply')
  // 144 to 147 are left, whatever their status. Without `exact`, the "Total: 48" from before would
  // match as well.
  await expect(app.getByText('Total: 4', { exact: true })).toBeVisible()
  await press(app, 'Sort')
  await app.getByRole('radio', { name: 'Order Code' }).click()
  await app.getByRole('radio', { name: 'Ascending' }).click()
  await press(app.getByRole('dialog', { name: 'Sort' }), 'Apply')
  await expect.poll(() => lastQuery(sandbox, path)).toMatchObject({ sort: 'orderCode', order: '1' })
  await app.getByPlaceholder('Search Items').fill('146')
  // Order 146 is a fulfilled one, so finding it also shows that the status filter is still off.
  // The list of one pattern demands exactly one row.
  await expect(rows).toHaveText([/^146.*Fulfilled/])

  await press(app, 'back')
  await press(app, 'Ward supply')
  // Four rows mean that the range was kept and the search dropped; with "146" still in force there
  // would be one.
  await expect(rows).toHaveCount(4)
  await expect(app.getByPlaceholder('Search Items')).toHaveValue('')
  expect(await lastQuery(sandbox, path)).toMatchObject({
    search: '',
    sort: 'orderCode',
    order: '1',
    filters: '{"orderCode":{"gte":"144"}}',
  })
})

test('a list that could not be loaded says so, and a refused order keeps what was typed', async ({ app, sandbox }) => {
  // Used up by the first load, so that "Retry" gets the real list.
  await sandbox.answer({ path: 'flow-orders/flow-returns/orders', status: 500, body: 'Down' })
  await press(app, 'Returns')
  await expect(app.getByText('Something went wrong')).toBeVisible()
  await expect(app.getByText('No orders to show')).toBeHidden()
  await press(app, 'Retry')
  await expect(shown(app, 'flow-orders-row')).toHaveText([/^RT-77/])

  await shown(app, 'flow-orders-create').click()
  const form = app.getByRole('dialog', { name: 'Create Order' })
  // Blanks alone do not count as a code. The body checked further down shows that both fields are
  // trimmed before they are sent.
  await form.getByLabel('Order Code').fill('  ')
  await expect(form.getByRole('button', { name: 'Create' })).toBeDisabled()
  await form.getByLabel('Order Code').fill('RT-77')
  await form.getByLabel('Customer Name').fill(' Day clinic ')
  await press(form, 'Create')
  await closeAlert(app, 'Error', 'Duplicate order code')
  // Just the code is typed anew. That the request still carries the customer's name proves that
  // the form kept it through the refusal.
  await form.getByLabel('Order Code').fill(' RT-78 ')
  await press(form, 'Create')
  await expect(app.getByText('Total: 2')).toBeVisible()
  const created = await sandbox.requests('flow-orders/flow-returns/create')
  expect(created.at(-1)?.body).toEqual({ orderCode: 'RT-78', customerName: 'Day clinic' })

  const row = shown(app, 'flow-orders-row').filter({ hasText: 'RT-78' })
  // The star stands for the new order's id, which the sandbox gave it. The answer stays in force
  // until the replies are deleted below.
  await sandbox.answer({ path: 'flow-orders/flow-returns/orders/*', drop: true, times: 0 })
  await row.click()
  await closeAlert(app, 'Error', 'The server could not be reached')
  await sandbox.send('DELETE', 'replies')
  await row.click()
  await expect
    .poll(() => currentRoute(app))
    .toMatchObject({ name: 'FlowScanScreen', params: { order: { orderCode: 'RT-78' }, step: { key: 'receive' } } })
})

test('an order of two steps locks the second until the first is done, and is fulfilled at the end', async ({
  app,
  sandbox,
}) => {
  const { flows, flowOrders } = await sandbox.data()
  // Both steps are already done, so that nothing but the order's own "Fulfill" is left to do.
  const stepStatus = ['pick', 'pack'].map((stepKey) => ({ stepKey, status: 'fulfilled', filledQuantity: 1 }))
  const packing = { _id: 'flow-pack', name: 'Packing', type: 'order', status: 'active', settings: {} }
  // Existing flows and orders are passed along with the new ones, as the journey starts with one
  // of them.
  await sandbox.patch({
    flows: [...flows, { ...packing, steps: stepStatus.map(({ stepKey }) => ({ key: stepKey, settings: {} })) }],
    flowOrders: [
      ...flowOrders,
      { ...flowOrders[1], _id: 'packed', flowId: 'flow-pack', orderCode: 'PK-1', stepStatus },
    ],
  })

  await press(app, 'Home delivery')
  await shown(app, 'flow-orders-row').filter({ hasText: 'HD-319' }).click()
  const steps = shown(app, 'flowdetails-step')
  await expect(steps).toHaveText(['STEP 1PICK0/1Pending', 'STEP 2DELIVER0/1Locked'])
  await expect(steps.last()).toBeDisabled()
  await expect(app.getByRole('button', { name: 'POD' })).toBeHidden()
  // One step back leads to the list of orders, the second to Home.
  await bench(app, 'back')
  await bench(app, 'back')

  await press(app, 'Packing')
  await shown(app, 'flow-orders-row').click()
  // A refusal told by `success` in the body, with no error status set. It serves one request, so
  // the second press of "Fulfill" goes through.
  await sandbox.answer({
    path: 'flow-orders/flow-pack/orders/packed/fulfill',
    body: { success: false, message: 'Held' },
  })
  await press(app, 'Fulfill')
  await closeAlert(app, 'Error', 'Held')
  await press(app, 'Fulfill')
  await closeAlert(app, 'Success', 'Order fulfilled')
  // The fulfilled order was the only one in this list, and it drops out of view.
  await expect(app.getByText('No orders to show')).toBeVisible()
  expect((await sandbox.data()).flowOrders.at(-1)).toMatchObject({ _id: 'packed', status: 'fulfilled' })
})

test('a job is created, found, and completed: at once, or behind its queued counts', async ({ app, sandbox }) => {
  const jobs = 'flow-stock-checks/flow-cycle-count/stock-checks'
  const rows = shown(app, 'flow-stockcheck-row')
  const counted = 'job-aisle-a-shelf-by-shelf'
  // Adding to this job fails as often as it is tried, so its count stays in the queue for the rest
  // of the test.
  await sandbox.answer({ path: `${jobs}/${counted}/add`, status: 500, body: 'Down', times: 0 })
  await openAisle(app, 'A-01-01')
  await bench(app, 'scan', 'BATT-AA')
  await expect(shown(app, 'stockcheck-enter')).toBeEnabled()
  await bench(app, 'back')
  await app.getByRole('button', { name: /Save and Exit/ }).click()

  await shown(app, 'flow-stockcheck-create').click()
  const form = app.getByRole('dialog', { name: 'Create Stock Check' })
  await expect(form.getByLabel('Job Name')).toHaveValue(/^ana@pellumo\.example, \d{4}-\d\d-\d\d \d\d:\d\d$/)
  await form.getByLabel('Job Name').fill('Workshop drawers')
  await press(form, 'Create')
  await closeAlert(app, 'Error', 'Name taken')
  await expect(form.getByLabel('Job Name')).toHaveValue('Workshop drawers')
  await form.getByLabel('Job Name').fill('Loft')
  await press(form, 'Create')
  await expect(app.getByText('Total: 3')).toBeVisible()
  // Creating is told from other requests to the same path by its method.
  expect((await sandbox.requests(jobs)).findLast(({ method }) => method === 'POST')?.body).toEqual({
    flowId: 'flow-cycle-count',
    stockCheckName: 'Loft',
    stockCheckItems: [],
    status: 'pending',
  })

  // Refuses one completion, whatever the job's id. The same swipe afterwards succeeds.
  await sandbox.answer({ path: `${jobs}/*/complete`, status: 400, body: 'Others still count' })
  await swipeAndPress(app, 'Loft', 'Complete')
  await expect(alertOf(app, 'Attention')).toContainText('Are you sure you want to complete "Loft" job?')
  await press(app, 'Ok')
  await closeAlert(app, 'Error', 'Others still count')
  await swipeAndPress(app, 'Loft', 'Complete')
  await press(app, 'Ok')
  await expect(app.getByText('Total: 2')).toBeVisible()

  await app.getByPlaceholder('Search Items').fill('aisle')
  await expect(rows).toHaveCount(1)
  await swipeAndPress(app, 'Aisle A, shelf by shelf', 'Complete')
  await press(app, 'Ok')
  await shown(app, 'flow-stockcheck-menu').click()
  await app.getByText('Data Sync').click()
  await expect(app.getByText(/stock.check.complete/i)).toBeVisible()
  // The completion stands in the sync list, and none was sent ahead of the count that cannot get
  // through.
  expect(await sandbox.requests(`${jobs}/${counted}/complete`)).toEqual([])
})

test('where jobs are not completed from the device, a user closes their own part', async ({ page: app, sandbox }) => {
  const { flows, flowStockChecks, users } = await sandbox.data()
  const own = { _id: 'flow-own', name: 'Own count', type: 'stock_check', status: 'active', steps: [], settings: {} }
  // The name doubles as the id, which is why the path checked at the end holds "Mine".
  const job = (name: string, more: object) => ({
    ...flowStockChecks[0],
    _id: name,
    stockCheckName: name,
    flowId: own._id,
    ...more,
  })
  // `users[0]` has to be the account that `openApp` signs in, as "Mine" is the job with a part to
  // close.
  await sandbox.patch({
    flows: [...flows, own],
    flowStockChecks: [job('Mine', { users: [{ _id: users[0]._id, isComplete: false }] }), job('Theirs', {})],
  })
  await openApp(app, sandbox)
  const rowOf = (name: string) => shown(app, 'flow-stockcheck-row').filter({ hasText: name })

  await press(app, 'Own count')
  await expect(rowOf('Theirs')).toContainText('Pending')
  // Checked after a row is in view, because an absent button would also pass while the list is
  // still loading.
  await expect(shown(app, 'flow-stockcheck-create')).toBeHidden()
  await expect(app.getByRole('button', { name: 'Close Theirs' })).toHaveCount(0)
  await swipeAndPress(app, 'Mine', 'Close')
  await press(app, 'Ok')
  await expect(rowOf('Mine')).toContainText('Completed')
  await expect(rowOf('Mine')).toBeDisabled()
  expect(await sandbox.requests('flow-stock-checks/flow-own/stock-checks/Mine/complete-user')).toHaveLength(1)
})
