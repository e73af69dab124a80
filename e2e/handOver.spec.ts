/*
 * Checks that work done on the device is neither lost nor booked twice when storage fails, a
 * session ends, the app is closed or the user logs out. Each test sets up a fault through
 * failStorage or a prepared sandbox reply, lets the app run into it, and then compares the screen
 * with what the sandbox has recorded. A session that ends by itself must keep the scans, whereas a
 * confirmed "Logout" drops those not yet sent. Faults have to be in place before the action that
 * meets them.
 */
import type { Page } from '@playwright/test'
import {
  accounts,
  answer,
  bench,
  button,
  exactText,
  expect,
  press,
  quantityOf,
  scan,
  scanAtHub,
  shown,
  signIn,
  signOut,
  startProcess,
  test,
  text,
} from './fixtures'
import { expectTabs, openOrder } from './flowSteps'
import { openAisle } from './jobSteps'
import { joinStockCheck } from './stockCheckSteps'

/** From now on the device's storage fails whatever it is asked that holds this text; without one it works again. */
const failStorage = (page: Page, text?: string) =>
  page.evaluate((failing) => {
    // The patch sits on the prototype, so it also covers workers that already run. It lives in the
    // loaded page only and is gone after a reload.
    const worker = Worker.prototype as any
    // Keeps the real method on the first call only. A second call would otherwise store the
    // patched method as the original, which would then call itself without end.
    worker.postUnharmed ??= worker.postMessage
    worker.postMessage = function (message: { id: number }) {
      if (!failing || !JSON.stringify(message).includes(failing)) return this.postUnharmed(message)
      // The message never reaches the worker. The page gets an error under the same id instead, as
      // though the worker had answered that request.
      this.dispatchEvent(new MessageEvent('message', { data: { id: message.id, error: 'The disk is full' } }))
    }
  }, text)

test('goods that cannot be stored are told of, wait until they are, and are booked once', async ({ app, sandbox }) => {
  await startProcess(app, 'Goods In', 'A-03-03')
  await bench(app, 'scan', 'NUT-M8')
  await expect(shown(app, 'batch-scan-enter')).toBeEnabled()
  await failStorage(app, 'root/')
  await shown(app, 'batch-scan-enter').click()
  await answer(app, 'Your work could not be stored')
  await shown(app, 'home-menu').click()
  await button(app, /^Data Sync/).click()
  await expect(app.getByText('Error: Your work could not be stored')).toBeVisible()
  // What could not be stored must not have been sent either.
  expect(await sandbox.requests('inventory/offlineItems')).toEqual([])

  // The app ends before it has heard that the goods are booked.
  await sandbox.answer({ path: 'inventory/offlineItems', drop: 'reply', times: 0 })
  await failStorage(app)
  await expect.poll(() => quantityOf(sandbox, 'NUT-M8', 'A-03-03')).toBe(1)
  // Leaves the app before replies are let through again, so the first page cannot learn of the
  // booking.
  await app.goto('about:blank')
  await sandbox.send('DELETE', 'replies')
  await app.goto(`${sandbox.url}/app/`)
  await shown(app, 'home-menu').click()
  await expect(button(app, /^Data Sync/)).toContainText('1 of 1 synced')
  // The app had to send the goods again, not knowing of the first booking. Counted twice they
  // would make 2.
  expect(await quantityOf(sandbox, 'NUT-M8', 'A-03-03')).toBe(1)
})

test('a count that cannot be marked as sent is not queued, so the next try records it once', async ({
  app,
  sandbox,
}) => {
  await button(app, 'Cycle count').click()
  await button(app, /^Aisle A/).click()
  await scanAtHub(app, 'B-02-01')
  await app.getByRole('radio', { name: 'Missing' }).click()
  await shown(app, 'write-off-reason-submit').click()
  await bench(app, 'scan', 'NUT-M8')
  await expect(shown(app, 'stockcheck-tab-complete')).toHaveText('Completed1')
  const submit = async () => {
    await shown(app, 'stockcheck-enter').click()
    await button(app, /Save stockcheck/).click()
  }
  // Only messages that hold COMMIT fail, so the other requests of the same submit still reach the
  // worker.
  await failStorage(app, 'COMMIT')
  await submit()
  await answer(app, 'The disk is full')
  await failStorage(app)
  await submit()
  await expect(app.getByText('continue stockcheck in a new location?')).toBeVisible()
  await app.reload()
  await shown(app, 'home-menu').click()
  await expect(button(app, /^Data Sync/)).toContainText('1 of 1 synced')
  // An array in toMatchObject must match in length as well, so a second entry from the failed try
  // would fail here.
  expect((await sandbox.data()).flowStockCheckEntries).toMatchObject([{ tag: 'NUT-M8', quantity: 1 }])
})

test('scans of a flow step that find the session over wait for the one who made them', async ({ page, sandbox }) => {
  const path = 'flow-orders/*/orders/*/add'
  await openOrder(page, sandbox, {
    steps: { pick: { inventoryOperation: 'increase', isToBatchLocation: true, toBatchLocation: 'TROLLEY-1' } },
    lines: [['NUT-M8', 3]],
  })
  await expectTabs(page, 0, 3)
  // Makes the first scan meet an expired session, which brings up the sign-in form.
  await sandbox.answer({ path, status: 401, body: 'Session expired' })
  await bench(page, 'scan', 'NUT-M8')
  await signIn(page, accounts.ben)
  await signOut(page)
  // Still only the refused request: nothing was sent under Ben's name while he was signed in.
  expect(await sandbox.requests(path)).toHaveLength(1)
  await signIn(page)
  await expect.poll(() => quantityOf(sandbox, 'NUT-M8', 'TROLLEY-1')).toBe(1)
})

test("a job's count outlives a session that ends by itself, and shows at the next visit", async ({ app, sandbox }) => {
  await openAisle(app, 'B-02-02')
  await scan(app, 'CASTER-75', 'CASTER-75')
  await expect(shown(app, 'stockcheck-tab-complete')).toHaveText('Completed2')
  // The scan below has to look up its tag, and that request is what ends the session.
  await sandbox.answer({ path: 'inventory/itemByTag', status: 401, body: 'Session expired' })
  await bench(app, 'scan', 'NUT-M8')
  await signIn(app)
  await openAisle(app, 'B-02-02')
  await expect(shown(app, 'stockcheck-tab-complete')).toHaveText('Completed2')
  // The scan that met the expired session is counted as well, beside the two from before.
  await expect(shown(app, 'stockcheck-tab-extras')).toHaveText('Extras1')
  const recorded = async () =>
    (await sandbox.data()).flowStockCheckEntries.map(({ tag, quantity }: Record<string, unknown>) => [tag, quantity])
  await expect.poll(recorded).toHaveLength(2)
  // Sorted, because the order in which the entries arrive is not part of the check.
  expect((await recorded()).sort()).toEqual([
    ['CASTER-75', 2],
    ['NUT-M8', 1],
  ])
})

/**
 * Each entry holds the name for the test's title, the text that shows one counted item, and the
 * way to the screen.
 */
const lists: [string, string, (page: Page) => Promise<void>][] = [
  ['a batch list', 'Qty: 1', (page) => startProcess(page, 'Goods In', 'A-03-03')],
  ["a job's count", 'Completed1', (page) => openAisle(page, 'B-02-01')],
  [
    'a classic count',
    '1 Item',
    async (page) => {
      await press(page, 'Stock check')
      await joinStockCheck(page, 'Cold store, monthly')
      await expect(exactText(page, 'Scan Location')).toBeVisible()
      await bench(page, 'scan', 'A-03-03')
      await press(page, 'Enter')
      await expect(exactText(page, '0 Items')).toBeVisible()
    },
  ],
]
for (const [name, counted, open] of lists)
  test(`"Logout" asks before it drops ${name}`, async ({ app }) => {
    await open(app)
    await bench(app, 'scan', 'NUT-M8')
    // "No" comes first and must keep the count, which the second round checks before it answers
    // "Yes".
    for (const choice of ['No', 'Yes']) {
      await expect(text(app, counted).first()).toBeVisible()
      await press(app, 'menu')
      await press(app, 'Logout')
      await answer(app, 'Your scanned items will be lost', choice)
    }
    await expect(app.getByLabel('Email address*')).toBeVisible()
  })

test('scans kept on the device outlive a session that ends by itself, and go with a "Logout" that names them', async ({
  page,
  sandbox,
}) => {
  await openOrder(page, sandbox, {
    steps: { receive: { inventoryOperation: 'increase', isToBatchLocation: true, toBatchLocation: 'TROLLEY-1' } },
    settings: { enableOfflineProcessing: true },
    lines: [['NUT-M8', 5]],
  })
  await expectTabs(page, 0, 5)
  await scan(page, 'NUT-M8', 'NUT-M8')
  await expectTabs(page, 2, 3)
  // The session ends on a request for notes, not on one that carries scans, so the two scans are
  // still only on the device.
  await sandbox.answer({ path: 'flow-orders/*/orders/*/addNotes', status: 401, body: 'Session expired' })
  await shown(page, 'flowscan-notes').click()
  await page.getByPlaceholder('Enter notes...').fill('Ring twice')
  await button(page, 'Save').click()
  await signIn(page)
  await expect.poll(() => quantityOf(sandbox, 'NUT-M8', 'TROLLEY-1')).toBe(2)

  await button(page, 'Picking').click()
  await button(page, /P-1/).click()
  await expectTabs(page, 2, 3)
  await scan(page, 'NUT-M8')
  await expectTabs(page, 3, 2)
  await shown(page, 'flowscan-menu').click()
  await button(page, 'Logout').click()
  // Three are scanned by now, but two were booked after the sign-in, so the warning names just
  // one.
  await answer(page, '1 scanned item(s) have not been submitted', 'Yes')
  await signIn(page)
  await shown(page, 'home-menu').click()
  await expect(button(page, /^Data Sync/)).toContainText('1 of 1 synced')
  // Read after the sync is reported complete; the third scan, had it been kept, would make 3.
  expect(await quantityOf(sandbox, 'NUT-M8', 'TROLLEY-1')).toBe(2)
})
