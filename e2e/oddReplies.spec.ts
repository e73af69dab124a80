/*
 * Feeds the app replies it does not expect, in place of configuration, user or item, or cuts its
 * connection, and checks that goods still reach the stock and the screens stay usable. In the
 * configuration tests good data are loaded first, and the odd replies come on a return to the
 * menu. The last test looks at what one user leaves behind for the next.
 */
import type { Page } from '@playwright/test'
import {
  accounts,
  answer,
  bench,
  expect,
  expectHome,
  press,
  quantityOf,
  type SandboxClient,
  scan,
  shown,
  signIn,
  signOut,
  startProcess,
  test,
} from './fixtures'

/**
 * The body alone says that it failed; no error status is given with it.
 */
const REFUSAL = { success: false, message: 'Try again later' }
const CONFIGURATION = ['user/me', 'application', 'inventorysettings/fields', 'labels', 'flow', 'settings']

const answerOddly = async (sandbox: SandboxClient, body: unknown) => {
  // Stays in place for the whole test, so asking again brings no better reply.
  for (const path of CONFIGURATION) await sandbox.answer({ path, body, times: 0 })
}

/** Opens another entry of the drawer and comes back, at which Home asks for everything anew. */
async function returnHome(page: Page, sandbox: SandboxClient) {
  await shown(page, 'home-menu').click()
  await press(page, 'About')
  // Emptying the log first makes the one request for settings below proof of a fresh load.
  await sandbox.send('DELETE', 'requests')
  await bench(page, 'back')
  await expect.poll(async () => (await sandbox.requests('settings')).length).toBe(1)
}

for (const [name, body] of [
  ['a refusal', REFUSAL],
  ['a text', 'Maintenance'],
] as const) {
  test(`${name} in place of the configuration changes nothing: goods are booked and screens open`, async ({
    app,
    sandbox,
  }) => {
    // Waits until the good configuration is in before the replies are swapped.
    await expect(app.getByRole('button', { name: 'Cycle count' })).toBeVisible()
    await answerOddly(sandbox, body)
    await returnHome(app, sandbox)
    await startProcess(app, 'Goods In', 'A-03-03')
    await scan(app, 'BOLT-M8')
    await shown(app, 'batch-scan-enter').click()
    await expectHome(app)
    await expect.poll(() => quantityOf(sandbox, 'BOLT-M8', 'A-03-03')).toBe(1)
    await expect(app.getByRole('button', { name: 'Cycle count' })).toBeVisible()
  })
}

test('a sign-in whose user comes as a refusal fails with its words', async ({ page, sandbox }) => {
  await sandbox.answer({ path: 'user/me', body: REFUSAL })
  await page.goto(`${sandbox.url}/app/`)
  // The sign-in is meant to fail, so its rejection is swallowed and the message below decides the
  // test.
  await signIn(page).catch(() => {})
  await expect(page.getByText('Try again later')).toBeVisible()
})

test('an item that cannot be drawn takes neither the app nor the list with it', async ({ app, sandbox }) => {
  await app.route(/identify|itemByTag/, async (route) => {
    // Fetches the real reply but turns the item's name from a text into an object, which the list
    // cannot draw.
    const reply = await route.fetch()
    await route.fulfill({
      body: (await reply.text()).replace(/"name":"Hex[^"]*"/g, '"name":{"en":"Bolt"}'),
      response: reply,
    })
  })
  await startProcess(app, 'Goods In', 'A-03-03')
  await scan(app, 'BOLT-M8', 'BOLT-M8')
  await expect(
    app.getByText('This page could not be shown. What you scanned here is kept until you leave.'),
  ).toBeVisible()
  await press(app, 'Back to the menu')
  // Cancel stays in the process, so its two scans can still be booked.
  await answer(app, 'Are you sure you want to exit?', 'Cancel')
  await shown(app, 'batch-scan-enter').click()
  await expectHome(app)
  await expect.poll(() => quantityOf(sandbox, 'BOLT-M8', 'A-03-03')).toBe(2)
})

for (const occasion of ['the menu comes into view', 'the sign-out is refused']) {
  test(`offline goods that failed to go out are sent on a steady network when ${occasion}`, async ({
    app,
    sandbox,
  }) => {
    await expect(app.getByRole('button', { name: 'Cycle count' })).toBeVisible()
    await app.context().setOffline(true)
    await press(app, 'Goods In')
    await scan(app, 'A-03-03')
    await press(app, 'Enter')
    await scan(app, 'BOLT-M8')
    await shown(app, 'batch-scan-enter').click()
    await expectHome(app)
    // Fails once: the sending that follows the reconnection is lost, and the next occasion has to
    // send the goods again.
    await sandbox.answer({ path: 'inventory/offlineItems', status: 500, body: 'Down' })
    await app.context().setOffline(false)
    await expect(app.getByText('Down')).toBeVisible()

    if (occasion.startsWith('the menu')) await returnHome(app, sandbox)
    else {
      await shown(app, 'home-menu').click()
      await press(app, 'Logout')
      await answer(app, 'Offline data must be synced online before logging out.', 'Okay')
    }
    await expect.poll(() => quantityOf(sandbox, 'BOLT-M8', 'A-03-03')).toBe(1)
  })
}

test('the next user finds neither the requests nor a half-typed password of the last', async ({ app }) => {
  await shown(app, 'home-menu').click()
  await press(app, /ana@pellumo/)
  await app.getByLabel('Current password').fill('stock20')
  await bench(app, 'back')
  await shown(app, 'home-menu').click()
  await press(app, /ana@pellumo/)
  await expect(app.getByLabel('Current password')).toHaveValue('')
  await bench(app, 'back')

  const logged = (path: string) => app.getByRole('button', { name: new RegExp(path) }).filter({ visible: true })
  await signOut(app)
  await signIn(app, accounts.ben)
  await shown(app, 'home-menu').click()
  await press(app, 'Network Logs')
  // Both users load this path, so a single entry means that the first user's is gone. It also
  // shows that the list is drawn, without which the zero below would prove nothing.
  await expect(logged('inventorysettings/fields')).toHaveCount(1)
  await expect(logged('login-factor1')).toHaveCount(0)
})
