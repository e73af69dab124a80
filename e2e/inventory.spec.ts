/*
 * Covers the inventory from the list to a single item: paging, filters, search and scans, then
 * editing, photos, comments, parents, rights and deleting. Tests act on the screen and then read
 * the sandbox's data or its logged requests, so they check what was stored or asked for as well as
 * what is shown. The tests that edit go through start, which adds fields to the tenant before the
 * app opens. Several steps make the sandbox refuse a request first and then repeat it, to show
 * that the user's input survives.
 */
import type { Page } from '@playwright/test'
import { elementString, gtin } from '../sandbox/seed/codes'
import {
  accounts,
  answer,
  bench,
  button,
  connectReaderFromHome,
  expect,
  field,
  openApp,
  openScreen,
  pickPhoto,
  rfidTag,
  type SandboxClient,
  shown,
  test,
} from './fixtures'

const pump = gtin(113)
const gloves = gtin(101)

/**
 * Takes the first visible match, since the same words may stand in the page more than once or be
 * hidden.
 */
const text = (page: Page, words: string) => page.getByText(words).filter({ visible: true }).first()
const tab = (page: Page, name: string) => page.getByRole('tab', { name }).filter({ visible: true })
const search = (page: Page, words: string) => shown(page, 'inventory-search-input').fill(words)
/**
 * Reads the sandbox's data anew on each call, and gives undefined once the item is deleted.
 */
const itemOf = async (sandbox: SandboxClient, tag: string) =>
  (await sandbox.data()).items.find((item: { tag: string }) => item.tag === tag)

/** Signs in to a tenant whose items also have labels, nicknames and a switch. */
async function start(page: Page, sandbox: SandboxClient, account = accounts.ana) {
  const more = [
    { name: 'labels', label: 'Labels', type: 'labels' },
    { name: 'nicknames', label: 'Nicknames', type: 'multiselect' },
    { name: 'isHazardous', label: 'Hazardous', type: 'boolean' },
  ].map((own) => ({ _id: own.name, showInApp: true, ...own }))
  // The patch replaces the whole list of fields, so the present ones are spread in first. It has
  // to come before the app opens and loads them.
  await sandbox.patch({ fields: [...(await sandbox.data()).fields, ...more] })
  await openApp(page, sandbox, account)
}

test('items are paged in, filtered, sorted, and found by text, GS1 code and tag', async ({ app, sandbox }) => {
  const queries = async () => (await sandbox.requests('inventory/items')).map(({ query }) => query)
  const rows = shown(app, 'inventory-row')
  await connectReaderFromHome(app)
  await button(app, 'Inventory').click()
  await rows.first().hover()
  // One turn of the wheel may come before the list can scroll, so wheel and check are repeated
  // together. Two queries, at offsets 0 and 25, show that the next page is asked for once.
  await expect(async () => {
    await app.mouse.wheel(0, 3000)
    expect(await queries()).toEqual(
      ['0', '25'].map((offset) => ({ limit: '25', offset, filters: '{"status":["Active"]}' })),
    )
  }).toPass()

  await button(app, 'Sort').click()
  await app.getByRole('radio', { name: 'Name' }).click()
  await app.getByRole('radio', { name: 'Descending' }).click()
  await button(app, 'Apply').click()
  await expect(app.getByRole('button', { name: 'Washer M8' })).toBeInViewport()
  await button(app, 'filter').click()
  await button(app, 'Clear All').click()
  // The last query must hold both the sort chosen earlier and the emptied filters, so that
  // clearing the one does not reset the other.
  await expect.poll(async () => (await queries()).at(-1)).toMatchObject({ sort: 'name', order: '-1', filters: '{}' })

  await search(app, 'no such thing')
  await expect(text(app, 'No items found')).toBeVisible()
  await sandbox.answer({ path: 'inventory/items', status: 500, body: 'The index is being built' })
  await search(app, 'hexagon')
  await expect(text(app, 'The index is being built')).toBeVisible()
  await expect(text(app, 'Something went wrong')).toBeVisible()
  // Only one item fits these words, and a single hit opens by itself.
  await search(app, 'hexagon nut')
  await expect(field(app, 'Code')).toHaveValue('NUT-M8')

  // Back at the list, the single hit is loaded again but not opened again; the same code scanned twice is.
  await button(app, 'back').click()
  await expect(text(app, 'Items: 1')).toBeVisible()
  // The same code comes once from the scanner and once from the reader; both must lead to the
  // variants, with the serial number already in the search.
  for (const scanner of ['scan', 'readerScan']) {
    // The scan must meet the list, so its return is awaited first.
    await expect(shown(app, 'inventory-menu')).toBeVisible()
    await bench(app, scanner, elementString(pump, { serialNumber: '70211' }))
    await expect(shown(app, 'variants-search-input')).toHaveValue('70211')
    await expect(app.getByText('1 variant', { exact: true })).toBeVisible()
    await button(app, 'back').click()
  }

  // A sheet that is open when a scan finds its item does not stay over that item.
  await button(app, 'filter').click()
  await expect(button(app, 'Apply')).toBeVisible()
  await bench(app, 'scan', 'NUT-M8')
  await expect(shown(app, 'item-menu')).toBeVisible()
  await expect(button(app, 'Apply')).toBeHidden()
  await button(app, 'back').click()

  await expect(shown(app, 'inventory-menu')).toBeVisible()
  // Tags count as read while the trigger is held, so the reading lies between down and up. Two
  // tags belong to the gloves and one to the pump, hence the question which item is meant.
  await bench(app, 'trigger', 'down')
  await bench(app, 'readTags', [rfidTag(gloves, 1), rfidTag(gloves, 2), rfidTag(pump, 3)])
  await bench(app, 'trigger', 'up')
  await app.getByRole('radio', { name: gloves }).click() // a neighbour was in reach
  await button(app, 'Continue').click()
  await expect(field(app, 'Code')).toHaveValue(gloves)
})

test('an item is edited, relabelled, given a parent, commented on and deleted', async ({ page, sandbox }) => {
  await start(page, sandbox)
  await button(page, 'Inventory').click()
  await search(page, 'BOLT-M8')
  // Save stays disabled until something has been changed, and is so again after saving.
  await expect(button(page, 'Save')).toBeDisabled()
  await field(page, 'Supplier').fill('Norvik')
  await button(page, 'Status, Active').click()
  await page.getByRole('radio', { name: 'Paused' }).click()
  await button(page, 'Add Labels').click()
  await page.getByRole('checkbox', { name: 'Fragile' }).click()
  await page.getByRole('checkbox', { name: 'Sterile' }).click()
  await button(page, 'Apply').click()
  await button(page, 'remove Sterile').click()
  await button(page, 'Add').click()
  // The spaces are there on purpose: the stored nickname is expected to be "eight" without them.
  await field(page, 'Nicknames').fill('  eight ')
  await page.keyboard.press('Enter')
  await page.getByRole('switch', { name: 'Hazardous' }).click()
  await shown(page, 'details-parent-trigger').click()
  await shown(page, 'parent-search-input').fill('trolley 7')
  await page.getByRole('radio', { name: 'Resuscitation trolley 7' }).click()
  await button(page, 'Apply').click()
  await expect(shown(page, 'details-parent-link')).toContainText('Resuscitation trolley 7')

  // A photo is stored at once, and leaves the unsaved edits as they are.
  await page.getByRole('button', { name: /Upload your photo|edit Photo/ }).click()
  await pickPhoto(page, 'Choose from gallery')
  // The last photo request being a GET shows that the upload is over and the app has loaded the
  // picture again.
  await expect.poll(async () => (await sandbox.requests('inventory/photo/*')).at(-1)?.method).toBe('GET')
  // A refusal can come as a normal reply with success set to false. The edits must stay in the
  // form, because the second Save sends them without any new input.
  await sandbox.answer({ method: 'POST', path: 'inventory/item', body: { success: false, message: 'Item is locked' } })
  await button(page, 'Save').click()
  await expect(text(page, 'Item is locked')).toBeVisible()
  await button(page, 'Save').click()
  await expect(text(page, 'Item saved')).toBeVisible()
  await expect(button(page, 'Save')).toBeDisabled()
  // The array must match in length, so the removed label "Sterile" may not be among the stored
  // ones.
  expect(await itemOf(sandbox, 'BOLT-M8')).toMatchObject({
    supplier: 'Norvik',
    status: 'PAUSED',
    labels: [{ text: 'Fragile' }],
    nicknames: ['eight'],
    isHazardous: true,
    parentLink: 'CART07',
    photo: { url: '/inventory/photo/item-bolt-m8' },
  })

  await shown(page, 'details-parent-link').click()
  await expect(shown(page, 'details-child-BOLT-M8')).toBeVisible()
  await button(page, 'back').click()

  await tab(page, 'History').click()
  await expect(text(page, 'Item changed')).toBeVisible()
  await shown(page, 'item-comments').click()
  await shown(page, 'item-comments-modal-input').fill('Threads are rusty')
  await shown(page, 'item-comments-modal-submit').click()
  await expect(shown(page, 'history-row').filter({ hasText: 'Threads are rusty' })).toBeVisible()
  // Typed in capitals to show that the search ignores case; the comment itself has "rusty".
  await shown(page, 'history-search-input').fill('RUSTY')
  await expect(shown(page, 'history-row')).toHaveCount(1)
  // The button carries the present order, so pressing "descending" turns it round and the history
  // is asked for with order 1.
  await button(page, 'descending').click()
  await expect
    .poll(async () => (await sandbox.requests('inventory/history/*')).at(-1)?.query)
    .toEqual({ limit: '20', sort: '_id', order: '1' })

  await tab(page, 'Details').click()
  // The first deletion is refused and must leave the item open, so that the second can be made
  // from the same screen.
  await sandbox.answer({ method: 'DELETE', path: 'inventory/item', status: 400, body: 'It is on an order' })
  await button(page, 'Delete').click()
  await answer(page, 'Delete Item', 'Confirm')
  await expect(text(page, 'It is on an order')).toBeVisible()
  await button(page, 'Delete').click()
  await answer(page, 'Delete Item', 'Confirm')
  // The list still has the search for BOLT-M8 in place, so it is empty once that item is gone.
  await expect(text(page, 'Items: 0')).toBeVisible()
  expect(await itemOf(sandbox, 'BOLT-M8')).toBeUndefined()
})

test('without the write right an item can be read and its links followed, no more', async ({ page, sandbox }) => {
  await start(page, sandbox, accounts.ben)
  await button(page, 'Inventory').click()
  await search(page, 'DEFIB12')
  await expect(field(page, 'Supplier')).not.toBeEditable()
  // These would change the item and must be disabled for this account, while the links below still
  // work.
  for (const name of ['Delete', 'Save', 'Status, Active', 'Add Labels', 'Add']) {
    await expect(button(page, name)).toBeDisabled()
  }
  await expect(shown(page, 'details-parent-edit')).toBeHidden()
  await shown(page, 'details-parent-link').click()
  await expect(shown(page, 'details-child-MONITOR31')).toBeVisible()
})

test('the item screen: labels, a photo, a comment, inheriting, saving and deleting', async ({ page, sandbox }) => {
  const { items } = await sandbox.data()
  // Marks all items as assets, and does so before the app opens so that it loads them that way.
  await sandbox.patch({ items: items.map((item: object) => ({ ...item, isAsset: true })) })
  await start(page, sandbox)
  await openScreen(page, 'InventoryItem', { barcode: pump })
  await expect(text(page, 'Item Variants (4)')).toBeVisible()
  await field(page, 'Supplier').fill('Norvik')

  await button(page, 'Select Flags').click()
  await sandbox.answer({ path: 'inventory/label/*', status: 500, body: 'Labels are locked' })
  await page.getByRole('checkbox', { name: 'Damaged' }).click()
  await expect(text(page, 'Labels are locked')).toBeVisible()
  // A label that the server refuses must not stay ticked.
  await expect(page.getByRole('checkbox', { name: 'Damaged' })).not.toBeChecked()
  await button(page, 'New').click()
  await field(page, 'Label Name (optional)').fill('On loan')
  await page.getByRole('radio', { name: 'Purple' }).click()
  await sandbox.answer({ method: 'POST', path: 'labels*', status: 500, body: 'Try later' })
  await button(page, 'enter').click()
  await expect(text(page, 'Try later')).toBeVisible()
  // Pressed again without typing: the name and colour must have outlived the failed request.
  await button(page, 'enter').click()
  await page.getByRole('checkbox', { name: 'On loan' }).click()
  await button(page, 'Done').click()

  await button(page, 'Save').click()
  await answer(page, 'Successfully saved!')
  const saved = await itemOf(sandbox, pump)
  expect(saved.supplier).toBe('Norvik')
  expect(saved.labels.at(-1)).toMatchObject({ text: 'On loan', color: '#C173FA' })
  // The last save may carry none of these four names. The labels, for instance, went out by
  // requests of their own, as the refusals above show.
  const sent = Object.keys((await sandbox.requests('inventory/item')).at(-1)!.body)
  expect(sent.filter((name) => ['labels', 'nicknames', 'isHazardous', 'photo'].includes(name))).toEqual([])

  await button(page, 'Photo').first().click()
  await button(page, 'add photo').click()
  await pickPhoto(page, 'Choose from the gallery')
  // The pattern has one entry, so exactly one photo request must have been made.
  await expect.poll(() => sandbox.requests('inventory/history/photo/*')).toMatchObject([{ method: 'POST' }])
  await button(page, 'Comment').click()
  await field(page, 'Write a comment...').fill('Serviced')
  await button(page, 'Add').click()
  await answer(page, 'Comment added!')
  await button(page, 'History').click()
  await expect(text(page, '"Serviced"')).toBeVisible()
  await expect(button(page, 'Open added photo')).toBeVisible()

  // The pump takes over from the trolley: the defibrillator then belongs to the pump, while the
  // monitor, whose box is clicked here, keeps the trolley as its parent.
  await button(page, 'Inherit From').click()
  await bench(page, 'scan', 'CART07')
  await page.getByRole('checkbox', { name: 'Patient monitor 31' }).click()
  await button(page, 'Save').click()
  // The archiving is asked for separately; only after YES is the trolley expected to be archived.
  await answer(page, 'Do you want to archive Resuscitation trolley 7', 'YES')
  await page.getByRole('button', { name: 'Defibrillator 12' }).click()
  expect(await itemOf(sandbox, 'CART07')).toMatchObject({ status: 'ARCHIVED' })
  expect(await itemOf(sandbox, 'MONITOR31')).toMatchObject({ parentLink: 'CART07' })

  await expect(field(page, 'Belongs to')).toHaveValue(pump)
  // The screen has moved on to the defibrillator by the click above, so this deletes DEFIB12 and
  // not the pump.
  await button(page, 'Delete').click()
  await answer(page, 'Delete item', 'Delete')
  await expect(shown(page, 'inventory-menu')).toBeVisible()
  expect(await itemOf(sandbox, 'DEFIB12')).toBeUndefined()
})
