/*
 * Takes in goods that need more data than a scan gives: an unknown code, an item with mandatory
 * fields, and data entered once for all goods. Each test patches the sandbox before it signs in
 * and starts at A-03-03, so that the app begins with the patched data. What was entered is then
 * compared with the requests or the stock in the sandbox.
 */
import type { Page } from '@playwright/test'
import { gtin } from '../sandbox/seed/codes'
import {
  bench,
  closeAlert,
  expect,
  expectHome,
  openApp,
  pickPhoto,
  press,
  type SandboxClient,
  shown,
  startProcess,
  stockOf,
  test,
} from './fixtures'

// A day picked here lies on the evening before in UTC.
test.use({ timezoneId: 'America/Bogota' })

const enter = (page: Page) => press(page, 'Enter')

/** Signs in and takes goods in at a place. */
async function startGoodsIn(page: Page, sandbox: SandboxClient, place: string) {
  await openApp(page, sandbox)
  await startProcess(page, 'Goods In', place)
}

/** Chooses the 15th of next month for a date field, and gives it as the services write it. */
async function pickDay(page: Page, field: string) {
  await page.getByRole('button', { name: field }).filter({ visible: true }).click()
  await page.getByRole('button', { name: 'next month' }).click()
  await page.getByRole('button', { name: /^15 / }).click()
  await page.getByRole('button', { name: 'OK' }).click()
  const now = new Date()
  // Month 12 rolls over to January of the next year, so this also holds in December. The result is
  // midnight UTC of the 15th, whatever the time zone of the page.
  return new Date(Date.UTC(now.getFullYear(), now.getMonth() + 1, 15)).toISOString()
}

test('an unknown code becomes one item with its photo, whatever fails on the way', async ({ page, sandbox }) => {
  await sandbox.patch({ application: { itemDetailsRequired: true } })
  await startGoodsIn(page, sandbox, 'A-03-03')
  await bench(page, 'scan', 'TORCH-1')
  await shown(page, 'batch-scan-item-TORCH-1-add-manually').click()

  await enter(page)
  // The refused form stays open, to be filled in below.
  await closeAlert(page, 'Attention', 'Fields are required!')
  await expect(page.getByText('*Mandatory')).toHaveCount(1)
  await page.getByLabel('Name *').fill('Torch, pocket size')
  await page.getByRole('combobox', { name: 'Category' }).click()
  await page.getByText('Workshop').click()
  await page.getByRole('combobox', { name: 'Storage class' }).click()
  await page.getByText('Ambient').click()
  // A second box of the same name follows the first choice and narrows it. The two choices are
  // stored joined, as Ambient|Dry.
  await page.getByRole('combobox', { name: 'Storage class' }).nth(1).click()
  await page.getByText('Dry').click()
  await page.getByRole('button', { name: 'add Photo' }).click()
  await pickPhoto(page)

  // Each failure is answered once. The first Enter fails on the item, the second creates it and
  // fails on the photo, and the third sends just the photo.
  await sandbox.answer({ method: 'POST', path: 'inventory/item', status: 502, body: 'Bad gateway' })
  await sandbox.answer({ method: 'POST', path: 'inventory/photo/*', status: 500, body: 'Disk full' })
  await enter(page)
  await closeAlert(page, 'Error', 'Bad gateway')
  await enter(page)
  await closeAlert(page, 'Error', 'Disk full')
  await enter(page)
  await expect(shown(page, 'batch-scan-item-TORCH-1')).toContainText('Torch, pocket size')

  // Requests of other methods to the same paths are left out.
  const sent = async (path: string) => (await sandbox.requests(path)).filter(({ method }) => method === 'POST')
  // One success for three presses of Enter: the item is not created again when its photo is sent
  // anew.
  expect((await sent('inventory/item')).map(({ status }) => status)).toEqual([502, 200])
  expect((await sent('inventory/photo/*')).map(({ status }) => status)).toEqual([500, 200])
  const made = (await sandbox.data()).items.filter(({ tag }: { tag: string }) => tag === 'TORCH-1')
  expect(made).toMatchObject([{ name: 'Torch, pocket size', category: 'WORKSHOP', storageClass: 'Ambient|Dry' }])
  // The photo must belong to the item that was just created.
  expect(made[0].photo.url).toContain(made[0]._id)
})

test('fields that a unit must have are scanned, picked and booked with it', async ({ page, sandbox }) => {
  const insulin = gtin(111)
  const { items } = await sandbox.data()
  const mandatoryFields = ['batchNumber', 'expirationDate'].map((name) => ({ name, mandatoryField: true }))
  await sandbox.patch({
    items: items.map((item: { tag: string }) => (item.tag === insulin ? { ...item, mandatoryFields } : item)),
  })
  await startGoodsIn(page, sandbox, 'A-03-03')
  await bench(page, 'scan', insulin)
  await expect(shown(page, `batch-scan-item-${insulin}`)).toContainText('Insulin')
  await bench(page, 'scan', insulin)

  await expect(page.getByText('The scanned tag has some missing mandatory fields.')).toBeVisible()
  await enter(page)
  await closeAlert(page, 'Attention', 'Please enter all field details')
  // The field needs the focus, so that the next scan fills it instead of counting as goods.
  await page.getByLabel('Batch number').click()
  await bench(page, 'scan', 'LOT-5')
  await expect(page.getByLabel('Batch number')).toHaveValue('LOT-5')
  const expirationDate = await pickDay(page, 'Expiration date')
  await enter(page)
  await shown(page, 'batch-scan-enter').click()
  await expectHome(page)
  // One unit is booked although the item was scanned twice above.
  await expect
    .poll(() => stockOf(sandbox, insulin, 'A-03-03'))
    .toMatchObject([{ quantity: 1, batchNumber: 'LOT-5', expirationDate }])
})

test('product data are entered once and booked with everything', async ({ page, sandbox }) => {
  const { application } = await sandbox.data()
  // The whole list is sent back, each process with the flag set.
  const processes = application.processes.map((one: object) => ({ ...one, productDataPropmt: true }))
  await sandbox.patch({ application: { processes } })
  await startGoodsIn(page, sandbox, 'A-03-03')
  // The data are entered before anything is scanned, so they must carry over to goods that come
  // later.
  await page.getByRole('button', { name: 'Enter product data' }).click()
  await page.getByRole('combobox', { name: 'Condition' }).click()
  await page.getByText('Used').click()
  const expirationDate = await pickDay(page, 'Expiration date')
  await enter(page)
  await expect(page.getByRole('button', { name: 'Enter product data' })).toContainText('Done')

  await bench(page, 'scan', 'BOLT-M8')
  await expect(shown(page, 'batch-scan-item-BOLT-M8')).toContainText('Hexagon bolt')
  await shown(page, 'batch-scan-enter').click()
  await expectHome(page)
  await expect
    .poll(() => stockOf(sandbox, 'BOLT-M8', 'A-03-03'))
    .toMatchObject([{ quantity: 1, condition: 'Used', expirationDate }])
})
