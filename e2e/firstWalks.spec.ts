// Takes the walks of the bench page as a newcomer does: by that page's buttons, and the app in its frame.
import type { Frame, Page } from '@playwright/test'
import { changesBetween, factsOf } from '../sandbox/changes'
import { accountsToUse } from '../sandbox/seed'
import { walksByGroup } from '../sandbox/walks'
import { type Step, titleOf, type Walk } from '../sandbox/walks/walk'
import { expect as expectSoon, quantityOf, type SandboxClient, test } from './fixtures'

test.use({ viewport: { width: 1366, height: 768 }, permissions: ['camera'] })

const expect = expectSoon.configure({ timeout: 15_000 })
/**
 * Made while the file loads, because the tests below are generated from it. The groups are
 * flattened in order, so walks[0] is the first walk of the first group.
 */
const walks = Object.values(walksByGroup(Date.now())).flat()

const visible = { visible: true }
const benchButton = (page: Page, name: string) => page.getByRole('button', { name, exact: true })
/**
 * Frame 0 is the page itself and frame 1 the app inside it, so the app's frame must be attached
 * before this is called.
 */
const appOf = (page: Page) => page.frames()[1]!
const expectMenu = (app: Frame) => expect(app.getByTestId('home-menu').filter(visible)).toBeVisible()

/**
 * Takes the first account of the company. The page's own message is not enough: the app in the
 * frame is ready only when its menu shows a tile.
 */
async function signIn(page: Page, company = 'Pellumo') {
  await benchButton(page, `Sign in as ${accountsToUse.find((account) => account.company === company)!.name}`).click()
  await expect(page.getByText('Signed in as')).toBeVisible()
  await expect(appOf(page).getByText('Blind count')).toBeVisible()
}

/**
 * A walk without a company passes undefined, and signIn then falls back on its default.
 */
async function openBench(page: Page, sandbox: SandboxClient, company?: string) {
  await page.goto(sandbox.url)
  await signIn(page, company)
  return appOf(page)
}

/** What bears these words, or has them as its name; of several the one on top. */
const control = (app: Frame, words: string) =>
  app
    .getByText(words, { exact: true })
    .or(app.getByLabel(words, { exact: true }))
    .filter(visible)
    .last()

async function sign(page: Page) {
  const pad = appOf(page).locator('canvas').filter(visible)
  // Hovering brings the pad into view and puts the pointer at its start, so the box has to be
  // measured after it.
  await pad.hover({ position: { x: 40, y: 40 } })
  const { x, y, width } = (await pad.boundingBox())!
  await page.mouse.down()
  // Moves in four steps, so that the pad receives a stroke with points in between and not a single
  // jump. The box is measured from the page's corner, even inside a frame, which is what
  // page.mouse expects.
  await page.mouse.move(x + width / 2, y + 70, { steps: 4 })
  await page.mouse.up()
}

async function addPhoto(page: Page) {
  await control(appOf(page), 'add photo').click()
  // Listens before the press and awaits after it; the chooser could otherwise open unnoticed.
  const chooser = page.waitForEvent('filechooser')
  await control(appOf(page), 'Choose from the gallery').click()
  await (await chooser).setFiles('sandbox/seed/pictures/BAG.png')
  await expect(control(appOf(page), 'Choose from the gallery')).toBeHidden()
}

/**
 * The kind of a step is told by the key it has. Pressing, writing, signing and adding a photo
 * happen in the app; whatever is left is done by the button in the step's own row on the bench
 * page. The position counts from 0 and must be the step's place in the list of the chosen walk.
 */
async function takeStep(page: Page, step: Step, position: number) {
  const app = appOf(page)
  const row = page.getByRole('list', { name: 'Steps' }).getByRole('listitem').nth(position)
  if ('press' in step) for (const words of step.press) await control(app, words).click()
  else if ('write' in step) await app.getByRole('textbox', { name: step.into }).filter(visible).fill(step.write)
  else if ('sign' in step) await sign(page)
  else if ('addPhoto' in step) await addPhoto(page)
  else {
    await row.getByRole('button').click()
    // A plain string must equal the whole class attribute, so a row with any other class beside
    // "done" does not pass.
    await expect(row).toHaveClass('done')
  }
  if (step.shows) await expect(app.getByText(step.shows).filter(visible).first()).toBeVisible()
}

/**
 * Expects a signed-in user of the walk's company. The facts are read before the first step, and
 * only differences from them count, so earlier bookings do no harm.
 */
async function takeWalk(page: Page, sandbox: SandboxClient, walk: Walk) {
  const before = factsOf(await sandbox.data())
  await benchButton(page, titleOf(walk)).click()
  for (const [i, step] of walk.steps.entries()) await test.step(`step ${i + 1}`, () => takeStep(page, step, i))
  await expectMenu(appOf(page))

  const booked = async () =>
    Object.fromEntries(changesBetween(before, factsOf(await sandbox.data())).map(({ subject, now }) => [subject, now]))
  // Polled, because work can reach the service after the menu is back. The comparison is exact: a
  // change that the walk does not announce fails as much as a missing one.
  await expect.poll(booked).toEqual(walk.books)
  const told = page.getByRole('list', { name: 'Booked by this walk' })
  // The page must tell the same figures, in the order in which the walk lists them.
  await expect(told.locator('b')).toHaveText(Object.values(walk.books).map(String))
}

/** The offline walk, short of going online again. */
async function bookOffline(page: Page) {
  const walk = walks.find(({ steps }) => steps.some((step) => 'online' in step))!
  await benchButton(page, titleOf(walk)).click()
  // Stops before the last step, which goes online, and so leaves the work unsent in the queue.
  for (const [i, step] of walk.steps.slice(0, -1).entries()) await takeStep(page, step, i)
  await expectMenu(appOf(page))
}

// One test for each walk. Playwright refuses two tests of the same title in a file, so the titles
// of the walks must differ.
for (const walk of walks) {
  test(`the walk "${titleOf(walk)}" succeeds at the first try`, async ({ page, sandbox }) => {
    await openBench(page, sandbox, walk.company)
    await takeWalk(page, sandbox, walk)
  })
}

test('every tile of both companies has a walk, and opens it when it is pressed', async ({ page, sandbox }) => {
  const app = await openBench(page, sandbox, 'Vestiko')
  const { application, flows } = await sandbox.data()
  const tiles = await app.getByRole('button').filter(visible).allInnerTexts()
  // Strips characters of the private use area, where icon fonts keep their glyphs, and drops
  // buttons that have no other text.
  const labels = tiles.map((words) => words.replace(/\p{Co}/gu, '').trim()).filter(Boolean)
  // The laundry's menu has all that the first company's has.
  expect(labels.length).toBeGreaterThan(application.processes.length + flows.length)
  // Compared as sets, this fails for a tile without a walk and for a walk without a tile, but not
  // for repeats or another order.
  expect(new Set(labels)).toEqual(new Set(walks.map(({ tile }) => tile)))

  await expect(page.getByText("This walk is Ana's")).toBeVisible()
  await control(app, 'Goods In').click()
  await expect(page.getByRole('heading', { name: 'Guided Goods In' })).toBeVisible()
  await expect(page.getByText('This walk is')).toBeHidden()
})

test('offline, no request gets out and work waits, through a restart too; back online it is booked once', async ({
  page,
  sandbox,
}) => {
  const app = await openBench(page, sandbox)
  const offline = benchButton(page, 'Offline')
  await bookOffline(page)
  await expect(offline).toHaveAttribute('aria-pressed', 'true')

  // Empties the log after the sign-in and the booking, so that any entry found later got out while
  // offline.
  await sandbox.send('DELETE', 'requests')
  // Has to fail as a broken network does. An error status would still be an answer and would not
  // reject.
  await expect(app.evaluate(() => fetch('/user/user/me'))).rejects.toThrow('Failed to fetch')
  // Resolves when the socket closes. One that stayed open would leave the test hanging until its
  // time is up.
  await app.evaluate(() => new Promise((end) => new WebSocket(`ws://${location.host}`).addEventListener('close', end)))
  // The wait starts together with the click, so a quick navigation cannot be missed.
  await Promise.all([page.waitForEvent('framenavigated'), benchButton(page, 'Restart').click()])
  await expect(app.getByRole('button', { name: 'Inventory' })).toBeDisabled()
  await expect(app.getByRole('img', { name: 'offline' })).toBeVisible()
  await expect(page.getByText('nothing booked yet')).toBeVisible()
  expect(await sandbox.requests('*')).toEqual([])

  // The same button goes back online, and the waiting carton takes the stock from 260 to 261.
  await offline.click()
  await expect(page.getByText('260 → 261')).toBeVisible()
  await expect(app.getByRole('button', { name: 'Inventory' })).toBeEnabled()
  // Booked twice, it would be 262.
  expect(await quantityOf(sandbox, 'CARTON-M')).toBe(261)
})

test('a code that is pressed at the wrong moment stays out of the app, and the page says what comes first', async ({
  page,
  sandbox,
}) => {
  const app = await openBench(page, sandbox)
  // Presses a bench button and expects the refusal among the steps, where the page puts its
  // answer.
  const press = async (name: string, answer: string) => {
    await benchButton(page, name).click()
    await expect(page.getByRole('list', { name: 'Steps' })).toContainText(answer)
  }
  await press('Scan B-02-01', 'Tap Goods In in the app first.')
  await control(app, 'Goods In').click()
  await press('Scan BOLT-M8', 'Step 2 comes first.')
  // The second click of the pair comes too late: a place is taken once only. Goods may be
  // repeated, as the two scans below show with one item and quantity 2.
  await benchButton(page, 'Scan B-02-01').dblclick()
  await expect(page.getByText('This place has been scanned.')).toBeVisible()
  await benchButton(page, 'Scan BOLT-M8').click()
  await benchButton(page, 'Scan BOLT-M8').click()
  await expect(app.getByText('Items: 1 • Qty: 2')).toBeVisible()
  await control(app, 'Clear').click()

  await benchButton(page, 'Goods out').click()
  // Another walk has been chosen on the page, but the app has not moved, so the code is held back
  // until Goods In is left.
  await press('Scan B-02-01', 'The app is still in Goods In.')
  await benchButton(page, 'Leave it').click()
  await control(app, 'Exit').click()
  await expectMenu(app)
  await page.reload()
  // The chosen walk survives a reload.
  await expect(page.getByRole('heading', { name: 'Goods out' })).toBeVisible()
})

test('"Start afresh" forgets unsent work too, and a sandbox that forgot the session lets one in again', async ({
  page,
  sandbox,
}) => {
  await openBench(page, sandbox)
  await bookOffline(page)
  await benchButton(page, 'Start afresh').click()
  await signIn(page)
  // If the carton were still queued, it would go out after this sign-in, and both the exact
  // comparison in the walk and the 260 below would fail.
  await takeWalk(page, sandbox, walks[0]!)
  expect(await quantityOf(sandbox, 'CARTON-M')).toBe(260)

  // Resets the service behind the page's back. The page has to notice that the session is gone and
  // offer the sign-in again.
  await sandbox.send('POST', 'reset')
  await signIn(page)
})

test('a walk that is taken again says so to its end, and an offline browser is no stopped sandbox', async ({
  page,
  sandbox,
}) => {
  await openBench(page, sandbox)
  const walk = walks[0]!
  const hint = page.getByText('Booked before.')
  await takeWalk(page, sandbox, walk)
  await expect(hint).toBeHidden()
  // The walk is still chosen, so its steps are taken directly, and the hint is checked after each
  // one to see that it does not vanish on the way.
  for (const [i, step] of walk.steps.entries()) {
    await takeStep(page, step, i)
    await expect(hint).toBeVisible()
  }
  await expect(page.getByText('1400 → 1402')).toBeVisible()
  await expect(hint).toBeVisible()

  // Only the browser loses its connection here; the sandbox goes on running. Two failed requests
  // are awaited so that the message had its chance to appear before it is found hidden.
  await page.context().setOffline(true)
  // The page has dealt with one failure when it asks again.
  for (let i = 0; i < 2; i++) await page.waitForEvent('requestfailed', (one) => one.url().endsWith('now.json'))
  await expect(page.getByText('The sandbox has stopped')).toBeHidden()
})

test('by hand: a held trigger reads, and a code that no screen takes is told of', async ({ page, sandbox }) => {
  const app = await openBench(page, sandbox)
  await page.getByText('Hardware by hand').click()
  await benchButton(page, 'Scan').click()
  await expect(page.getByText('The screen in front takes no scans.')).toBeVisible()

  for (const words of ['menu', 'RFID Devices', 'Connect']) await control(app, words).click()
  // The button works as a switch: the first press holds the trigger and the second lets it go.
  for (const state of ['reading', 'idle']) {
    await benchButton(page, 'Hold the trigger').click()
    await expect(page.getByText(`Pellumo R1 is connected: ${state}`)).toBeVisible()
  }
})
