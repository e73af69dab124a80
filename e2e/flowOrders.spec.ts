/*
 * Takes one order through the scan screen and beyond: places, RFID tags, manual completion, proof
 * of delivery, printing, work without a connection, and replies that get lost. `openOrder` sets up
 * the steps, settings and lines and brings the page to the order; codes then come in through the
 * device bench, and `expectTabs` compares the units done, the units open and, where given, the
 * extras. In the end the tests look at the add requests and at the sandbox's stock, since a right
 * count on the screen does not prove a right booking. Held, refused and dropped replies are in
 * place before the scan they are meant for.
 */
import type { Page } from '@playwright/test'
import { elementString, gtin } from '../sandbox/seed/codes'
import {
  answer,
  bench,
  button,
  currentRoute,
  expect,
  hold,
  pickPhoto,
  press,
  quantityOf,
  rfidTag,
  type SandboxClient,
  scan,
  scanAtHub,
  shown,
  sign,
  swipeAside,
  test,
} from './fixtures'
import { expectTabs, openOrder } from './flowSteps'

const gloves = gtin(101)
const syringe = gtin(103)
const pump = gtin(113)
/**
 * The stars stand for the flow and the order. The same path serves to find the requests and to
 * answer them.
 */
const ADD = 'flow-orders/*/orders/*/add'

/**
 * A code may stand in more than one list, so the section has to be named: "incomplete", "complete"
 * or "extra".
 */
const row = (page: Page, section: string, tag: string) =>
  shown(page, `flowscan-list-${section}`).getByTestId('flowscan-row').filter({ hasText: tag })
/**
 * Fetched anew at each call, and relies on the opened order being the sandbox's first.
 */
const orderIn = async (sandbox: SandboxClient) => (await sandbox.data()).flowOrders[0]
/**
 * One entry for each request, those that were refused included, in the order they came in.
 */
const sentItems = async (sandbox: SandboxClient) => (await sandbox.requests(ADD)).map(({ body }) => body.items)

/** Closes the screen's own alert, or one of the system, once it says this. */
async function dismiss(page: Page, text: string) {
  // The two kinds of alert differ in role and in how they write "OK", hence the two roles and a
  // pattern that ignores capitals. The last match is taken when more than one holds the text.
  const dialog = page.getByRole('dialog').or(page.getByRole('alertdialog')).filter({ hasText: text }).last()
  await dialog.getByRole('button', { name: /^ok$/i }).click()
}

/** Scans, and waits until the stock is asked about it: "Done" is off during that question, and would miss a press. */
async function scanAndVerify(page: Page, ...codes: string[]) {
  // Listening starts before the scan, as a request that had already gone out would not be noticed.
  const question = page.waitForRequest('**/product/identify')
  await scan(page, ...codes)
  await question
}

async function complete(page: Page) {
  // The click waits until "Done" is enabled, so calling this while scans are being sent is fine.
  await shown(page, 'flowscan-done').click()
  await button(page, 'Yes').click()
}

async function signAndSave(page: Page) {
  await sign(page)
  await button(page, 'SAVE').click()
}

/**
 * The info button lies beside the row, not inside it, so the way there leads through their common
 * parent.
 */
const openItemDetails = (page: Page, tag: string) =>
  row(page, 'incomplete', tag).locator('..').getByTestId('flowscan-row-info').click()
/**
 * Confined to the sheet, so that a back button elsewhere on the page cannot match.
 */
const closeItemDetails = (page: Page) => shown(page, 'item-detail').getByRole('button', { name: 'back' }).click()

const expectList = (page: Page) => expect(shown(page, 'flow-orders-menu')).toBeVisible()

test('one step by barcode: places, extras, a variant picked by hand, removal', async ({ page, sandbox }) => {
  const limitedTo = (locationName: string, totalCount: number) => ({
    settings: { checkAllowedPlacedNames: true, allowedPlaces: [{ locationName, currentCount: 0, totalCount }] },
  })
  const pick = { inventoryOperation: 'move', isToBatchLocation: true, toBatchLocation: 'TROLLEY-1' } as const
  // The lines add up to 3 + 1 + 1 + 1 = 6 units, the number that the first check finds open.
  await openOrder(page, sandbox, {
    steps: {
      pick: { ...pick, shouldCheckAllowedPlaces: true, isItemLocation: true, showPreferredStorageLocation: true },
    },
    lines: [
      ['BATT-AA', 3, limitedTo('TROLLEY-1', 2)],
      ['FUSE-5A', 1, limitedTo('TROLLEY-2', 5)],
      ['CABLE-IEC', 1],
      [syringe, 1],
    ],
  })
  await sandbox.patch({ variants: await withUsedCablesBeside(sandbox) })
  await expectTabs(page, 0, 6)
  await expect(shown(page, 'flowscan-to-location')).toHaveText('TROLLEY-1')

  // A location given for one scan is not kept; one given on the row is.
  await scan(page, elementString(syringe, { batchNumber: 'S1042' }))
  await expect(shown(page, 'scan-manual')).toBeVisible()
  // Going back leaves the question for the location unanswered. The scan is dropped and has to be
  // made again.
  await bench(page, 'back')
  await dismiss(page, 'Location is required')
  await scan(page, elementString(syringe, { batchNumber: 'S1042' }))
  await scanAtHub(page, 'A-02-01')
  await expectTabs(page, 1, 5)
  await expect(shown(page, 'flowscan-stat-critical')).toContainText('1')
  await button(page, 'From Location').click()
  await scanAtHub(page, 'B-02-03')
  await expect(shown(page, 'flowscan-from-location')).toHaveText('B-02-03')

  // The two batteries still count against the trolley while their answer is late.
  const release = await hold(page, /\/add(\?|$)/)
  await scan(page, 'BATT-AA', 'BATT-AA')
  // A disabled "Done" shows that the first two batteries are on their way, before the third is
  // scanned.
  await expect(shown(page, 'flowscan-done')).toBeDisabled()
  // A third battery would make 3 where the trolley takes 2. The fuse is refused for another
  // reason: its one allowed place is TROLLEY-2, and this step moves things to TROLLEY-1.
  await scan(page, 'BATT-AA', 'FUSE-5A')
  await expect(page.getByText('Item FUSE-5A not allowed in this location')).toBeVisible()
  await dismiss(page, 'maximum capacity of 2 items')
  release()
  // One syringe and two batteries are done; a battery, the fuse and the cable are open.
  await expectTabs(page, 3, 3)
  await expect(row(page, 'incomplete', 'BATT-AA')).toContainText('TROLLEY-1 (2/2)')

  // New and used cables now lie at the same place, so the code alone does not settle which one is
  // meant, and the app asks.
  await scan(page, 'CABLE-IEC')
  await page.getByRole('radio').filter({ hasText: /used/i }).click()
  await shown(page, 'variant-selection-next').click()
  await expectTabs(page, 4, 2)
  // The line wants one cable and has it, so a second is turned away.
  await scan(page, 'CABLE-IEC')
  await dismiss(page, 'Quantity reached')

  await shown(page, 'flowscan-action-edit').click()
  await page.getByRole('textbox').filter({ visible: true }).fill('BOLT-M8')
  await page.keyboard.press('Enter')
  await dismiss(page, 'Item - BOLT-M8 Error - ')

  await shown(page, 'flowscan-tab-completed').click()
  await row(page, 'complete', syringe).click()
  await shown(page, 'entries-remove').click()
  await button(page, 'Yes').click()
  // The syringe had a single entry. With that gone its unit is open again, 4 done becoming 3, and
  // the stock check at the end finds none on the trolley.
  await expect(page.getByText('No entries found for this item.')).toBeVisible()
  await shown(page, 'entries-close').click()
  await expectTabs(page, 3, 3)

  await complete(page)
  await dismiss(page, 'Step completed')
  await expectList(page)
  expect((await orderIn(sandbox)).status).toBe('fulfilled')
  // The first request is the syringe's, since its cancelled scan sent nothing. The second holds
  // both batteries as one item of quantity 2.
  expect((await sentItems(sandbox))[1]).toMatchObject([{ productBarCode: 'BATT-AA', quantity: 2 }])
  expect(await quantityOf(sandbox, 'BATT-AA', 'TROLLEY-1')).toBe(2)
  expect(await quantityOf(sandbox, syringe, 'TROLLEY-1')).toBe(0)
  const { variants } = await sandbox.data()
  expect(variants).toContainEqual(
    expect.objectContaining({ locationName: 'TROLLEY-1', condition: 'USED', quantity: 1 }),
  )
})

/** The stock with the used mains cables on the shelf of the new ones. */
async function withUsedCablesBeside(sandbox: SandboxClient) {
  // Gives back the full list for `patch`, changed in nothing but the place of the cables.
  const { variants } = await sandbox.data()
  return variants.map((variant: { inventoryId: string }) =>
    variant.inventoryId === 'item-cable-iec' ? { ...variant, locationName: 'B-02-03' } : variant,
  )
}

test('two steps by RFID, ending with a signed proof of delivery', async ({ page, sandbox }) => {
  const podSettings = { isRequired: true, ackText: 'Received in good condition' }
  await openOrder(page, sandbox, {
    steps: { pick: { inventoryOperation: 'decrease' }, deliver: { isLocationRequired: false, podSettings } },
    settings: { ignoreExtraItems: true, preventNextStepWithoutFulfillment: true, autocompleteAlertSeconds: 1 },
    lines: [[pump, 2]],
    hasReader: true,
  })
  const pumps = [rfidTag(pump, 70211), rfidTag(pump, 70212)]
  await button(page, /PICK/).click()
  await expectTabs(page, 0, 2)
  await scan(page, 'BOLT-M8')
  await dismiss(page, 'Item BOLT-M8 not on list')

  // Tags read before the place is known are not taken, and not used up either.
  await bench(page, 'readTags', pumps)
  await bench(page, 'trigger', 'down')
  await bench(page, 'trigger', 'up')
  await scanAtHub(page, 'B-01-01')
  await expect(shown(page, 'flowscan-from-location')).toHaveText('B-01-01')
  // Fails one add request. The tags can then be read again, which shows that a refused batch does
  // not leave its serials marked as scanned.
  await sandbox.answer({ path: ADD, status: 500, body: 'The warehouse is busy' })
  await bench(page, 'readTags', pumps)
  await dismiss(page, 'The warehouse is busy')
  await expectTabs(page, 0, 2)
  await bench(page, 'readTags', [...pumps, rfidTag(gloves, 1)])
  // The step completes itself, and its alert closes the screen after a second.
  await expect(button(page, /PICK.*Fulfilled/)).toBeVisible()
  // The refused request held both pumps. The next holds them again together with the tag of the
  // gloves, 2 + 1 = 3.
  expect((await sentItems(sandbox)).map((items) => items.length)).toEqual([2, 3])
  expect(await quantityOf(sandbox, pump, 'B-01-01')).toBe(0)

  await button(page, /DELIVER/).click()
  await expectTabs(page, 0, 2)
  await bench(page, 'readTags', pumps.slice(0, 1))
  await expectTabs(page, 1, 1)
  // The barcode carries the serial of the tag just read, so a unit counts once whichever way it is
  // scanned.
  await scan(page, elementString(pump, { serialNumber: '70211' }))
  await dismiss(page, 'Serial numbers already scanned in this batch:70211')
  // Of the two tags, 70211 is already in. Just 70212 is added, which makes 2 of 2 and brings up
  // the proof.
  await bench(page, 'readTags', pumps)
  await expect(page.getByText('2/2').filter({ visible: true })).toBeVisible()
  await shown(page, 'pod-ack').click()
  // Nothing has been drawn yet, so saving leaves the proof without a signature and "FULFILL" is
  // refused.
  await button(page, 'SAVE').click()
  await button(page, 'FULFILL').click()
  await dismiss(page, 'Signature Missing')
  await button(page, 'CLEAR').click()
  await signAndSave(page)
  await button(page, 'FULFILL').click()
  await dismiss(page, 'POD submitted successfully')

  await button(page, 'POD').click()
  await expect(shown(page, 'pod-signature')).toBeVisible()
  const [proof] = await sandbox.requests('flow-orders/*/orders/*/steps/deliver/submit-pod')
  expect(proof!.body.signatureBase64).toMatch(/^data:image\/jpeg;base64,/)
  expect(await orderIn(sandbox)).toMatchObject({
    status: 'fulfilled',
    stepStatus: [{ filledQuantity: 2 }, { filledQuantity: 2, podData: { receivedBy: 'Marta Vidal' } }],
  })
})

test('extra information, manual completion, and no scan left behind on the way out', async ({ page, sandbox }) => {
  const extraInfoFields = [{ key: 'reason', label: 'Reason', type: 'string' as const, isRequired: true }]
  await openOrder(page, sandbox, {
    steps: { receive: { inventoryOperation: 'increase', isToBatchLocation: true, extraInfoFields } },
    settings: { allowManualCompletion: true },
    lines: [
      [gloves, 5],
      ['BOLT-M8', 4],
    ],
  })
  await expectTabs(page, 0, 9)
  // Refused as long as the required field is empty. The request checks at the end rely on this
  // scan sending nothing.
  await scan(page, 'BOLT-M8')
  await dismiss(page, 'Please add extra info')
  await shown(page, 'flowscan-extra-info').click()
  await page.getByPlaceholder('Reason').fill('Wrong size')
  await button(page, 'Save').click()

  await row(page, 'incomplete', gloves).click()
  await expect(shown(page, 'manual-complete-quantity')).toHaveValue('5')
  await expect(shown(page, 'manual-complete-plus')).toBeDisabled()
  // With the sheet open, the scan fills in the batch and does not count a unit.
  await scan(page, elementString(gloves, { batchNumber: 'R77' }))
  await expect(shown(page, 'manual-complete')).toContainText('R77')
  // More than the 5 that are open. The request checked below carries 5, so the number is brought
  // down even though the field has not lost its focus.
  await shown(page, 'manual-complete-quantity').fill('9')
  // As on the device, the tap leaves the field its focus.
  await shown(page, 'manual-complete-submit').dispatchEvent('click')
  await scanAtHub(page, 'RECEIVING')
  await expectTabs(page, 5, 4)

  await scan(page, 'NUT-M8')
  await expectTabs(page, 5, 4, 1)
  await shown(page, 'flowscan-tab-completed').click()
  await swipeAside(row(page, 'complete', gloves))
  await page.waitForTimeout(500) // a page that turns is gone by then
  await expect(button(page, `Delete ${gloves}`)).toBeInViewport({ ratio: 1 })
  await shown(page, 'flowscan-tab-extras').click()
  await swipeAside(row(page, 'extra', 'NUT-M8'))
  await button(page, 'Delete NUT-M8').click()
  await page.getByRole('alertdialog', { name: 'Remove scans' }).getByRole('button', { name: 'Yes' }).click()
  await expectTabs(page, 5, 4, 0)

  // A scan made in the last moment is sent too. Where that fails, the screen has gone, and the scan is named.
  await sandbox.answer({ path: ADD, contentType: 'text/html', body: '<html>Sign in to the guest network</html>' })
  await bench(page, 'back')
  // Scan and click run in one call inside the page, so nothing the scan starts can finish before
  // the button is pressed.
  await button(page, /^Leave/).evaluate((leave: HTMLElement) => {
    ;(window as any).deviceBench.scan('BOLT-M8')
    leave.click()
  })
  await expectList(page)
  await answer(page, 'P-1 / RECEIVE\n\nBOLT-M8\n\n', 'OK')

  const sent = await sentItems(sandbox)
  // The gloves come first and the bolt last. The bolt's request was answered with the HTML page,
  // so it is recorded here but missing from the stock below.
  expect(sent[0]).toMatchObject([{ quantity: 5, toLocationBarCode: 'RECEIVING', product: { batchNumber: 'R77' } }])
  expect(sent.at(-1)).toMatchObject([{ productBarCode: 'BOLT-M8', extraInfo: { reason: 'Wrong size' } }])
  const received = ['BOLT-M8', 'NUT-M8', gloves].map((tag) => quantityOf(sandbox, tag, 'RECEIVING'))
  expect(await Promise.all(received)).toEqual([0, 0, 5])
})

test('notes, sorting, and a comment, a label, a photo and printed labels for the lines', async ({ page, sandbox }) => {
  await openOrder(page, sandbox, {
    steps: { check: { inventoryOperation: 'none', showPreferredStorageLocation: true } },
    settings: { isPrintingAllowed: true, tapToSelect: true },
    printers: [{ id: '172.16.4.20', name: 'Label Room', kind: 'network' }],
    lines: [
      ['BOLT-M8', 1],
      [gloves, 2],
      [syringe, 3],
    ],
  })
  await shown(page, 'flowscan-notes').click()
  await page.getByPlaceholder('Enter notes...').fill(' Ring twice ')
  await button(page, 'Save').click()
  await shown(page, 'flowscan-sort').click()
  await page.getByRole('radio', { name: /Z → A/ }).click()
  await expect(shown(page, 'flowscan-row')).toHaveCount(3)
  const topOf = async (tag: string) => (await row(page, 'incomplete', tag).boundingBox())!.y
  // From the top: syringe, gloves, bolts. By code, "BOLT-M8" would lead in a falling order, as
  // letters sort after digits, so something other than the code decides. Polled because the rows
  // take their places only after the choice.
  await expect.poll(async () => (await topOf(gloves)) - (await topOf(syringe))).toBeGreaterThan(0)
  expect(await topOf('BOLT-M8')).toBeGreaterThan(await topOf(gloves))

  await openItemDetails(page, gloves)
  await shown(page, 'item-detail-comment').click()
  await page.getByPlaceholder('Write a comment...').fill('Box is dented')
  await button(page, 'Submit').click()
  await dismiss(page, 'Comment added!')
  await shown(page, 'item-detail-label').click()
  await page.getByRole('checkbox', { name: 'Damaged' }).click()
  await button(page, 'Submit').click()
  await dismiss(page, 'Labels updated!')
  await shown(page, 'item-detail-photo').click()
  await page.getByRole('dialog', { name: 'Add Photo' }).getByRole('button', { name: 'Add Photo' }).click()
  await pickPhoto(page)
  // Waits for the preview, so that "Submit" is not pressed before the picture has been taken in.
  await expect(
    page.getByRole('dialog', { name: 'Add Photo' }).locator('img[src^="blob:"], img[src^="data:image/jpeg"]'),
  ).toHaveCount(1)
  await button(page, 'Submit').click()
  await dismiss(page, 'Photo added!')
  await closeItemDetails(page)

  await shown(page, 'flowscan-action-print').click()
  await button(page, 'Yes').click()
  // Counts the lines, not their 1 + 2 + 3 units.
  await expect(page.getByText('Printing 3 item(s)')).toBeVisible()
  await page.getByRole('combobox', { name: 'Printer' }).click()
  await page.getByRole('option', { name: 'Label Room' }).click()
  await page.getByRole('combobox', { name: 'Template' }).click()
  await page.getByRole('option', { name: 'Item label 50x25' }).click()
  await shown(page, 'print-sheet').getByRole('button', { name: 'Print', exact: true }).click()
  const printed = async () => JSON.stringify(await bench(page, 'printed'))
  // ZPL puts a field's text between ^FD and ^FS, so this matches the whole code and not a part of
  // a longer one.
  for (const tag of [syringe, gloves, 'BOLT-M8']) await expect.poll(printed).toContain(`^FD${tag}^FS`)
  await shown(page, 'print-sheet-close').click()

  // With `tapToSelect`, a tap on the row leads to another screen and not to the sheet for manual
  // completion.
  await row(page, 'incomplete', 'BOLT-M8').click()
  await expect
    .poll(async () => (await currentRoute(page)).params)
    .toMatchObject({
      mode: 'flow-tap-to-select',
      orderItem: { _id: 'line-BOLT-M8' },
      stepKey: 'check',
    })

  const order = await orderIn(sandbox)
  expect(order.notes).toBe('Ring twice')
  // The gloves were the second line given. Sorting changed the view, not the stored order.
  expect(order.orderItems[1].labels).toMatchObject([{ text: 'Damaged' }])
  const line = `line-${gloves}`
  expect(await sandbox.requests(`flow-orders/*/orders/*/orderComment/${line}`)).toMatchObject([
    { body: { comment: 'Box is dented' } },
  ])
  expect(await sandbox.requests(`flow-orders/*/orders/*/item/${line}/photo`)).toMatchObject([{ status: 200 }])
})

/**
 * With the place fixed, the scans of the offline tests raise no question for a location.
 */
const offlinePick = { inventoryOperation: 'decrease', isFromBatchLocation: true, fromBatchLocation: 'B-02-01' } as const

test('offline processing: completed without a connection, sent after a restart', async ({ page, sandbox }) => {
  await openOrder(page, sandbox, {
    steps: { pick: { ...offlinePick, podSettings: { isRequired: true } } },
    settings: { enableOfflineProcessing: true, allowMultipleProductsWithSameSKU: true },
    lines: [
      ['BOLT-M8', 3],
      ['NUT-M8', 1, { inventoryDetails: { name: 'Any nut M8' } }],
      ['FUSE-5A', 1],
    ],
  })
  // Scanning waits until the app has asked for the items, which it has to do while there is a
  // connection.
  await expect.poll(() => sandbox.requests('inventory/items')).toHaveLength(1)
  // Two bolts and a nut make 3 done, the washer is an extra, and the fuse is taken back. That
  // leaves one bolt and the fuse open.
  await scan(page, 'BOLT-M8', 'BOLT-M8', 'NUT-M8', 'WASHER-M8', 'FUSE-5A')
  await dismiss(page, 'Variant not found at location B-02-01 for the following scans (reverted):FUSE-5A')
  await expectTabs(page, 3, 2, 1)

  // A label reloads the order: the scans stay, once.
  await openItemDetails(page, 'BOLT-M8')
  await shown(page, 'item-detail-label').click()
  await page.getByRole('checkbox', { name: 'Fragile' }).click()
  await button(page, 'Submit').click()
  await dismiss(page, 'Labels updated!')
  await closeItemDetails(page)
  await expectTabs(page, 3, 2, 1)

  const context = page.context()
  await context.setOffline(true)
  // The line of 3 bolts has room for one more, so the second of these is turned away.
  await scanAndVerify(page, 'BOLT-M8', 'BOLT-M8')
  await dismiss(page, 'Quantity reached')
  await complete(page)
  await dismiss(page, 'The order details could not be loaded.')
  await signAndSave(page)
  await button(page, 'FULFILL').click()
  await expectList(page)
  // Not even the scans made while connected have been sent; they were kept with the rest.
  expect(await sentItems(sandbox)).toEqual([])

  // Unloads the app while it is still offline, so what was queued has to outlast the page. The
  // connection returns before the app is opened again.
  await page.goto('about:blank')
  await context.setOffline(false)
  await page.goto(`${sandbox.url}/app/`)
  await expect.poll(async () => (await orderIn(sandbox)).status, { timeout: 20_000 }).toBe('fulfilled')
  // Three of 1400 bolts are gone, one nut and the extra washer. The fuse that was taken back is
  // not booked.
  const left = ['BOLT-M8', 'NUT-M8', 'WASHER-M8', 'FUSE-5A'].map((tag) => quantityOf(sandbox, tag))
  expect(await Promise.all(left)).toEqual([1397, 1599, 899, 8])
  expect((await orderIn(sandbox)).stepStatus[0].podData).toMatchObject({ customerName: 'Jordi Puig' })
})

test('offline processing: "Leave" drops scans; queued ones stay in view and hold the completion', async ({
  page,
  sandbox,
}) => {
  await openOrder(page, sandbox, {
    steps: { pick: offlinePick },
    settings: { enableOfflineProcessing: true },
    lines: [['BOLT-M8', 3]],
  })
  // Leaves by the given choice and opens the order again, so that the next check shows what
  // outlived the exit.
  const exitBy = async (choice: RegExp) => {
    await bench(page, 'back')
    await button(page, choice).click()
    await button(page, /P-1/).click()
  }
  await expectTabs(page, 0, 3)
  await scan(page, 'BOLT-M8')
  await expectTabs(page, 1, 2)
  await shown(page, 'flowscan-menu').click()
  await button(page, 'Logout').click()
  await expect(page.getByText('1 scanned item(s) have not been submitted')).toBeVisible()
  await button(page, 'No').click()
  await exitBy(/^Leave/)
  await expectTabs(page, 0, 3)

  // Fails as often as it is tried, so the two scans stay queued until the replies are deleted.
  await sandbox.answer({ path: ADD, status: 503, body: 'Down for maintenance', times: 0 })
  await scan(page, 'BOLT-M8', 'BOLT-M8')
  await expectTabs(page, 2, 1)
  await exitBy(/^Submit & Exit.*Send 2 scanned/)
  await expectTabs(page, 2, 1)
  await complete(page)
  await expectList(page)
  // The completion waits behind the adds: a step must not be fulfilled before its scans have
  // arrived.
  expect(await sandbox.requests('flow-orders/*/orders/*/steps/*/fulfill')).toEqual([])

  await sandbox.send('DELETE', 'replies')
  await shown(page, 'flow-orders-menu').click()
  await button(page, /^Data Sync/).click()
  await shown(page, 'data-sync-retry').click()
  await expect.poll(async () => (await orderIn(sandbox)).status, { timeout: 20_000 }).toBe('fulfilled')
  // 1400 less the two queued bolts. The one dropped by "Leave" was never booked.
  expect(await quantityOf(sandbox, 'BOLT-M8')).toBe(1398)
})

test('offline processing: a queued step opens the next, whose proof counts the waiting scans', async ({
  page,
  sandbox,
}) => {
  await openOrder(page, sandbox, {
    steps: { pick: offlinePick, deliver: { isLocationRequired: false, podSettings: { isRequired: true } } },
    settings: { enableOfflineProcessing: true, preventNextStepWithoutFulfillment: true },
    lines: [['BOLT-M8', 2]],
  })
  // Scans one unit of two and completes the step with the other still open. Both steps start from
  // 0 of 2, as each has its own count.
  const scanOneAndComplete = async (step: RegExp, scanOne = scan) => {
    await button(page, step).click()
    await expectTabs(page, 0, 2)
    await scanOne(page, 'BOLT-M8')
    await complete(page)
  }
  // Keeps the first step's scan from being answered. The next step stays locked until `release`,
  // and then turns to pending.
  const release = await hold(page, /\/add(\?|$)/)
  await scanOneAndComplete(/PICK/, scanAndVerify)
  await expect(button(page, /DELIVER.*Locked/)).toBeVisible()
  release()
  await scanOneAndComplete(/DELIVER.*Pending/)
  // One of two is the scan just made in this step.
  await expect(page.getByText('1/2', { exact: true }).filter({ visible: true })).toBeVisible()
  await signAndSave(page)
  await button(page, 'FULFILL').click()
  await expect(button(page, 'POD')).toBeVisible({ timeout: 20_000 })
  expect((await orderIn(sandbox)).status).toBe('fulfilled')
})

test('what was booked before the connection broke is not booked again', async ({ page, sandbox }) => {
  await openOrder(page, sandbox, {
    steps: { receive: { inventoryOperation: 'increase', isToBatchLocation: true, toBatchLocation: 'RECEIVING' } },
    settings: { allowManualCompletion: true },
    lines: [
      [gloves, 5],
      ['BOLT-M8', 9],
    ],
    hasReader: true,
  })
  /** The service gets the add call, and from then on nothing comes back. */
  async function loseReplyTo(act: () => Promise<unknown>) {
    await page.route('**/flow-orders/**', async (route) => {
      // Just the add call reaches the service. Anything else under this path is cut off at once,
      // including the reload by which the app could learn what was booked.
      if (route.request().url().endsWith('/add')) await route.fetch()
      await route.abort()
    })
    // Set up before the act, so that the failed reload cannot slip by. It has to be over before
    // the routes are lifted, or it would succeed.
    const reloadFailed = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/order-p-1'))
    await act()
    await reloadFailed
    await dismiss(page, 'Attention!')
    await page.unrouteAll()
  }
  await expectTabs(page, 0, 14)
  const tags = [9001, 9002, 9003].map((serial) => rfidTag(gloves, serial))
  await loseReplyTo(() => bench(page, 'readTags', tags.slice(0, 2)))
  // 9001 and 9002 were booked without the app hearing of it, and are now refused as duplicates.
  // Only 9003 is new, so 3 units are done and 14 - 3 = 11 open.
  await bench(page, 'readTags', tags)
  await dismiss(page, 'Serial numbers already scanned in this batch:90019002')
  await expectTabs(page, 3, 11)

  await row(page, 'incomplete', 'BOLT-M8').click()
  await shown(page, 'manual-complete-quantity').fill('4')
  await loseReplyTo(() => shown(page, 'manual-complete-submit').click())
  // The same 4 bolts once more. No further add goes out: the requests are the two tags, the third
  // tag, and the bolts once, and the stock holds 4 and not 8.
  await shown(page, 'manual-complete-submit').click()
  await expect(shown(page, 'manual-complete')).toHaveCount(0)
  await expectTabs(page, 7, 7)
  expect((await sentItems(sandbox)).map((items) => items.length)).toEqual([2, 1, 1])
  expect(await quantityOf(sandbox, 'BOLT-M8', 'RECEIVING')).toBe(4)
})

test('scans behind a sheet, after the proof and on the way out', async ({ page, sandbox }) => {
  await openOrder(page, sandbox, {
    steps: { deliver: { inventoryOperation: 'move', podSettings: { isRequired: true } } },
    settings: { preventAutoFulfill: true },
    lines: [['BOLT-M8', 2]],
  })
  // Under a sheet the question for the location would go unseen, and the next item be taken for the answer.
  await openItemDetails(page, 'BOLT-M8')
  await expect(shown(page, 'item-detail')).toBeVisible()
  await scan(page, 'BOLT-M8')
  await expect(shown(page, 'item-detail')).toHaveCount(0)
  await scanAtHub(page, 'B-02-01')
  // Both questions use the same kind of screen, so the title tells when the second is up. Without
  // this wait, the trolley could be scanned as the answer to the first.
  await expect.poll(async () => (await currentRoute(page)).params?.title).toBe('To Location')
  await scanAtHub(page, 'TROLLEY-1')
  await expectTabs(page, 1, 1)
  for (const [side, name] of [
    ['From', 'B-02-01'],
    ['To', 'TROLLEY-1'],
  ] as const) {
    await button(page, `${side} Location`).click()
    await scanAtHub(page, name)
  }

  // "Leave" does not wait for a late answer.
  const release = await hold(page, /\/add(\?|$)/)
  // The place must show on the scan screen before the next scan, which is to go out without a
  // question.
  await expect(shown(page, 'flowscan-to-location')).toHaveText('TROLLEY-1')
  await scan(page, 'NUT-M8')
  await bench(page, 'back')
  await button(page, /^Leave/).click()
  await expectList(page)
  release()
  // The request was already on its way, so leaving did not take it back.
  await expect.poll(() => quantityOf(sandbox, 'NUT-M8', 'TROLLEY-1')).toBe(1)

  await button(page, /P-1/).click()
  // The places set before were given up with the screen, so both are asked for again.
  const scanWithPlaces = async (code: string) => {
    await expect(shown(page, 'flowscan-done')).toBeVisible()
    await scan(page, code)
    await scanAtHub(page, 'B-02-01')
    await expect.poll(async () => (await currentRoute(page)).params?.title).toBe('To Location')
    await scanAtHub(page, 'TROLLEY-1')
  }
  // The second of two bolts. The proof comes up by itself, without a press of "Done".
  await scanWithPlaces('BOLT-M8')
  await signAndSave(page)
  await button(page, 'FULFILL').click()
  await dismiss(page, 'POD submitted successfully')
  // One more scan must not ask for a signature that would replace the customer's.
  await scanWithPlaces('NUT-M8')
  await dismiss(page, 'Step is fulfilled')
  expect((await currentRoute(page)).name).toBe('FlowScanScreen')
})

test('a location that the item may not go to is refused before the scan is taken, and another can be chosen', async ({
  page,
  sandbox,
}) => {
  const allowedPlaces = [{ locationName: 'A-03-03', currentCount: 0, totalCount: 5 }]
  await openOrder(page, sandbox, {
    steps: { receive: { inventoryOperation: 'increase', isToBatchLocation: true, shouldCheckAllowedPlaces: true } },
    lines: [['NUT-M8', 5, { settings: { checkAllowedPlacedNames: true, allowedPlaces } }]],
  })
  await expectTabs(page, 0, 5)
  await scan(page, 'NUT-M8')
  await scanAtHub(page, 'B-02-01')
  await dismiss(page, 'Item NUT-M8 not allowed in this location')
  // Scanned again, as the refused one was not kept. The menu is then opened with the question for
  // the location still waiting.
  await scan(page, 'NUT-M8')
  await press(page, 'menu')
  await press(page, 'Logout')
  // "No" keeps both the pending scan and its question, so the location can be scanned right after.
  await answer(page, 'Your scanned items will be lost', 'No')
  await scanAtHub(page, 'A-03-03')
  await expectTabs(page, 1, 4)
  // Flattened over all requests, there is a single item: the scan for the refused place was never
  // sent.
  expect((await sentItems(sandbox)).flat()).toMatchObject([{ toLocationBarCode: 'A-03-03', quantity: 1 }])
})
