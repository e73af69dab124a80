/*
 * Drives the app's gallery page in a browser and checks its long lists, sheets, dialogs, alerts,
 * colours, buttons and signature pad. Most tests load one section through openKit and then search
 * within the locator it returns, while dialogs are looked up on the whole page. The table of
 * openers feeds two loops: one opens each entry by mouse and by touch and closes it by back, the
 * other scans each open dialog for accessibility barriers in light and dark. The device's back
 * button is reached through the bench, not through the browser's history.
 */
import AxeBuilder from '@axe-core/playwright'
import type { Locator, Page } from '@playwright/test'
import { bench, expect, test } from './fixtures'

/**
 * The name is encoded for the address, since names such as "Long list" hold spaces, but goes as it
 * is into the test id. Each call loads the page anew, so nothing opened earlier carries over.
 */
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
    // Climbs from the row to the nearest ancestor that scrolls, so the test needs no test id on
    // the list itself.
    let list = row.parentElement!
    while (getComputedStyle(list).overflowY !== 'auto') list = list.parentElement!
    const { left, top, height } = list.getBoundingClientRect()
    // elementsFromPoint wants viewport coordinates, hence the added left and top. The height limit
    // matters because a container's text also starts with its first row's "Order 1"; without it
    // the list itself would pass for a row and no gap would be noticed.
    const isRowAt = (y: number) =>
      document
        .elementsFromPoint(left + 30, top + y)
        .some((element) => /^Order \d+/.test(element.textContent ?? '') && element.clientHeight < 100)
    const nextFrame = () => new Promise(requestAnimationFrame)
    let blankFrames = 0
    let frames = 0
    for (; frames < 100; frames++) {
      // 100 frames of 900 make 90,000 points at most. The browser stops scrollTop at the end of
      // the list, so the check for more than 80,000 also proves that the list was long enough for
      // the flings.
      list.scrollTop += 900
      await nextFrame() // what the page holds now is what this frame shows
      // Looks near the top edge, in the middle and near the bottom edge; one point without a row
      // makes the frame count as blank.
      if (![5, height / 2, height - 5].every(isRowAt)) blankFrames++
    }
    const distance = list.scrollTop
    // The distance is read first, because this jump changes it. The elements are counted in the
    // same step, before the browser shows the next frame, and the last row is awaited outside.
    list.scrollTop = list.scrollHeight
    return { blankFrames, distance, drawnElements: list.querySelectorAll('*').length }
  })
  expect(seen.distance).toBeGreaterThan(80_000)
  expect(seen.blankFrames).toBe(0)
  // With 5,000 rows, fewer than 1,000 elements means that most rows are not in the page at all.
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
  // The wheel turns whatever lies beneath the pointer, so the pointer must be over the sheet
  // first.
  await sheet.getByText('#1', { exact: true }).hover()
  await page.mouse.wheel(0, 3000)
  // Attached is enough here: where exactly the wheel stops is left open, as long as later units
  // have been put into the page.
  await expect(sheet.getByText('#25', { exact: true })).toBeAttached()
  await expect(sheet.getByText('#1', { exact: true })).not.toBeInViewport()
})

/** Presses a button and then back, or back and then the button, which may lie beneath the sheet. */
const pressThen = (button: Locator, next: 'back' | 'press', ms: number) =>
  button.evaluate(
    async (element, [then, delay]) => {
      // A click from within the page skips the locator's wait for a visible, uncovered button.
      // Both actions and the delay run in one evaluate, so no round trips to the test lengthen the
      // gap.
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
  // Role lookups leave out what is hidden from assistive technology, as the opener may be while
  // the sheet is open.
  const opener = section.getByRole('button', { name: 'Sheet', includeHidden: true })
  const sheet = page.getByRole('dialog')
  const settle = () => page.waitForTimeout(600) // opening or closing takes less
  for (const delay of [0, 6, 12, 18, 24]) {
    await pressThen(opener, 'back', delay)
    // Without this wait the count of 0 could pass at once, before a sheet that wrongly stays has
    // appeared.
    await settle()
    await expect(sheet, `closed after ${delay} ms`).toHaveCount(0)
  }
  // From here each round starts with the sheet open: back begins to close it and the press, up to
  // 200 ms later, wants it again.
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

test('a sheet that is dragged away stays away unless there is a next question, and opens again when asked', async ({
  page,
  sandbox,
}) => {
  const section = await openKit(page, sandbox.url, 'Dialogs')
  const sheet = page.getByRole('dialog')
  const title = sheet.getByText('A sheet')
  await section.getByRole('button', { name: 'two questions' }).click()
  for (const _question of [1, 2]) {
    // Not by a locator's action, which would scroll the rising sheet into view and leave it standing too high.
    await expect(sheet).toBeInViewport({ ratio: 1 })
    // Measured only once the whole sheet is in view; the grab 10 points below a top that still
    // moves would miss.
    const top = await sheet.evaluate((frame) => frame.getBoundingClientRect().top)
    await page.mouse.move(100, top + 10)
    await page.mouse.down()
    // Ten steps send moves in between, so the sheet sees a drag and not a single leap.
    await page.mouse.move(100, 799, { steps: 10 })
    await page.mouse.up()
  }
  // Nothing may stay inert after the last question, or the page beneath would no longer react.
  await expect(page.locator('[inert]')).toHaveCount(0)
  await expect(title).toHaveCount(0)
  await section.getByRole('button', { name: 'Sheet' }).click()
  await expect(title).toBeInViewport()
})

/** The buttons that open something, by their section. */
const dialogs = {
  Dialogs: ['filter', 'sort', 'palette filter', 'palette sort', 'Sheet', 'confirm'],
  'Batch dialogs': ['variants', 'boxes', 'location', 'locate'],
  'Reader power': ['Open'],
  Fields: ['Shelf', 'Expiry'],
  'Palette fields': ['Shelf'],
  Photos: ['add photo'],
}

/**
 * Names match by part and in any case, so "sort" also fits "palette sort"; the first match in the
 * page is taken. Pickers answer to the combobox role instead of button.
 */
const openerOf = (section: Locator, name: string) =>
  section.getByRole('button', { name }).or(section.getByRole('combobox', { name })).first()

for (const pointer of ['mouse', 'touch'] as const) {
  test.describe(pointer, () => {
    // tap() throws in a context without touch, so the setting has to follow the pointer.
    test.use({ hasTouch: pointer === 'touch' })

    test('sheets, dialogs and pickers open by it and close by back', async ({ page, sandbox }) => {
      const dialog = page.getByRole('dialog').or(page.getByRole('alertdialog')).filter({ visible: true })
      for (const [title, names] of Object.entries(dialogs)) {
        const section = await openKit(page, sandbox.url, title)
        for (const name of names) {
          const button = openerOf(section, name)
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
  // A check for visibility would pass at once, even if the alert were about to close. After the
  // pause, the click on Retry shows that it is still there and works.
  await page.waitForTimeout(300)
  await retry.click()
  await expect(retry).toBeHidden()
})

// The design's own colours that are too faint for small text: as text, and as the ground of white text.
const FAINT_TEXT = [
  ...['#289cff', '#f55b5b', '#e55032', '#16a34a', '#d97706'], // primary, destructive light and dark, success, amber
  ...['#707070', '#a5adba', '#ff0000', '#23ba17', '#2066ff'], // Gray, Grey_3, Red, Green_1, Blue_1
  ...['#9c9c9c', '#777777'], // a dimmed scan line, light and dark
]
const FAINT_GROUND = ['#289cff', '#16a34a', '#23ba17', '#ff8720']

/**
 * Gives one line of text for each serious or critical finding, so a failed comparison with the
 * empty list shows the rule, the colours and the element's markup.
 */
async function findBarriers(page: Page) {
  const { violations } = await new AxeBuilder({ page }).options({ resultTypes: ['violations'] }).analyze()
  return violations
    .filter(({ impact }) => impact === 'critical' || impact === 'serious')
    .flatMap(({ id, nodes }) =>
      nodes.flatMap(({ any, html }) => {
        // Only the contrast rule carries colours. The others get empty strings, which are in
        // neither list, so they are always reported.
        const { fgColor = '', bgColor = '' } = id === 'color-contrast' ? any[0]!.data : {}
        // Text of a listed colour is let through on any ground, a listed ground only beneath
        // white. White on #16a34a is dropped, white on #707070 is reported.
        const isPrescribed = FAINT_TEXT.includes(fgColor) || (fgColor === '#ffffff' && FAINT_GROUND.includes(bgColor))
        return isPrescribed ? [] : [`${id} ${fgColor} ${bgColor} ${html}`]
      }),
    )
}

for (const colorScheme of ['light', 'dark'] as const) {
  test.describe(colorScheme, () => {
    test.use({ colorScheme })

    test('no part has a critical or serious barrier', async ({ page, sandbox }) => {
      test.slow()
      await page.setViewportSize({ width: 400, height: 30_000 }) // contrast is measured only of what is in view
      await page.goto(`${sandbox.url}/app/?gallery`)
      await expect(page.getByTestId('gallery-Dialogs')).toBeInViewport()
      // Waits for the list's rows too, as a scan of a half-drawn page would miss parts.
      await expect(page.getByText('Order 1', { exact: true }).first()).toBeVisible()
      expect(await findBarriers(page)).toEqual([])
    })

    test('nor has an open sheet, dialog or menu', async ({ page, sandbox }) => {
      test.slow()
      const dialog = page.getByRole('dialog')
      for (const [title, names] of Object.entries(dialogs)) {
        const section = await openKit(page, sandbox.url, title)
        for (const name of names) {
          await openerOf(section, name).click()
          await expect(dialog).toBeInViewport({ ratio: 0.99 })
          // A soft check lets the loop go on, so one run names all the dialogs with barriers.
          expect.soft(await findBarriers(page), name).toEqual([])
          await expect(page.getByLabel(/bottom sheet/i)).toHaveCount(0)
          // The section is not loaded again between names, so each dialog must be gone before the
          // next opener is clicked.
          await page.keyboard.press('Escape')
          await expect(dialog, name).toHaveCount(0)
        }
      }
    })
  })
}

test('a word too long for its button shrinks, and grows again with the room', async ({ page, sandbox }) => {
  await page.setViewportSize({ width: 320, height: 800 })
  const label = (await openKit(page, sandbox.url, 'Buttons')).getByText('Réinitialisations')
  // Matches a size with a fraction from 10 to below 14, such as 12.6px; the full size of 14px does
  // not match.
  await expect(label).toHaveCSS('font-size', /^1[0-3]\b/)
  expect(await label.evaluate((text) => text.scrollWidth - text.clientWidth)).toBe(0)
  await page.setViewportSize({ width: 500, height: 800 })
  await expect(label).toHaveCSS('font-size', '14px')
  // By less than a pixel, which the browser's whole numbers don't show.
  await label.evaluate((text) => {
    // A range measures the word in fractions of a pixel. The box is made 0.05 narrower than that,
    // a lack that scrollWidth and clientWidth, being rounded, would hide.
    const word = document.createRange()
    word.selectNodeContents(text)
    text.style.width = `${word.getBoundingClientRect().width - 0.05}px`
  })
  await expect(label).toHaveCSS('font-size', /^13\b/)
})

test('only a pad that was drawn on reports a signature', async ({ page, sandbox }) => {
  const section = await openKit(page, sandbox.url, 'Signature')
  const press = (name: string) => section.getByRole('button', { name }).click()
  const sign = () => section.getByRole('img', { name: 'signature' }).click()
  // Of three readings only the second finds a drawing: the first comes before the pad is touched,
  // the third after Clear. So one report is expected.
  await press('Read')
  await sign()
  await press('Read')
  await press('Clear')
  await press('Read')
  await expect(section.getByText('Signatures reported: 1')).toBeVisible()
})
