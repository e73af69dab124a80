import type { Locator, Page } from '@playwright/test'
import { bench, expect, test } from './fixtures'

const openKit = async (page: Page, url: string, section: string) => {
  await page.goto(`${url}/app/?gallery=${encodeURIComponent(section)}`)
  return page.getByTestId(`gallery-${section}`)
}

test('a list of 5,000 rows scrolls without blank areas and draws a changed row alone', async ({ page, sandbox }) => {
  const section = await openKit(page, sandbox.url, 'Long list')
  await expect(section.getByText('Order 1', { exact: true })).toBeVisible()
  await section.getByRole('button', { name: 'Change one row' }).click()
  await expect(section.getByText('changed 1 times')).toBeVisible()
  await expect(section.getByTestId('gallery-drawn')).toHaveText('Rows drawn for it: 1')

  // Flings of 900 points a frame; after each frame, the largest part of the list's height that shows no row.
  const seen = await section.getByText('Order 1', { exact: true }).evaluate(async (row) => {
    let list = row.parentElement!
    while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!
    const { left, top, height } = list.getBoundingClientRect()
    const isRowAt = (y: number) =>
      document
        .elementsFromPoint(left + 30, top + y)
        .some((element) => /^Order \d+/.test(element.textContent ?? '') && element.clientHeight < 100)
    const nextFrame = () => new Promise(requestAnimationFrame)
    let blankFrames = 0
    let frames = 0
    for (; frames < 100; frames++) {
      list.scrollTop += 900
      await nextFrame() // what the page holds now is what this frame shows
      if (![5, height / 2, height - 5].every(isRowAt)) blankFrames++
    }
    const distance = list.scrollTop
    list.scrollTop = list.scrollHeight
    return { blankFrames, distance, drawnElements: list.querySelectorAll('*').length }
  })
  expect(seen.distance).toBeGreaterThan(80_000)
  expect(seen.blankFrames).toBe(0)
  expect(seen.drawnElements).toBeLessThan(1000)
  await expect(section.getByText('Order 5000', { exact: true })).toBeVisible()
})

test('the sheet of 2,000 units holds only those near its view', async ({ page, sandbox }) => {
  const section = await openKit(page, sandbox.url, 'Older batch parts')
  await section.getByRole('button', { name: /: 2000$/ }).click()
  const sheet = page.getByRole('dialog')
  await expect(sheet.getByText('#1', { exact: true })).toBeInViewport()
  await expect(sheet.getByText('#2000', { exact: true })).toHaveCount(0)
  expect(await sheet.getByText(/^#\d+$/).count()).toBeLessThan(200)
  await sheet.getByText('#1', { exact: true }).hover()
  await page.mouse.wheel(0, 3000)
  await expect(sheet.getByText('#25', { exact: true })).toBeAttached()
  await expect(sheet.getByText('#1', { exact: true })).not.toBeInViewport()
})

/** Presses a button and then back, or back and then the button, which may lie beneath the sheet. */
const pressThen = (button: Locator, next: 'back' | 'press', ms: number) =>
  button.evaluate(
    async (element, [then, delay]) => {
      const press = () => (element as HTMLElement).click()
      const back = () => (window as unknown as { deviceBench: { back(): void } }).deviceBench.back()
      then === 'back' ? press() : back()
      await new Promise((later) => setTimeout(later, delay))
      then === 'back' ? back() : press()
    },
    [next, ms] as const,
  )

test('a sheet closed while it opens does not stay, one wanted again while it closes does', async ({
  page,
  sandbox,
}) => {
  const section = await openKit(page, sandbox.url, 'Dialogs')
  const opener = section.getByRole('button', { name: 'Sheet', includeHidden: true })
  const sheet = page.getByRole('dialog')
  const settle = () => page.waitForTimeout(600) // opening or closing takes less
  for (const delay of [0, 6, 12, 18, 24]) {
    await pressThen(opener, 'back', delay)
    await settle()
    await expect(sheet, `closed after ${delay} ms`).toHaveCount(0)
  }
  await opener.click()
  for (const delay of [0, 30, 100, 200]) {
    await settle()
    await expect(sheet).toBeInViewport()
    await pressThen(opener, 'press', delay)
    await settle()
    await expect(sheet, `opened again after ${delay} ms`).toBeInViewport()
  }
  await bench(page, 'back')
  await expect(sheet).toHaveCount(0)
})

for (const pointer of ['mouse', 'touch'] as const) {
  test.describe(pointer, () => {
    test.use({ hasTouch: pointer === 'touch' })

    test('sheets, dialogs and pickers open by it and close by back', async ({ page, sandbox }) => {
      const dialogs = {
        Dialogs: ['filter', 'sort', 'palette filter', 'palette sort', 'Sheet', 'confirm'],
        'Batch dialogs': ['variants', 'boxes', 'location', 'locate'],
        'Reader power': ['Open'],
        Fields: ['Shelf', 'Expiry'],
        'Palette fields': ['Shelf'],
        Photos: ['add photo'],
      }
      const dialog = page.getByRole('dialog').or(page.getByRole('alertdialog')).filter({ visible: true })
      for (const [title, names] of Object.entries(dialogs)) {
        const section = await openKit(page, sandbox.url, title)
        for (const name of names) {
          const button = section.getByRole('button', { name }).or(section.getByRole('combobox', { name })).first()
          await (pointer === 'touch' ? button.tap() : button.click())
          await expect(dialog, name).toHaveCount(1)
          await bench(page, 'back')
          await expect(dialog, name).toHaveCount(0)
        }
      }
    })
  })
}

test('an alert that asks for an answer stays open on back', async ({ page, sandbox }) => {
  const section = await openKit(page, sandbox.url, 'Dialogs')
  await section.getByRole('button', { name: 'AlertPopup' }).click()
  const retry = page.getByRole('button', { name: 'Retry' })
  await expect(retry).toBeVisible()
  await bench(page, 'back')
  await page.waitForTimeout(300)
  await retry.click()
  await expect(retry).toBeHidden()
})
