import type { Locator, Page } from '@playwright/test'
import type { Flow, Process } from '../src/constants/records'
import { accounts, bench, button, expect, openApp, openDrawer, shown, test } from './fixtures'

const devices = { phone: { width: 360, height: 720 }, tablet: { width: 1024, height: 768 } }

/** What goes wrong in the page from now on: exceptions, errors in the console and requests that fail. */
function watchFaults(page: Page) {
  const faults: string[] = []
  page.on('pageerror', (error) => faults.push(error.stack ?? error.message))
  page.on('console', (message) => {
    if (message.type() === 'error') faults.push(`${message.text()} ${message.location().url}`)
  })
  return faults
}

/** Waits until a screen stands in place of the menu and has loaded what it shows. */
async function expectScreen(page: Page, name: string) {
  await expect(shown(page, 'home-tiles'), name).toBeHidden()
  await expect(page.getByRole('heading').filter({ visible: true }).first(), name).toBeVisible()
  await expect(page.getByRole('progressbar').filter({ visible: true }), name).toHaveCount(0)
  await expect(page.getByRole('alertdialog'), name).toHaveCount(0)
}

/** By the back button, answering the question that a process asks before it is left. */
async function returnToMenu(page: Page, name: string) {
  await expect(async () => {
    const leave = button(page, /^(confirm|exit|ok|yes)$/i)
    if (await leave.count()) await leave.click({ timeout: 2000 })
    else if (!(await shown(page, 'home-tiles').count())) await bench(page, 'back')
    await expect(shown(page, 'home-tiles')).toBeVisible({ timeout: 300 })
  }, `the way back from ${name}`).toPass({ intervals: [0], timeout: 15_000 })
}

/** Without the characters that draw their icons. */
const namesOf = (buttons: Locator) =>
  buttons.evaluateAll((all) => all.map((one) => one.ariaLabel ?? one.textContent?.replace(/\p{Co}/gu, '') ?? ''))

for (const [device, viewport] of Object.entries(devices)) {
  test(`every tile and every drawer entry opens on a ${device}, and leads back`, async ({ page, sandbox }) => {
    test.setTimeout(240_000)
    const faults = watchFaults(page)
    await page.setViewportSize(viewport)
    const { application, flows } = await sandbox.data()
    const offered = [
      ...application.processes.map(({ label }: Process) => label),
      ...flows.filter(({ status }: Flow) => status === 'active').map(({ name }: Flow) => name),
    ]

    // Some processes are on one tenant's menu only, and some begin differently there.
    for (const account of [accounts.ana, accounts.vera]) {
      await openApp(page, sandbox, account)
      await expect(button(page, 'Cycle count')).toBeVisible() // the flows come last
      const tiles = shown(page, 'home-tiles').getByRole('button')
      const labels = await namesOf(tiles)
      expect(labels).toEqual(expect.arrayContaining(offered))
      for (const [index, name] of labels.entries()) {
        await tiles.nth(index).click()
        await expectScreen(page, name)
        await returnToMenu(page, name)
        expect(faults, name).toEqual([])
      }

      await openDrawer(page)
      const entries = page.getByRole('dialog', { name: 'menu' }).getByRole('button')
      const names = await namesOf(entries)
      expect(names).toEqual(expect.arrayContaining(['Home', 'About', 'Logout']))
      for (const [index, name] of names.entries()) {
        if (name === 'Logout') continue
        await entries.nth(index).click()
        if (name !== 'Home') await expectScreen(page, name)
        await expect(entries).toHaveCount(0)
        await returnToMenu(page, name)
        expect(faults, name).toEqual([])
        await openDrawer(page)
      }
      await button(page, 'Logout').click()
      await expect(page.getByLabel('Email address*')).toBeVisible()
    }
    expect(faults).toEqual([])
  })
}
