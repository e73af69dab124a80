/*
 * Checks what the app can do without a connection and beside itself: pictures and fonts for later
 * screens are fetched while it is online, and a second tab stays blocked until the first one
 * closes. Both tests begin once a home button is visible.
 */
import { readdirSync } from 'node:fs'
import type { Locator } from '@playwright/test'
import { button, expect, press, test, text } from './fixtures'

/**
 * Just this folder is counted, not its subfolders, and the path holds when the tests run from the
 * project's root.
 */
const pictureCount = readdirSync('src/assets/images').filter((name) => /\.(png|jpg)$/.test(name)).length

const widthOfPicture = (control: Locator) =>
  control
    .locator('img')
    .first()
    .evaluate((picture: HTMLImageElement) => picture.naturalWidth)

test('offline, a screen that was never open has its pictures and fonts', async ({ app }) => {
  await expect(button(app, 'Stock check')).toBeVisible()
  const fetched = () => app.evaluate(() => performance.getEntriesByType('resource').map(({ name }) => name))
  await expect.poll(fetched).toContainEqual(expect.stringContaining('zxing_reader')) // the last to come
  const pictures = [...new Set(await fetched())].filter((address) => address.includes('/assets/images/'))
  expect(pictures).toHaveLength(pictureCount)

  await app.context().setOffline(true)
  const failed: string[] = []
  app.on('requestfailed', (request) => request.url().includes('/app/') && failed.push(request.url()))
  await expect(button(app, 'Inventory')).toBeDisabled()
  await press(app, 'Stock check')
  // A picture that could not be loaded has a natural width of 0.
  await expect.poll(() => widthOfPicture(button(app, 'menu'))).toBeGreaterThan(0)
  await press(app, 'menu')
  await press(app, 'About')
  await expect(text(app, /version/i).first()).toBeVisible()

  // decode() rejects when a picture cannot be loaded, which fails the test.
  await app.evaluate((all) => Promise.all(all.map((src) => Object.assign(new Image(), { src }).decode())), pictures)
  const fonts = await app.evaluate(() => [...document.fonts].map(({ status }) => status))
  // A font that was never requested has the status unloaded, so one such font breaks the equality.
  expect(new Set(fonts)).toEqual(new Set(['loaded']))
  expect(failed).toEqual([])
})

test('a second tab waits and says so, and goes on with the session once the first has closed', async ({ app }) => {
  await expect(button(app, 'Goods In')).toBeVisible()
  // A page of the same context shares its storage, and with it the session.
  const second = await app.context().newPage()
  await second.goto(app.url())
  await expect(text(second, 'is open in another tab')).toBeVisible({ timeout: 15_000 })
  await expect(button(second, /Goods In|Sign in to Pellumo/)).toBeHidden()

  await app.close()
  await expect(button(second, 'Goods In')).toBeVisible({ timeout: 15_000 })
  await expect(text(second, 'is open in another tab')).toBeHidden()
})
