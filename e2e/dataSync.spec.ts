/*
 * Plays the queue of unsent work against a sandbox service. Each test hands work over through a
 * process screen or puts it straight into the queue, follows it on the Data Sync screen, and then
 * checks what the service was sent or has booked. Failures come from answers scripted with
 * sandbox.answer or from cutting the browser's connection, and must be in place before the step
 * that meets them. Stock is compared with a figure read before the work began, so a lost or
 * doubled booking shows as a wrong sum.
 */
import type { Page } from '@playwright/test'
import type { StockVariant } from '../sandbox/data'
import { elementString, gtin } from '../sandbox/seed/codes'
import {
  accounts,
  bench,
  expect,
  expectHome,
  openApp,
  openDrawer,
  press,
  quantityOf,
  queueWork,
  scan,
  scanInTurn,
  shown,
  signIn,
  signOut,
  startProcess,
  test,
} from './fixtures'
import { chooseReason, submit } from './jobSteps'

const mark = (page: Page, name: string) => page.getByRole('img', { name, exact: true }).filter({ visible: true })
/**
 * Climbs from the visible menu button to its parent, so that only the dot beside that button
 * counts.
 */
const dot = (page: Page) => shown(page, 'home-menu').locator('..').getByTestId('sync-dot')
const retry = (page: Page) => shown(page, 'data-sync-retry')

/**
 * Waits for the counter to reach the number of codes before pressing Enter, since a scan still
 * being handled would be left out. Repeated codes count each time: three codes give "Qty: 3" even
 * if two are alike.
 */
async function takeIn(page: Page, location: string, ...codes: string[]) {
  await startProcess(page, 'Goods In', location)
  await scanInTurn(page, ...codes)
  await expect(shown(page, 'batch-scan-counter')).toContainText(`Qty: ${codes.length}`)
  await shown(page, 'batch-scan-enter').click()
  await expectHome(page)
}

/**
 * The progress is read on the drawer's entry before it is pressed, and matched as part of the
 * text.
 */
async function openDataSync(page: Page, progress: string) {
  await openDrawer(page)
  const entry = page.getByRole('button', { name: 'Data Sync' })
  await expect(entry).toContainText(progress)
  await entry.click()
  await expect(shown(page, 'data-sync-clear')).toBeVisible()
}

test('work waits while the service fails, and is booked once whatever got lost', async ({ app, sandbox }) => {
  const path = 'inventory/offlineItems'
  await sandbox.answer({ path, drop: 'reply' })
  // The first post meets the dropped reply, later ones this 503. With times: 0 it stays in force
  // until the replies are deleted further down.
  await sandbox.answer({ path, status: 503, body: 'The warehouse service is closed for the night', times: 0 })
  const before = await quantityOf(sandbox, 'BOLT-M8', 'A-03-03')
  await takeIn(app, 'A-03-03', 'BOLT-M8', 'BOLT-M8', 'TAPE-50')
  await expect(dot(app)).toBeVisible()
  await openDataSync(app, '0 of 1 synced')
  // Three codes were scanned, but BOLT-M8 twice, which makes two items with quantities 2 and 1.
  await expect(app.getByText('0 / 2 items')).toBeVisible()
  // Accepts anything from 2 min 0 down to 1 min 50, so a slow run has about ten seconds to get
  // here.
  await expect(app.getByText(/Retrying in (2 min 0|1 min 5\d) sec/)).toBeVisible()

  await app.getByRole('button', { name: 'goods-in' }).click()
  await retry(app).click()
  await expect(app.getByText('Chunk #1 (retry 1)')).toBeVisible()
  await expect(app.getByText('Error: The warehouse service is closed')).toBeVisible()
  await app.getByRole('button', { name: 'Show more' }).click()
  const alert = app.getByRole('alertdialog', { name: 'Show more' })
  await expect(alert).toContainText('closed for the night')
  await alert.getByRole('button', { name: 'Close' }).click()

  await sandbox.send('DELETE', 'replies')
  await retry(app).click()
  await expect(app.getByText('2 / 2 items')).toBeVisible()
  // The first post lost only its reply. If the later ones were booked afresh, the stock would rise
  // by 4 or more instead of 2.
  expect(await quantityOf(sandbox, 'BOLT-M8', 'A-03-03')).toBe(before + 2)
  const sent = await sandbox.requests(path)
  expect(sent.length).toBeGreaterThan(2)
  // All attempts must carry one and the same key, for that is how a repeat can be told from new
  // work.
  expect(new Set(sent.map(({ headers }) => headers['idempotency-key'])).size).toBe(1)
  await shown(app, 'data-sync-clear').click()
  await expect(app.getByText('No tasks to show.')).toBeVisible()
  await expect(app.getByTestId('sync-dot')).toHaveCount(0)
})

test('work handed over without a connection goes out when it is back', async ({ page: app, sandbox }) => {
  const top = gtin(112)
  const before = await quantityOf(sandbox, top)
  // Takes the bare page instead of the app, because the process has to be changed before the app
  // is opened. Without a location to capture, the goods can be scanned at once.
  await sandbox.setProcess('goods-in', { useOffine: false, captureLocation: false })
  await openApp(app, sandbox)
  await press(app, 'Goods In')
  await expect(shown(app, 'batch-scan-rfid')).toBeVisible()
  // One product with 120 serial numbers, S0 to S119, so that each tag is an item of its own.
  await scan(app, ...Array.from({ length: 120 }, (_, n) => elementString(top, { serialNumber: `S${n}` })))
  await expect(shown(app, 'batch-scan-counter')).toContainText('Qty: 120')
  await expect(app.getByText('Scrub top')).toBeVisible()
  await expect(shown(app, 'batch-scan-enter')).toBeEnabled()
  // Cut only now: the product's name and the enabled Enter button show that the lookups which need
  // the service are over.
  await app.context().setOffline(true)
  await shown(app, 'batch-scan-enter').click()
  await expect(dot(app)).toBeVisible()
  await openDataSync(app, '0 of 1 synced')
  await expect(mark(app, 'Waiting')).toBeVisible()

  await app.context().setOffline(false)
  await app.getByRole('button', { name: 'goods-in' }).click()
  // 120 items leave in chunks of at most 50, hence 50, 50 and 20. The index starts at 0, the chunk
  // numbers at 1.
  for (const [number, size] of [50, 50, 20].entries())
    await expect(app.getByText(`Chunk #${number + 1}  Size - ${size}`)).toBeVisible({ timeout: 15_000 })
  await expect(app.getByText('120 / 120 items')).toBeVisible({ timeout: 15_000 })
  expect(await quantityOf(sandbox, top)).toBe(before + 120)
})

test('a long queue draws no more than a screenful, however often it is opened', async ({ app }) => {
  // Offline from the start, so none of the 300 tasks can leave and the progress stays at 0.
  await app.context().setOffline(true)
  await queueWork(app, 'goods-in', { locationTag: 'A-03-03', items: [{ itemTag: 'BOLT-M8', quantity: 1 }] }, 300)
  // Hidden rows must be included, as they are counted after leaving the screen. Counting visible
  // ones would give 0 and prove nothing.
  const drawn = app.getByRole('button', { name: 'goods-in', includeHidden: true })
  for (const _opening of ['first', 'second']) {
    await openDataSync(app, '0 of 300 synced')
    await expect(drawn.first()).toBeVisible()
    await bench(app, 'back')
    await expectHome(app)
    await app.waitForTimeout(300) // what is out of sight is measured again
    expect(await drawn.count()).toBeLessThan(30)
  }
})

test('a refused completion says why and is not sent again', async ({ app, sandbox }) => {
  await sandbox.answer({ path: 'flow-stock-checks/*/complete', status: 400, body: 'Stock check is completed' })
  await press(app, 'Cold store count')
  await press(app, /^Cold store, week 1/)
  await chooseReason(app, 'Expired')
  await bench(app, 'scan', gtin(111))
  await submit(app)
  await press(app, /Close and adjust inventory/)
  // A refused task is finished too and counts as synced, unlike one that met a 503, which waits
  // for its retry.
  await openDataSync(app, '2 of 2 synced')
  await expect(mark(app, 'Refused')).toBeVisible()
  await expect(app.getByText('Error: Stock check is completed')).toBeVisible()
  await expect(retry(app)).toHaveCount(0)
  expect(await sandbox.requests('flow-stock-checks/*/complete')).toHaveLength(1)
})

test('a session that ends during a submit leaves the goods to the one who pressed Enter', async ({ app, sandbox }) => {
  const tags = Array.from({ length: 10 }, (_, index) => `NEW-${index}`)
  await startProcess(app, 'Goods In', 'A-03-03')
  for (const tag of tags) await bench(app, 'scan', tag)
  await expect(shown(app, 'batch-scan-item-NEW-9')).toContainText('Item not found')
  // Items are made a few at a time: the first call ends the session while the others are still under way.
  await sandbox.answer({ path: 'inventory/item', status: 401, body: 'Session expired', delay: 500 })
  // Takes over once the 401 has been used up. Its 3000 ms against 500 make sure that these calls
  // are still open when the session ends.
  await sandbox.answer({ path: 'inventory/item', status: 500, body: 'Broken', delay: 3000, times: 0 })
  await shown(app, 'batch-scan-enter').click()
  await app.getByRole('dialog', { name: 'Attention' }).getByRole('button', { name: 'Enter' }).click()
  await expect(app.getByLabel('Email address*')).toBeVisible()
  expect(await app.evaluate(() => document.cookie)).not.toContain('token=')

  await signIn(app, accounts.ben)
  // Waits until each call has its status, so the late answers arrive while another user is signed
  // in.
  await expect.poll(async () => (await sandbox.requests('inventory/item')).every(({ status }) => status)).toBe(true)
  await signOut(app)
  // Fewer calls than tags shows that no further items were begun after the session had ended.
  expect((await sandbox.requests('inventory/item')).length).toBeLessThan(tags.length)
  expect(await sandbox.requests('inventory/offlineItems')).toEqual([])

  await signIn(app)
  // The leading number is left out, since the task may already have gone by the time the drawer
  // opens.
  await openDataSync(app, 'of 1 synced')
  await expect(app.getByText('10 / 10 items')).toBeVisible({ timeout: 15_000 })
  const { items, variants } = await sandbox.data()
  const tagOf = (id: string) => items.find(({ _id }: { _id: string }) => _id === id).tag
  const booked = (variants as StockVariant[]).filter(({ inventoryId }) => tags.includes(tagOf(inventoryId)))
  // The lengths must agree as well, so exactly ten bookings of one piece pass. Their order is of
  // no matter, as all ten expectations are alike.
  expect(booked).toMatchObject(tags.map(() => ({ locationName: 'A-03-03', quantity: 1 })))
})
