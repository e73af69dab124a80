/*
 * Ties RFID tags to units that are known by their IMEI, and checks the pairs the sandbox holds at
 * the end. A unit is chosen first, by barcode, camera or typed IMEI, and a tag is read second;
 * after a success the screen asks for the next item. Each test signs in and connects the reader
 * before it opens the association screen.
 */
import type { Page } from '@playwright/test'
import {
  accounts,
  bench,
  connectReaderFromHome,
  exactText,
  expect,
  expectHome,
  openApp,
  type SandboxClient,
  shown,
  showToCamera,
  test,
} from './fixtures'

const [FIRST_IMEI, SECOND_IMEI] = ['490154203237518', '356938035643809']
/**
 * Derives the data from the tid unless it is given: read('E2801') has the data EPC-E2801.
 */
const read = (tid: string, data = `EPC-${tid}`) => ({ data, tid })

async function openAssociation(page: Page, sandbox: SandboxClient) {
  await openApp(page, sandbox, accounts.vera)
  await connectReaderFromHome(page)
  await page.getByRole('button', { name: 'Associate Tag', exact: true }).click()
  await expect(exactText(page, 'Barcode or IMEI')).toBeVisible()
}

async function readTags(page: Page, ...reads: object[]) {
  await shown(page, 'associate-rfid').click()
  // The reader starts some time after the press, so the tags are handed over once it reports that
  // it is reading.
  await expect.poll(() => bench(page, 'reader')).toMatchObject({ reading: true })
  await bench(page, 'readTags', reads)
}

async function tidsByImei(sandbox: SandboxClient) {
  const units: { imei?: string; tid?: string }[] = (await sandbox.data()).variants
  // Units without an IMEI or without a tag are left out, so an empty object means that nothing is
  // associated.
  return Object.fromEntries(units.filter(({ imei, tid }) => imei && tid).map(({ imei, tid }) => [imei, tid]))
}

test('a tag is associated by barcode, and the next by a typed IMEI', async ({ page, sandbox }) => {
  await openAssociation(page, sandbox)
  const { variants, items } = await sandbox.data()
  // The unit is found by its IMEI but scanned by its item's barcode, which the app has to lead
  // back to the same IMEI.
  const { inventoryId } = variants.find(({ imei }: { imei?: string }) => imei === FIRST_IMEI)
  await bench(page, 'scan', items.find(({ _id }: { _id: string }) => _id === inventoryId).tag)
  await expect(exactText(page, FIRST_IMEI)).toBeVisible()

  await shown(page, 'associate-rfid-settings').click()
  await page.getByRole('checkbox', { name: 'Auto Gain' }).filter({ visible: true }).click()
  // 5 per cent of the reader's 270
  await expect.poll(async () => Math.round((await bench(page, 'reader')).power / 2.7)).toBe(5)
  await bench(page, 'back')

  // Two tags at once are listed and none is associated; a single one is associated without a
  // further press.
  await readTags(page, read('E2801'), read('E2802'))
  await expect(exactText(page, 'E2802')).toBeVisible()
  await shown(page, 'associate-rescan').click()
  await expect(exactText(page, 'Scanned Tags')).toBeHidden()
  await readTags(page, read('E2801'))
  await expect(page.getByText('Tag associated successfully')).toBeVisible()
  await expect(exactText(page, 'Scan Item')).toBeVisible()
  expect(await bench(page, 'reader')).toMatchObject({ reading: false })

  await shown(page, 'associate-manual').click()
  const field = page.getByRole('textbox').filter({ visible: true })
  await field.fill(SECOND_IMEI)
  await field.press('Enter')
  await readTags(page, read('E2801'))
  await page.getByRole('alertdialog').filter({ hasText: 'Tag in use' }).getByRole('button').click()
  await readTags(page, read('E2802'))
  await expect(exactText(page, 'Scan Item')).toBeVisible()
  expect(await tidsByImei(sandbox)).toEqual({ [FIRST_IMEI]: 'E2801', [SECOND_IMEI]: 'E2802' })
  // E2801 for the first unit, E2801 refused for the second, then E2802 make three requests; the
  // pair read together sent none.
  expect(await sandbox.requests('inventory/associateTagToItem/*')).toHaveLength(3)
})

test('an unknown code leaves the item, which is discarded only when asked', async ({ page, sandbox }) => {
  await openAssociation(page, sandbox)
  await page.context().grantPermissions(['camera'])
  await shown(page, 'associate-camera').click()
  await showToCamera(page, FIRST_IMEI)
  await expect(exactText(page, FIRST_IMEI)).toBeVisible()
  await bench(page, 'readerScan', 'NOTHING')
  await page.getByRole('alertdialog').filter({ hasText: 'Unknown code' }).getByRole('button').click()
  await expect(exactText(page, FIRST_IMEI)).toBeVisible()

  // Going back with an item chosen asks first; Discard drops the item but stays on the screen, and
  // the next back leads home.
  await bench(page, 'back')
  await page.getByRole('button', { name: 'Discard', exact: true }).click()
  await expect(exactText(page, 'Scan Item')).toBeVisible()
  await page.getByRole('button', { name: 'back', exact: true }).filter({ visible: true }).click()
  await expectHome(page)
  expect(await tidsByImei(sandbox)).toEqual({})
})
