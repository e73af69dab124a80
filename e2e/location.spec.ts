/*
 * Checks how a location is read, by scanner, hand or camera, and what the app does with the
 * answer. The flows start from the menu, read a code and then look at the route, the alert or the
 * requests that reached the sandbox. A location that does not exist, a lookup that failed and a
 * lost connection must each come to a different end.
 */
import type { Page } from '@playwright/test'
import { elementString, gtin } from '../sandbox/seed/codes'
import { bench, currentRoute, expect, press, scanAtHub, shown, showToCamera, test } from './fixtures'
import { joinStockCheck } from './stockCheckSteps'

const alert = (page: Page) => page.getByRole('alertdialog', { name: 'Attention' })

/**
 * Each way enters the same location, so one test body can check them all. The keys end up in the
 * test titles.
 */
const ways: Record<string, (page: Page) => Promise<unknown>> = {
  scanned: (page) => bench(page, 'scan', 'A-03-03'),
  'typed by hand': async (page) => {
    await shown(page, 'scan-manual').click()
    // Part of the name in lower case is enough to bring up the full one as a button.
    await page.getByRole('textbox', { name: 'Barcode' }).fill('a-03')
    await page.getByRole('button', { name: 'A-03-03' }).click()
  },
  'seen by the camera': async (page) => {
    // Granted before the camera opens, so that no permission prompt holds up the test.
    await page.context().grantPermissions(['camera'])
    await shown(page, 'scan-camera').click()
    await expect(page.getByText('Scan the barcode!')).toBeVisible()
    await showToCamera(page, 'A-03-03')
  },
}
for (const [way, enter] of Object.entries(ways)) {
  test(`goods in starts at a location that is ${way}`, async ({ app }) => {
    await press(app, 'Goods In')
    await expect(app.getByRole('heading', { name: 'Scan Location' })).toBeVisible()
    await enter(app)
    await expect(shown(app, 'batch-scan-location')).toContainText('A-03-03')
    expect(await currentRoute(app)).toMatchObject({
      name: 'BatchScan',
      params: { locationName: 'A-03-03', processId: 'process-goods-in' },
    })
  })
}

test('goods are moved only from a location that exists', async ({ app }) => {
  await press(app, 'Move A to B')
  await expect(app.getByRole('heading', { name: 'From Location' })).toBeVisible()
  await bench(app, 'scan', 'NOWHERE')
  await expect(alert(app)).toContainText('Location does not exist')
  await alert(app).getByRole('button').click()
  await shown(app, 'scan-manual').click()
  // The beginning of a name must not pass for the name itself: A-03-0 starts A-03-03, which
  // exists.
  await app.getByRole('textbox', { name: 'Barcode' }).fill('A-03-0')
  await app.getByRole('textbox', { name: 'Barcode' }).press('Enter')
  await expect(alert(app)).toContainText('Location does not exist')
  await alert(app).getByRole('button').click()
  await bench(app, 'scan', 'A-03-03')
  await expect(shown(app, 'batch-scan-location')).toContainText('A-03-03')
})

test('a search hands the scanned item to the product step', async ({ app }) => {
  await press(app, 'Search')
  // The element string joins product and batch; the route must hold them apart, with the bare
  // product number as the barcode.
  await scanAtHub(app, elementString(gtin(101), { batchNumber: 'N99' }))
  await expect
    .poll(() => currentRoute(app))
    .toMatchObject({
      name: 'ProductInfo',
      params: { barcode: gtin(101), gs1Fields: { batchNumber: 'N99' }, name: 'search', processId: 'process-search' },
    })
})

test('a location is created when none has its name, not when the question failed', async ({ app, sandbox }) => {
  await press(app, 'Stock check')
  await joinStockCheck(app, 'Cold store, monthly')
  // With times 0 the reply stays until it is deleted below, so a repeated question fails too.
  await sandbox.answer({ path: 'location', status: 503, body: 'The service is down', times: 0 })
  await expect(app.getByText('Enter Manually')).toBeVisible()
  await bench(app, 'scan', 'NEW-SHELF')
  await expect(alert(app)).toContainText('The service is down', { timeout: 20_000 })
  await alert(app).getByRole('button').click()
  // A failed lookup must not be read as an answer that the location does not exist, or a duplicate
  // could be created.
  expect(await sandbox.requests('location/create')).toEqual([])

  await sandbox.send('DELETE', 'replies')
  await bench(app, 'scan', 'NEW-SHELF')
  await app.getByRole('button', { name: 'Enter', exact: true }).click()
  expect(await sandbox.requests('location/create')).toMatchObject([{ body: { name: 'NEW-SHELF' }, status: 200 }])
})

test('a location read without a connection is found once it is back', async ({ app, sandbox }) => {
  await press(app, 'Put Away')
  await expect(app.getByRole('heading', { name: 'Scan Pallet' })).toBeVisible()
  await bench(app, 'scan', 'PAL-3291')
  await expect(app.getByRole('heading', { name: 'Scan Location' })).toBeVisible()
  await app.context().setOffline(true)
  await bench(app, 'scan', 'A-03-03')
  await expect(app.getByRole('alert')).toBeVisible({ timeout: 20_000 })
  expect(await currentRoute(app)).toMatchObject({ name: 'LocationRead' })
  await app.context().setOffline(false)
  // No second scan is made: the app goes on by itself with the location it read offline.
  await expect(app.getByRole('heading', { name: 'Put Away', exact: true })).toBeVisible()
  await press(app, 'next')
  await expect
    .poll(() => sandbox.requests('product/create'))
    .toMatchObject([{ body: { locationId: 'location-a-03-03' } }])
})
