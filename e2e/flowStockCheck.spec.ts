/*
 * Drives stock checks through the real app against a sandbox service and compares two views of
 * each count: the tab badges on screen and the entries or requests that the sandbox received.
 * Tests typically shape the stock or the next replies first, then open a location, scan, submit
 * and poll the sandbox, since sending goes on after the page has moved on. Connection loss, failed
 * or slow replies and an ended session are brought about on purpose between these steps. The badge
 * numbers depend on the seeded stock, so a change to the seed can shift them.
 */
import type { Page } from '@playwright/test'
import type { StoredStockCheckEntry } from '../sandbox/data'
import { gtin } from '../sandbox/seed/codes'
import {
  bench,
  button,
  connectReaderFromHome,
  expect,
  hold,
  openApp,
  press,
  rfidTag,
  type SandboxClient,
  scanInTurn,
  shown,
  signIn,
  test,
} from './fixtures'
import { chooseReason, openAisle, openListedAisle, scanLocation, submit } from './jobSteps'

/**
 * The stars stand for the flow and job ids, so one pattern serves both for planting replies and
 * for looking up requests.
 */
const JOB = 'flow-stock-checks/*/stock-checks/*'
const pump = gtin(113)
const pumpTag = (serial: number) => rfidTag(pump, serial)

const tab = (page: Page, name: string) => shown(page, `stockcheck-tab-${name}`)

/**
 * Takes incomplete before complete, the reverse of the helper of the same name in flowSteps.ts. A
 * string given to toHaveText must match the whole text, so 4 does not pass for 40. The three
 * badges are awaited one after another, not at one instant.
 */
async function expectTabs(page: Page, incomplete: number, complete: number, extras: number) {
  await expect(tab(page, 'incomplete')).toHaveText(`Incomplete${incomplete}`)
  await expect(tab(page, 'complete')).toHaveText(`Completed${complete}`)
  await expect(tab(page, 'extras')).toHaveText(`Extras${extras}`)
}

/** What the sandbox has recorded, in short. */
async function recorded(sandbox: SandboxClient) {
  // Entries without a serial number would end in a space, hence the trim: 'B-01-01 FUSE-5A ×2'.
  // Sorting makes the comparison independent of the order of arrival, but expected lists must be
  // in sorted order too.
  const entries: StoredStockCheckEntry[] = (await sandbox.data()).flowStockCheckEntries
  return entries
    .map(({ toLocationBarCode, tag, quantity, productDetails }) =>
      `${toLocationBarCode} ${tag} ×${quantity} ${productDetails.serialNumber ?? ''}`.trim(),
    )
    .sort()
}

test('a count taken offline by barcode and RFID outlives a killed app, and is recorded once', async ({
  app,
  sandbox,
}) => {
  const { variants } = await sandbox.data()
  // The entry is changed in place, and the filter below recognises it by identity, so both must
  // work on the same loaded array.
  const fuses = variants.find(({ inventoryId }: { inventoryId: string }) => inventoryId === 'item-fuse-5a')
  fuses.locationName = 'B-01-01'
  // Keeps stock of other locations untouched and thins B-01-01 to the moved fuses and the units
  // whose serial starts with 7021, which gives the 10 expected below.
  const others = variants.filter(
    (variant: typeof fuses) =>
      variant.locationName !== 'B-01-01' || variant === fuses || /^7021/.test(variant.serialNumber),
  )
  await sandbox.patch({ variants: others })
  await connectReaderFromHome(app)
  await openAisle(app, 'B-01-01')
  await expectTabs(app, 10, 0, 0)

  await app.context().setOffline(true)
  // The last code names the same pump unit, 70211, as the first tag read below. Seven reads
  // therefore make six units: two fuses, one nut and three pumps, shown as 4 completed and 2
  // extras. 4 of 10 expected is the 40%.
  await scanInTurn(app, 'FUSE-5A', 'FUSE-5A', 'NUT-M8', `01${pump}2170211`)
  await shown(app, 'stockcheck-action-rfid').click()
  await bench(app, 'readTags', [70211, 70212, 70213].map(pumpTag))
  await expectTabs(app, 6, 4, 2)
  await expect(shown(app, 'stockcheck-stat-completed')).toContainText('40%')
  await submit(app)
  await expect(app.getByText('Do you want to continue stockcheck in a new location?')).toBeVisible()
  // The location is submitted but the question about a new one is still open, so this scan must be
  // refused, not added to the finished count.
  await bench(app, 'scan', 'B-01-02')
  await expect(app.getByText('Not counted: this location is already submitted')).toBeVisible()

  // The context outlives its page and keeps the browser storage, which is how the unsent count
  // survives. It is fetched before the close and stays offline until the check that nothing has
  // been recorded.
  const context = app.context()
  await app.close()
  expect(await recorded(sandbox)).toEqual([])
  await context.setOffline(false)
  const again = await context.newPage()
  await again.goto(`${sandbox.url}/app/`)
  // Already in sorted order, as the pump code begins with a digit. Unit 70211 appears once
  // although it was both scanned and read.
  const units = [`${pump} ×1 70211`, `${pump} ×1 70212`, `${pump} ×1 70213`, 'FUSE-5A ×2', 'NUT-M8 ×1']
  await expect.poll(() => recorded(sandbox), { timeout: 20_000 }).toEqual(units.map((unit) => `B-01-01 ${unit}`))
  expect((await sandbox.requests(`${JOB}/add`))[0]?.body.reasonForWriteOff).toBe('Missing')

  // What was sent shows as counted; what is counted now and left is gone the next time.
  await openAisle(again, 'B-01-01')
  await expectTabs(again, 6, 4, 2)
  await expect(shown(again, 'stockcheck-enter')).toBeDisabled()
  // A third fuse moves one unit from incomplete to complete: 6 and 4 become 5 and 5. Leaving
  // without saving must bring back 6 and 4.
  await bench(again, 'scan', 'FUSE-5A')
  await expectTabs(again, 5, 5, 2)
  await bench(again, 'back')
  await press(again, /Leave Stockcheck/)
  await openAisle(again, 'B-01-01')
  await expectTabs(again, 6, 4, 2)

  await bench(again, 'scan', 'FUSE-5A')
  await expectTabs(again, 5, 5, 2)
  await bench(again, 'back')
  await press(again, /Save and Exit/)
  await expect(again.getByText('Workshop drawers')).toBeVisible()
  // The later fuse is an entry of its own and is not merged into the ×2, so the list is sorted
  // again to put ×1 first.
  await expect.poll(() => recorded(sandbox)).toEqual([...units, 'FUSE-5A ×1'].sort().map((unit) => `B-01-01 ${unit}`))
})

test('failed loads are told, scans wait for them, and slow look-ups miss no extra', async ({ app, sandbox }) => {
  // This reply serves one load. The next one is planted before the first Retry, and the second
  // Retry gets the sandbox's normal answer.
  await sandbox.answer({ path: `${JOB}/entries`, status: 500, body: 'Down for repairs' })
  await openAisle(app, 'B-02-02')
  await expect(app.getByText(/^Server error: /)).toBeVisible()
  // Scanned while the entries are not loaded, the caster stays out of all badges. Once loading
  // succeeds it is counted by itself: 39 and 1 of the 40 expected.
  await bench(app, 'scan', 'CASTER-75')
  await expectTabs(app, 0, 0, 0)
  await sandbox.answer({ path: `${JOB}/entries`, body: { success: false, message: 'Not now' } })
  await press(app, 'Retry')
  await expect(app.getByText('Server error: Not now')).toBeVisible()
  await expectTabs(app, 0, 0, 0)
  await press(app, 'Retry')
  await expectTabs(app, 39, 1, 0)
  await expect(app.getByText(/^Server error: /)).toBeHidden()

  // Slows the look-up of an item that is not expected here. Both extras must still end up as rows
  // with their own names, and removing the bolt must leave the nut.
  await sandbox.answer({ path: 'inventory/itemByTag', delay: 800 })
  await bench(app, 'scan', 'NUT-M8')
  await expectTabs(app, 39, 1, 1)
  await bench(app, 'scan', 'BOLT-M8')
  await tab(app, 'extras').click()
  await expect(shown(app, 'stockcheck-extras-NUT-M8')).toContainText('Hexagon nut')
  await expect(shown(app, 'stockcheck-extras-BOLT-M8')).toContainText('Hexagon bolt')
  await shown(app, 'stockcheck-extras-BOLT-M8').click()
  await shown(app, 'stockcheck-variant-remove').click()
  await expect(shown(app, 'stockcheck-variants')).toBeHidden()
  await expectTabs(app, 39, 1, 1)

  await submit(app)
  // Planted after the submit, so that it hits the load of the next location. Here the expected
  // stock is what fails: the fuse shows as an extra for now, and Retry turns it into a completed
  // one, 375 and 1.
  await sandbox.answer({ path: `${JOB}/location/*`, status: 500, body: 'Down for repairs' })
  await press(app, /Scan a new location/)
  await scanLocation(app, 'B-02-03')
  await expect(app.getByText(/^Server error: /)).toBeVisible()
  await bench(app, 'scan', 'FUSE-5A')
  await expectTabs(app, 0, 0, 1)
  await press(app, 'Retry')
  await expectTabs(app, 375, 1, 0)
  await submit(app)
  await press(app, /^NO$/)
  await press(app, /Stockcheck remains open/)
  await expect(app.getByText('Workshop drawers')).toBeVisible()
  await expect
    .poll(() => recorded(sandbox))
    .toEqual(['B-02-02 CASTER-75 ×1', 'B-02-02 NUT-M8 ×1', 'B-02-03 FUSE-5A ×1'])
  // Leaving the job open must record the counts without asking the service to complete it.
  expect(await sandbox.requests(`${JOB}/complete*`)).toEqual([])
})

test('the cold store: filtered by expiry, counted, and completed with the stock adjusted', async ({ app, sandbox }) => {
  await press(app, 'Cold store count')
  await press(app, /^Cold store, week 1/)
  await expect(shown(app, 'write-off-reason')).toBeVisible()
  await bench(app, 'back')
  await chooseReason(app, 'Expired')
  await expectTabs(app, 116, 0, 0)
  await shown(app, 'stockcheck-stat-critical').click()
  await expectTabs(app, 80, 0, 0)

  // getAttribute throws when several elements match, so this also proves that the 80 units left by
  // the filter share a single row.
  const row = app.locator('[data-testid^="stockcheck-incomplete-"]').filter({ visible: true })
  const tag = (await row.getAttribute('data-testid'))!.replace('stockcheck-incomplete-', '')
  await row.click()
  // An expected row offers no removal, unlike the extras in the test above.
  await expect(shown(app, 'stockcheck-variant-remove')).toBeHidden()
  await shown(app, 'stockcheck-variants').getByText('T9901').click()
  await expect(shown(app, 'item-detail')).toContainText('T9901')
  await bench(app, 'back')
  await shown(app, 'stockcheck-variants-close').click()

  await bench(app, 'scan', tag)
  await expectTabs(app, 79, 1, 0)
  await submit(app)
  await expect(app.getByText('You are about to adjust inventory. Please confirm')).toBeVisible()
  // The hold is set before the press, because "Completing" can be observed for certain only while
  // the reply is kept back. Without release() the job would never leave the list.
  const release = await hold(app, /\/complete$/)
  await press(app, /Close and adjust inventory/)
  const job = app.getByRole('button', { name: /^Cold store, week 1/ }).filter({ visible: true })
  await expect(job).toContainText('Completing')
  release()
  await expect(job).toBeHidden({ timeout: 20_000 })
  // Looks at the whole location and not just the filtered 80, so a lone T9901 means that the
  // uncounted stock is no longer active there.
  const batchesLeft = async () =>
    (await sandbox.data()).variants
      .filter((one: Record<string, string>) => one.locationName === 'COLD-01' && one.variantStatus === 'ACTIVE')
      .map((one: Record<string, string>) => one.batchNumber)
  await expect.poll(batchesLeft, { timeout: 20_000 }).toEqual(['T9901'])
})

test('a blind count in packs: scans behind the box sheet wait their turn', async ({ app, sandbox }) => {
  const gloves = gtin(101)
  await press(app, 'Blind count')
  await press(app, /^Packing desk/)
  await scanLocation(app, 'PACKING')
  await expect(app.getByText('Start by Scanning some items')).toBeVisible()
  await sandbox.answer({ path: 'inventory/item', delay: 800 })
  // The first look-up is slow, so the later scans arrive while it runs. Two tapes give ×72, which
  // is 36 a scan, while the second DEFIB12 adds nothing.
  await scanInTurn(app, 'TAPE-50', 'TAPE-50', 'NOBODYS', 'DEFIB12', 'DEFIB12')
  await expect(shown(app, 'stockcheck-normal-DEFIB12')).toContainText('Defibrillator')

  await shown(app, 'stockcheck-action-box').click()
  // The gloves go into the open box sheet and the carton has to wait until the sheet is submitted.
  // A count of 3 gives ×300, so each stands for 100.
  await scanInTurn(app, gloves, 'CARTON-M')
  await shown(app, 'box-mode-count').fill('3')
  await shown(app, 'box-mode-submit').click()
  await expect(shown(app, 'stockcheck-normal-CARTON-M')).toBeVisible()

  await submit(app)
  await press(app, /^NO$/)
  await press(app, /Stockcheck remains open/)
  const counted = [`${gloves} ×300`, 'CARTON-M ×1', 'DEFIB12 ×1', 'NOBODYS ×1', 'TAPE-50 ×72']
  await expect.poll(() => recorded(sandbox)).toEqual(counted.map((unit) => `PACKING ${unit}`))
})

test('a submit that waits for a look-up outlives the end of the session', async ({ app, sandbox }) => {
  await press(app, 'Blind count')
  await press(app, /^Packing desk/)
  await scanLocation(app, 'PACKING')
  await bench(app, 'scan', 'DEFIB12')
  // Opened by hand, because the two scans must fall between opening the submit sheet and
  // confirming it.
  await shown(app, 'stockcheck-enter').click()
  // The delayed 401 ends the session while the confirmed submit is still waiting. After signing
  // in, the carton whose look-up failed and the fuse behind it must both be in the count.
  await sandbox.answer({ path: 'inventory/item', delay: 4000, status: 401 })
  await scanInTurn(app, 'CARTON-M', 'FUSE-5A')
  await press(app, /Save stockcheck/)
  await signIn(app)
  const counted = ['CARTON-M ×1', 'DEFIB12 ×1', 'FUSE-5A ×1']
  await expect.poll(() => recorded(sandbox)).toEqual(counted.map((unit) => `PACKING ${unit}`))
})

test('a count that waits in the queue shows as counted, and "Clear" without a connection drops only what came after', async ({
  app,
  sandbox,
}) => {
  // With times: 0 the failure is not used up by one request; it lasts until the replies are
  // deleted further down.
  await sandbox.answer({ path: `${JOB}/add`, status: 503, body: 'Down for repairs', times: 0 })
  await openAisle(app, 'B-02-02')
  await expectTabs(app, 40, 0, 0)
  await scanInTurn(app, 'CASTER-75', 'CASTER-75', 'NUT-M8')
  await expectTabs(app, 38, 2, 1)
  await bench(app, 'back')
  await press(app, /Save and Exit/)
  // Waits for a first attempt at sending, so the location is reopened with a count that has failed
  // and is still queued.
  await expect.poll(() => sandbox.requests(`${JOB}/add`)).not.toEqual([])
  await openListedAisle(app, 'B-02-02')
  await expectTabs(app, 38, 2, 1)
  await expect(shown(app, 'stockcheck-enter')).toBeDisabled()

  await app.context().setOffline(true)
  const clear = async () => {
    await shown(app, 'stockcheck-clear').click()
    await app.getByRole('dialog', { name: 'Attention' }).getByRole('button', { name: 'Clear', exact: true }).click()
  }
  await bench(app, 'scan', 'CASTER-75')
  await expectTabs(app, 37, 3, 1)
  // Drops just the new caster: 3 completed go back to the 2 that are queued. The next scan is
  // submitted, and ends up as a separate ×1 beside the ×2.
  await clear()
  await expectTabs(app, 38, 2, 1)
  await bench(app, 'scan', 'CASTER-75')
  await expectTabs(app, 37, 3, 1)
  await submit(app)
  await press(app, /^NO$/)
  await press(app, /Stockcheck remains open/)
  // Must come before the connection returns, or the queue would run into the 503 again.
  await sandbox.send('DELETE', 'replies')
  await app.context().setOffline(false) // with the connection the queue goes on by itself
  await expect
    .poll(() => recorded(sandbox), { timeout: 20_000 })
    .toEqual(['B-02-02 CASTER-75 ×1', 'B-02-02 CASTER-75 ×2', 'B-02-02 NUT-M8 ×1'])
  const { flowStockCheckEntries } = await sandbox.data()
  // every is true for an empty list, but the poll above has already established three entries.
  expect(flowStockCheckEntries.every((entry: StoredStockCheckEntry) => entry.inventoryId)).toBe(true)
})

test('a count that the service accepts for later shows as counted, once, before and after it is recorded', async ({
  app,
  sandbox,
}) => {
  const tag = gtin(109)
  await sandbox.answer({ path: `${JOB}/add`, later: 5900 })
  await press(app, 'Cold store count')
  const open = async () => {
    await press(app, /^Cold store, week 1/)
    await chooseReason(app, 'Expired')
  }
  await open()
  await scanInTurn(app, tag, tag, 'NUT-M8')
  await expectTabs(app, 114, 2, 1)
  await bench(app, 'back')
  await press(app, /Save and Exit/)
  await open()
  await expectTabs(app, 114, 2, 1)
  await expect(shown(app, 'stockcheck-enter')).toBeDisabled()

  // Another device counts as many: they join the others when the service has recorded all.
  const { flowStockCheckEntries: own } = await sandbox.data()
  // Checked after the badges, so it shows that the own entries were not yet listed when they were
  // displayed as counted.
  expect(own[0].listedFrom).toBeGreaterThan(Date.now())
  const theirs = { jobId: 'job-cold-store-week-1', tag, quantity: 2, toLocationBarCode: 'COLD-01', productDetails: {} }
  // The patch replaces the whole list, so the own entries have to be passed along.
  await sandbox.patch({ flowStockCheckEntries: [...own, theirs] })
  // Two own and two foreign units make 4, leaving 112 of 116. Counting the own ones both from the
  // queue and from the service would give 6.
  await expect(tab(app, 'complete')).toHaveText('Completed4', { timeout: 20_000 })
  await expectTabs(app, 112, 4, 1)
})

test('tags told apart by TID: each unit is found by its own, and those of a deleted row can be read again', async ({
  page,
  sandbox,
}) => {
  // The setting has to be there before the app starts, so this test takes the bare page and opens
  // the app itself.
  await sandbox.patch({ application: { rfidIdentification: 'tid' } })
  await openApp(page, sandbox)
  await connectReaderFromHome(page)
  await openAisle(page, 'B-02-02')
  await expectTabs(page, 40, 0, 0)
  const tags = [70211, 70212].map(pumpTag)
  await shown(page, 'stockcheck-action-rfid').click()
  await bench(page, 'readTags', tags)
  await expectTabs(page, 40, 0, 2)
  await tab(page, 'extras').click()
  const pumps = shown(page, `stockcheck-extras-${pump}`)
  await expect(pumps).toContainText('Infusion pump')
  await button(page, new RegExp(`^Delete .*${pump}`)).press('Enter')
  await expectTabs(page, 40, 0, 0)
  // Deleting the row must also forget its two TIDs; if they were still remembered, this second
  // read would be ignored as a repeat.
  await bench(page, 'readTags', tags)
  await expectTabs(page, 40, 0, 2)
  await submit(page)
  const sent = async () => (await sandbox.bodies(`${JOB}/add`)).flatMap(({ items }) => items)
  await expect.poll(sent).toHaveLength(2)
  // The pairs are sorted as text while the expected ones keep the order of tags, so the TIDs must
  // ascend with the serials.
  expect((await sent()).map(({ product }) => [product.inventoryId, product.tid]).sort()).toEqual(
    tags.map(({ tid }) => [`item-${pump}`, tid]),
  )
})
