/*
 * Covers what surrounds the processes: signing in and out, the home menu, the drawer, settings,
 * the choice of the server, the back button, working offline, the profile and the loading of the
 * code. Most tests start from the signed-in `app`, while those about the sign-in itself open the
 * page on their own. Failures are staged through `sandbox.answer`, whose reply is used up before
 * the next attempt, so a test can show the error and then the recovery. Tests that reload wait
 * first, because the state is saved with a delay.
 */
import type { Page } from '@playwright/test'
import {
  accounts,
  bench,
  button,
  expect,
  expectHome,
  openApp,
  openDrawer,
  press,
  shown,
  signIn,
  test,
} from './fixtures'

const title = (page: Page) => page.getByRole('heading', { name: 'Sign in to Pellumo' })
/**
 * The click count makes one call stand for a row of quick taps.
 */
const tapTitle = (page: Page, times: number) => title(page).click({ clickCount: times })
const openEntry = async (page: Page, name: string | RegExp) => {
  await openDrawer(page)
  await page.getByRole('button', { name }).click()
}

test('sign in by keyboard, and the session outlives a restart without the network', async ({ page, sandbox }) => {
  await page.goto(`${sandbox.url}/app/`)
  const submit = page.getByRole('button', { name: 'Sign in to Pellumo' })
  await expect(submit).toBeDisabled()
  await page.getByLabel('Email address*').fill(accounts.ana.email)
  // Enter in a field moves on to the next one, and in the last field it submits. The typing below
  // relies on that, as it names no field.
  await page.keyboard.press('Enter')
  await page.keyboard.type(accounts.ana.password)
  await page.keyboard.press('Enter')
  await page.keyboard.type(accounts.ana.company)
  await page.keyboard.press('Enter')
  await expect(page.getByRole('button', { name: 'Goods In' })).toBeVisible()
  const [login] = await sandbox.requests('auth/login-factor1')
  expect(login!.body).toMatchObject({ tenant: 'Pellumo', email: accounts.ana.email, appLogin: true })

  await page.waitForTimeout(1500) // the state is saved a moment after the last change
  // Answers are held back for 20 s while the tile has to show within 5 s, so the menu after the
  // reload must come from the saved state.
  await sandbox.answer({ path: '*', delay: 20_000, times: 0 })
  await page.reload()
  await expect(page.getByRole('button', { name: 'Goods In' })).toBeVisible({ timeout: 5000 })
})

test('a failed sign-in says why', async ({ page, sandbox }) => {
  await page.goto(`${sandbox.url}/app/`)
  // All three fields are filled again on each attempt, so none depends on what the failed one
  // before it left in the form.
  const attempt = async (account = accounts.ana) => {
    await page.getByLabel('Email address*').fill(account.email)
    await page.getByLabel('Password*').fill(account.password)
    await page.getByLabel('Company Name*').fill(account.company)
    await page.getByRole('button', { name: 'Sign in to Pellumo' }).click()
  }
  await attempt({ ...accounts.ana, password: 'wrong' })
  await expect(page.getByText('Email and password do not match, or incorrect tenant')).toBeVisible()

  await sandbox.answer({ path: 'auth/login-factor1', status: 500, body: 'Down for maintenance until 9:00.' })
  await attempt()
  await expect(page.getByText('Down for maintenance until 9:00.')).toBeVisible()

  await page.context().setOffline(true)
  await attempt()
  await expect(page.getByText('The server could not be reached. Please try again.')).toBeVisible()

  await page.context().setOffline(false)
  // Here the login itself succeeds and the request for the user fails after it. The app must stay
  // at the sign-in with the reason, and the next attempt has to work.
  await sandbox.answer({ path: 'user/me', status: 500, body: 'No such user record.' })
  await attempt()
  await expect(page.getByText('No such user record.')).toBeVisible()
  await attempt()
  await expectHome(page)
})

test('a menu that could not be loaded says why, and loads when asked again', async ({ page, sandbox }) => {
  await sandbox.answer({ path: 'application', status: 500, body: 'The configuration is being updated.' })
  await openApp(page, sandbox)
  await expect(page.getByText('The configuration is being updated.')).toBeVisible()
  // The staged error is spent by now, so the retry gets the real configuration.
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect(page.getByRole('button', { name: 'Goods In' })).toBeVisible()
  await expect(page.getByText('The configuration is being updated.')).toBeHidden()
})

test('the menu keeps its last tile through every change of width', async ({ app }) => {
  const tile = (name: string) => app.getByRole('button', { name, exact: true })
  // 360 comes back after each wider size, so the layout has to be worked out anew both when the
  // page grows and when it shrinks.
  for (const width of [900, 360, 1200, 360, 700, 360]) {
    await app.setViewportSize({ width, height: 700 })
    // Two tiles with the same top edge stand in one row. Goods In and Search share a row at 700
    // and above but not at 360. It is polled because the layout follows the new size with a delay.
    await expect
      .poll(async () => (await tile('Goods In').boundingBox())?.y === (await tile('Search').boundingBox())?.y)
      .toBe(width > 360)
    // This is the last tile, the one that would be lost if the list kept a height or a number of
    // rows from another width.
    await expect(tile('Blind count')).toBeVisible()
  }
})

test('a session that the server ended leads back to the sign-in, with a word about it', async ({ app, sandbox }) => {
  // The menu must have loaded first, or its own first request would use up the 401 staged below.
  await expect(app.getByRole('button', { name: 'Cycle count' })).toBeVisible()
  await sandbox.answer({ path: 'application', status: 401, body: 'Session expired' })
  // Leaving Home and coming back makes it ask for the configuration again, and that request meets
  // the 401.
  await openEntry(app, 'About')
  await openEntry(app, 'Home')
  await expect(app.getByText('Your session has ended. Please sign in again.')).toBeVisible()
  await signIn(app)
})

test('logging out stays logged out, and the next user sees their own menu', async ({ app }) => {
  await openEntry(app, 'Logout')
  await expect(title(app)).toBeVisible()
  // The signed-out state needs time to be saved. A reload that came sooner would test the older
  // state and not the logout.
  await app.waitForTimeout(1500)
  await app.reload()
  await expect(title(app)).toBeVisible()
  // Associate Tag belongs to this user's menu, so it shows that the menu was not carried over from
  // the one before.
  await signIn(app, accounts.vera)
  await expect(app.getByRole('button', { name: 'Associate Tag' })).toBeVisible()
})

test('a new language shows at once, is kept, and goes with a reset', async ({ app }) => {
  await openEntry(app, 'App Settings')
  // The field does not accept 501 and shows 50 at once. The leading zeros of 007 may stand while
  // the user types and are dropped on leaving the field.
  await app.getByLabel('Chunk Size').fill('501')
  await expect(app.getByLabel('Chunk Size')).toHaveValue('50')
  await app.getByLabel('Chunk Size').fill('007')
  await app.getByLabel('Chunk Size').blur()
  await expect(app.getByLabel('Chunk Size')).toHaveValue('7')
  await app.getByText('English').click()
  await app.getByText('Francais').click()
  await expect(app.getByText('Langue')).toBeVisible()
  await expect(app.locator('html')).toHaveAttribute('lang', 'fr')

  await app.waitForTimeout(1500)
  await app.reload()
  await openDrawer(app)
  // The French name of the entry is itself the proof that the language outlived the reload.
  await app.getByRole('button', { name: 'Paramètres' }).click()
  // Found by its test id, since its words are French at this point.
  await shown(app, 'app-settings-reset').click()
  await app.getByRole('alertdialog').getByRole('button', { name: 'Oui' }).click()
  await expect(app.getByText('Language', { exact: true })).toBeVisible()
  // The size was last set to 7, so 50 shows that the reset took back more than the language.
  await expect(app.getByLabel('Chunk Size')).toHaveValue('50')
})

test('ten quick taps on the title open the choice of the environment', async ({ page, sandbox }) => {
  await page.goto(`${sandbox.url}/app/`)
  const choose = async (environment: string) => {
    await tapTitle(page, 10)
    await page.getByRole('button', { name: environment, exact: true }).click()
  }
  // Nine taps, a pause and one more make ten in all, but not in a row, and must not open the
  // choice.
  await tapTitle(page, 9)
  await page.waitForTimeout(700)
  await tapTitle(page, 1)
  await page.waitForTimeout(700)
  await expect(page.getByText('Select Environment')).toBeHidden()

  await choose('TEST')
  await expect(page.getByText('Select Environment')).toBeHidden()
  await expect(page.getByText('TEST', { exact: true })).toBeVisible()

  await choose('CUSTOM')
  await expect(page.getByLabel('URL')).toHaveValue('https://')
  // The custom address is the sandbox's own, so the sign-in below works only if the app really
  // uses what was typed.
  await page.getByLabel('URL').fill(sandbox.url)
  await page.keyboard.press('Enter')
  await expect(page.getByText(`CUSTOM: ${sandbox.url}`)).toBeVisible()
  await signIn(page)
  await expect(page.getByText('CUSTOM', { exact: true })).toBeVisible()
  // The environment is chosen on the sign-in page, so the session has to end before the next
  // choice.
  await openEntry(page, 'Logout')

  // LOCAL means a port for each service; here all of them lead to this test's own sandbox.
  const ports: Record<string, string> = { 3000: 'user', 3001: 'inventory', 3002: 'stockcheck' }
  await page.route(/127\.0\.0\.1:300\d\//, async (route) => {
    // The port picks the service and becomes the first part of the path: a call to port 3001 with
    // the path /x?y=1 goes to /inventory/x?y=1 on the sandbox.
    const { port, pathname, search } = new URL(route.request().url())
    const response = await route.fetch({ url: `${sandbox.url}/${ports[port]}${pathname}${search}` })
    await route.fulfill({ response })
  })
  await choose('LOCAL')
  await expect(page.getByLabel('URL')).toHaveValue('http://127.0.0.1')
  await page.keyboard.press('Enter')
  await signIn(page)
  await expect(page.getByRole('button', { name: 'Goods In' })).toBeVisible()
  // Home goes on asking after its tiles are there; a request still being passed on would outlive the page.
  await page.unrouteAll({ behavior: 'wait' })
})

test('the back button closes the drawer, then goes back, and never leaves a process unasked', async ({ app }) => {
  await openEntry(app, 'About')
  await openDrawer(app)
  await expect(app.getByRole('button', { name: 'Network Logs' })).toBeVisible()
  // The drawer takes the first back for itself, so About must still be there; the second one
  // leaves About.
  await bench(app, 'back')
  await expect(app.getByRole('button', { name: 'Network Logs' })).toBeHidden()
  await expect(app.getByText('Terms & Conditions')).toBeVisible()
  await bench(app, 'back')
  await expectHome(app)

  await app.getByRole('button', { name: 'Orders', exact: true }).click()
  await app.getByRole('button', { name: /menu/i }).filter({ visible: true }).click()
  await app.getByRole('button', { name: 'Home', exact: true }).click()
  // Home chosen from the drawer would leave the process, so it asks as well. After Cancel the home
  // screen must not have come up behind the question.
  const question = app.getByRole('alertdialog', { name: 'Exit Process' })
  await question.getByRole('button', { name: 'Cancel' }).click()
  await expect(shown(app, 'home-menu')).toBeHidden()
  await bench(app, 'back')
  await expectHome(app)
})

test('on a slow device, a sheet that is closed while it comes up goes, also with its screen', async ({
  page,
  sandbox,
}) => {
  await openApp(page, sandbox)
  const browser = await page.context().newCDPSession(page)
  // Slows the processor to a quarter of its speed, which stretches the time in which a sheet is
  // half open.
  await browser.send('Emulation.setCPUThrottlingRate', { rate: 4 })
  // The press and the backs run inside the page, so the time between them is not lengthened by
  // calls from the test.
  const openAndGoBack = (after: number, times: number) =>
    button(page, 'filter').evaluate(
      async (opener, [after, times]) => {
        ;(opener as HTMLElement).click()
        for (let time = 0; time < times!; time++) {
          await new Promise((resolve) => setTimeout(resolve, after))
          ;(window as any).deviceBench.back()
        }
      },
      [after, times],
    )
  // With reduced motion and without it a sheet may come up and go in different ways, so both are
  // tried, each with a back at once and one after 50 ms.
  for (const reducedMotion of ['reduce', 'no-preference'] as const) {
    await page.emulateMedia({ reducedMotion })
    for (const after of [0, 50]) {
      await press(page, 'Inventory')
      await openAndGoBack(after, 1)
      // A sheet that was merely late would pass a check made at once.
      await page.waitForTimeout(500) // it may yet come up
      await expect(button(page, 'Apply')).toBeHidden()
      // The first back is meant for the sheet and the second for the screen beneath it. A sheet
      // left over from the closed screen would still show its Apply on the home screen.
      await openAndGoBack(after, 2)
      await page.waitForTimeout(500)
      if (await button(page, 'filter').isVisible()) await bench(page, 'back') // the sheet took both
      await expectHome(page)
      await expect(button(page, 'Apply')).toBeHidden()
    }
  }
})

test('offline, only what works offline can be opened', async ({ app }) => {
  // The menu has to be complete before the network goes, or a missing tile could be due to
  // loading.
  await expect(app.getByRole('button', { name: 'Cycle count' })).toBeVisible()
  await app.context().setOffline(true)
  await expect(app.getByRole('button', { name: 'Inventory' })).toBeDisabled()
  await app.context().setOffline(false)
  await expect(app.getByRole('button', { name: 'Inventory' })).toBeEnabled()
})

test('the profile saves, and the network log shows it without its secrets', async ({ app, sandbox }) => {
  await openEntry(app, /ana@pellumo/)
  await app.getByLabel('Phone number').fill('+34600111222')
  // The page has two Save buttons: the first belongs to the profile, the last to the password.
  await app.getByRole('button', { name: 'Save' }).first().click()
  await app.getByRole('button', { name: 'Ok' }).click()
  const [saved] = await sandbox.requests('user/me/')
  expect(saved!.body).toMatchObject({ email: accounts.ana.email, mobile: '+34600111222' })

  await app.getByLabel('Current password').fill(accounts.ana.password)
  await app.getByLabel('New password', { exact: true }).fill('stock2027')
  // The two entries differ in the last digit to bring up the warning; the corrected one then lets
  // the form be saved.
  await app.getByLabel('Confirm new password').fill('stock2028')
  await expect(app.getByText('New password and confirmation do not match.')).toBeVisible()
  await app.getByLabel('Confirm new password').fill('stock2027')
  await app.getByRole('button', { name: 'Save' }).last().click()
  await app.getByRole('button', { name: 'Ok' }).click()
  await expect(app.getByLabel('Current password')).toHaveValue('')

  await openEntry(app, 'Network Logs')
  await app.getByRole('button', { name: /user\/me\/password/ }).click()
  const details = app.getByRole('dialog')
  // This must be visible first. Otherwise the count of 0 below would also pass on a dialog that
  // had not yet filled.
  await expect(details.getByText(/authorization: /)).toBeVisible()
  // The pattern fits both the new password and the mistyped confirmation.
  await expect(details.getByText(/stock202\d/)).toHaveCount(0)
})

test("a screen's code runs when the screen is first opened, the gallery's never", async ({ page, sandbox }) => {
  // The bundle hands each module to `__d`. A test id in a module that ran tells whose it is.
  await page.addInitScript(() => {
    type Module = (...values: unknown[]) => void
    const ran: Module[] = []
    // Holds the bundle's own function once the bundle sets `__d`. Until then there is nothing to
    // pass modules on to.
    let define: Module
    // Defining a module runs none of its code. The wrapper notes the module at the moment when it
    // is run, and then calls it with the values it was given.
    const watch = (module: Module, ...rest: unknown[]) =>
      define((...values: unknown[]) => ran.push(module) && module(...values), ...rest)
    // The bundle's assignment lands in the setter, while whoever reads `__d` gets the watcher. A
    // plain property would simply be overwritten. The init script runs before the page's own
    // scripts, so this is in place in time.
    Object.defineProperty(window, '__d', { get: () => watch, set: (given) => (define = given) })
    // A function turned into a string gives its source, and a test id written in it can be found
    // there.
    Object.assign(window, { hasRun: (testId: string) => ran.some((module) => String(module).includes(testId)) })
  })
  const testIds = ['batch-scan-enter', 'app-settings-reset', 'data-sync-retry', 'gallery-drawn']
  const loaded = () => page.evaluate((all) => all.filter((window as any).hasRun), testIds)
  await page.goto(`${sandbox.url}/app/`)
  await signIn(page)
  // Signing in and showing the home screen must not have run any of the four modules.
  expect(await loaded()).toEqual([])
  await page.getByRole('button', { name: 'Goods In', exact: true }).click()
  // Opening Goods In runs its own screen's module and none of the other three, the gallery's among
  // them.
  await expect.poll(loaded).toEqual(['batch-scan-enter'])
})
