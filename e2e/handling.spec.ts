/*
 * Checks how the app handles on a small screen: keyboard focus, texts that fit, toasts and the
 * room left for the system's bars. Positions come from edgesOf, which turns an element's box into
 * its four edges, and expectFocusHeld walks the focus through an open dialog in both directions.
 * The tests rely on the viewport set here, since one of them reckons with its height of 720.
 */
import type { Locator, Page } from '@playwright/test'
import {
  bench,
  connectReaderFromHome,
  currentRoute,
  expect,
  openApp,
  press,
  shown,
  showToCamera,
  startProcess,
  test,
} from './fixtures'
import { joinStockCheck } from './stockCheckSteps'

test.use({ viewport: { width: 360, height: 720 } })

/**
 * The element must be visible, as one that is not has no box to read.
 */
const edgesOf = async (element: Locator) => {
  const { x, y, width, height } = (await element.boundingBox())!
  return { left: x, right: x + width, top: y, bottom: y + height }
}

/**
 * Expects a dialog that has just opened and has the focus itself. Afterwards the focus is on some
 * element within it.
 */
async function expectFocusHeld(page: Page, dialog: Locator) {
  await expect(dialog).toBeFocused()
  for (const key of ['Tab', 'Shift+Tab']) {
    const visited = new Set<string>()
    for (let presses = 0; presses < 20; presses++) {
      await page.keyboard.press(key)
      // Looks only at what is inside the dialog, so a focus that slips out to the page gives a
      // count of 0.
      const focused = dialog.locator(':focus')
      await expect(focused, `after ${presses + 1} × ${key}`).toHaveCount(1)
      // Elements are told apart by their markup, so two alike count as one. More than three
      // different ones show that the focus really moves and is not stuck.
      visited.add(await focused.evaluate((element) => element.outerHTML))
    }
    expect(visited.size).toBeGreaterThan(3)
  }
}

test('a sheet holds the focus, and Escape closes only what is in front', async ({ page, sandbox }) => {
  await page.goto(`${sandbox.url}/app/?gallery=Dialogs`)
  const opener = page.getByRole('button', { name: 'filter', exact: true })
  await opener.press('Enter')
  const sheet = page.getByRole('dialog').first()
  await expectFocusHeld(page, sheet)

  const dropdown = sheet.getByRole('combobox').first()
  await expect(dropdown).toHaveAttribute('aria-expanded', 'false')
  await dropdown.press('Space')
  await expect(page.getByRole('listbox').getByRole('option')).toHaveCount(3)
  await expect(dropdown).toHaveAttribute('aria-expanded', 'true')
  // The first Escape may take the list alone; the sheet stays and the focus goes back to the
  // dropdown.
  await page.keyboard.press('Escape')
  await expect(page.getByRole('listbox')).toHaveCount(0)
  await expect(dropdown).toBeFocused()

  // Takes the focus off the dropdown, so the next Escape must close the sheet without a focused
  // field to receive it.
  await dropdown.blur()
  await page.keyboard.press('Escape')
  await expect(sheet).toHaveCount(0)
  await expect(opener).toBeFocused()
})

test('the drawer holds the focus; switches and chips answer Space', async ({ app }) => {
  const drawer = app.getByRole('dialog', { name: 'menu' })
  await shown(app, 'home-menu').press('Enter')
  await expectFocusHeld(app, drawer)
  await app.keyboard.press('Escape')
  await expect(drawer).toBeHidden()
  await expect(shown(app, 'home-menu')).toBeFocused()

  // Relies on the focus having returned to the menu button, which the line above has just checked.
  await app.keyboard.press('Enter')
  await drawer.getByRole('button', { name: 'App Settings' }).press('Enter')
  const toggle = app.getByRole('switch').first()
  // The state is read first, so the test holds whether the switch starts on or off.
  const wasOn = await toggle.isChecked()
  await toggle.press('Space')
  await expect(toggle).toBeChecked({ checked: !wasOn })
  const chip = app.getByRole('radio').last()
  await expect(chip).not.toBeChecked()
  await chip.press('Space')
  await expect(chip).toBeChecked()
})

test("Data Sync's buttons stay on the screen in French", async ({ app, sandbox }) => {
  // The refused sync leaves the goods unsent, so there is something to retry or clear.
  await sandbox.answer({ path: 'inventory/offlineItems', status: 503, times: 0 })
  await startProcess(app, 'Goods In', 'A-03-03')
  await bench(app, 'scan', 'BOLT-M8')
  await expect(shown(app, 'batch-scan-counter')).toContainText('Qty: 1')
  await shown(app, 'batch-scan-enter').click()
  await shown(app, 'home-menu').click()
  await app.getByRole('button', { name: 'App Settings' }).click()
  await app.getByText('English').click()
  await app.getByText('Francais').click()
  await shown(app, 'app-settings-menu').click()
  await app
    .getByRole('dialog')
    .getByRole('button', { name: /synchro/i })
    .click()
  for (const button of ['data-sync-retry', 'data-sync-clear']) {
    await expect(shown(app, button)).toBeInViewport({ ratio: 1 })
    // A button may be fully in view and still cut its text; no difference between the two widths
    // means the words fit.
    expect(await shown(app, button).evaluate((element) => element.scrollWidth - element.clientWidth)).toBe(0)
  }
})

test('a toast lies above the footer and takes no touch', async ({ app }) => {
  // A reader must be connected first, as the toast comes from taking it away.
  await connectReaderFromHome(app)
  await startProcess(app, 'Goods In', 'A-03-03')
  await bench(app, 'scan', 'BOLT-M8')
  const { top } = await edgesOf(shown(app, 'batch-scan-enter'))
  await bench(app, 'setReaders', [])
  // The word is spelled as the app shows it.
  const toast = app.getByRole('status').locator('> *', { hasText: 'dettached' })
  // Asked every 50 ms, since the toast moves into place and is not there for long.
  await expect.poll(async () => (await edgesOf(toast)).bottom, { intervals: [50] }).toBeLessThan(top)
  await expect(toast).toHaveCSS('pointer-events', 'none')
})

test("screens keep clear of the system's bars, and only once", async ({ page: app, sandbox }) => {
  await sandbox.setProcess('goods-in', { guidedPutAway: true })
  await openApp(app, sandbox)
  // In a viewport 720 high, the title bar must end at 720 - 48 = 672. If the inset were applied
  // twice, it would end at 624.
  const [top, bottom] = [30, 48]
  // The insets are set through the DevTools protocol, which ties this test to Chromium.
  const browser = await app.context().newCDPSession(app)
  await browser.send('Emulation.setSafeAreaInsetsOverride', { insets: { top, bottom } })
  // Granted beforehand, so no prompt stands between the button and the camera.
  await app.context().grantPermissions(['camera'])
  const expectTitleBarAtBottom = (name: RegExp) =>
    expect.poll(async () => (await edgesOf(app.getByRole('heading', { name }))).bottom).toBe(720 - bottom)
  async function expectCameraClear(title: RegExp) {
    await shown(app, 'scan-camera').click()
    await expect(app.getByText('Scan the barcode!')).toBeVisible()
    await expectTitleBarAtBottom(title)
    // The frame around the hint must start below the upper bar, at 30 or lower on the screen.
    expect((await edgesOf(app.getByText('Scan the barcode!').locator('..'))).top).toBeGreaterThanOrEqual(top)
  }

  await press(app, 'Goods out')
  await expectCameraClear(/Goods out/)
  await app.reload()

  await press(app, 'Goods In')
  await expectCameraClear(/Goods In/)
  // An unknown code leads on to another screen, whose title bar must keep the same distance.
  await showToCamera(app, 'NO-SUCH-ITEM')
  await expect.poll(() => currentRoute(app)).toMatchObject({ name: 'ItemNotFound' })
  await expectTitleBarAtBottom(/Goods In/)
  await app.reload()

  await press(app, 'Stock check')
  await joinStockCheck(app, 'Cold store, monthly')
  await expect.poll(() => currentRoute(app)).toMatchObject({ name: 'LocationCapture' })
  await expectTitleBarAtBottom(/Stock check/i)
})
