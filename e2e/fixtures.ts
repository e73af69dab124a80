import { randomUUID } from 'node:crypto'
import { test as base, expect, type Locator, type Page } from '@playwright/test'
import type { StockVariant } from '../sandbox/data'
import { sgtin96, tidOf } from '../sandbox/seed/codes'
import { startSandbox } from '../sandbox/server'
import { type RecordedRequest, toPathPattern } from '../sandbox/steering'

type Sandbox = Awaited<ReturnType<typeof startSandbox>>
type SentRequest = RecordedRequest & { body: any }

export const accounts = {
  ana: { company: 'Pellumo', email: 'ana@pellumo.example', password: 'stock2026' },
  ben: { company: 'Pellumo', email: 'ben@pellumo.example', password: 'stock2026' },
  vera: { company: 'Vestiko', email: 'vera@vestiko.example', password: 'stock2026' },
}

/** One sandbox a worker, back to its fresh start before each test, so that tests never see each other's stock. */
export const test = base.extend<{ sandbox: SandboxClient; app: Page }, { server: Sandbox }>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: the test runner reads the fixtures' names from the pattern
    async ({}, use) => {
      const server = await startSandbox({ port: 0, localPorts: false, appFolder: process.env.APP_FOLDER ?? 'dist/web' })
      await use(server)
      await server.close()
    },
    { scope: 'worker' },
  ],
  sandbox: async ({ server }, use) => {
    const client = new SandboxClient(server.url)
    await client.send('POST', 'reset')
    await use(client)
  },
  page: async ({ page }, use) => {
    await page.addInitScript(noteClicks)
    takeTimeToLook(page)
    await use(page)
  },
  /** The app, signed in as Ana and at Home. */
  app: async ({ page, sandbox }, use) => {
    await openApp(page, sandbox)
    await use(page)
  },
})

const LOOK_MS = 550 // a little more than the app asks for

function noteClicks() {
  const note = ({ detail, clientX: x, clientY: y }: MouseEvent) => {
    if (detail) (window as any).lastClick = { x, y, time: Date.now() }
  }
  addEventListener('click', note, true)
}

/**
 * The app takes the second of two quick clicks in one place for a slip, unless it presses the same button again. Every
 * click of a journey is meant, so it waits where the last one fell on the same spot.
 */
function takeTimeToLook(page: Page) {
  const locators: Locator & { clickAtOnce?: Locator['click'] } = Object.getPrototypeOf(page.locator('body'))
  if (locators.clickAtOnce) return
  const clickAtOnce = locators.click
  locators.clickAtOnce = clickAtOnce
  locators.click = async function (this: Locator, options) {
    // Most clicks come late enough wherever they fall.
    const isSoon = await this.evaluate(
      (_element, lookMs) => Date.now() < (window as any).lastClick?.time + lookMs,
      LOOK_MS,
      { timeout: options?.timeout },
    )
    if (isSoon) {
      await clickAtOnce.call(this, { ...options, trial: true }) // it is there by then, and stands still
      await this.evaluate((element, lookMs) => {
        const last = (window as any).lastClick
        if (!last) return // the page has gone on
        const { left, right, top, bottom } = element.getBoundingClientRect()
        const reach = 32
        const isNear =
          last.x > left - reach && last.x < right + reach && last.y > top - reach && last.y < bottom + reach
        if (isNear) return new Promise((resolve) => setTimeout(resolve, last.time + lookMs - Date.now()))
      }, LOOK_MS)
    }
    await clickAtOnce.call(this, options)
  }
}

export class SandboxClient {
  constructor(readonly url: string) {}

  async send(method: string, path: string, body?: unknown) {
    const reply = await fetch(`${this.url}/sandbox/${path}`, {
      method,
      headers: { 'content-type': 'application/json' },
      body: body === undefined ? undefined : JSON.stringify(body),
    })
    if (!reply.ok) throw new Error(`${method} /sandbox/${path}: ${reply.status} ${await reply.text()}`)
    return reply.headers.get('content-type')?.includes('json') ? reply.json() : undefined
  }

  /** The requests received for a path, which may hold `*`. */
  async requests(path: string): Promise<SentRequest[]> {
    const pattern = toPathPattern(path)
    const all: SentRequest[] = await this.send('GET', 'requests')
    return all.filter((request) => pattern.test(request.path))
  }

  /** What those requests carried. */
  async bodies(path: string) {
    return (await this.requests(path)).map(({ body }) => body)
  }

  answer(reply: Record<string, unknown>) {
    return this.send('POST', 'replies', reply)
  }

  data() {
    return this.send('GET', 'data')
  }

  patch(data: Record<string, unknown>) {
    return this.send('PATCH', 'data', data)
  }

  /** Changes some settings of one of the tenant's processes. The app reads them at its start and at sign-in. */
  async setProcess(name: string, settings: object) {
    const { application } = await this.data()
    const processes = application.processes.map((one: { name: string }) =>
      one.name === name ? { ...one, ...settings } : one,
    )
    await this.patch({ application: { processes } })
  }
}

export async function signIn(page: Page, { company, email, password } = accounts.ana) {
  await page.getByLabel('Email address*').fill(email)
  await page.getByLabel('Password*').fill(password)
  await page.getByLabel('Company Name*').fill(company)
  await page.getByRole('button', { name: 'Sign in to Pellumo' }).click()
  await shown(page, 'home-menu').waitFor() // with an action's patience: on a busy machine this takes several seconds
}

export async function signOut(page: Page) {
  await shown(page, 'home-menu').click()
  await press(page, 'Logout')
  await expect(page.getByLabel('Email address*')).toBeVisible()
}

/** In place of the `app` fixture, for a journey that changes the tenant first or needs another account. */
export async function openApp(page: Page, sandbox: SandboxClient, account = accounts.ana) {
  await page.goto(`${sandbox.url}/app/`)
  await signIn(page, account)
}

/** The printers come within reach before the sign-in, at which the app looks for them. */
export async function openAppWithPrinters(page: Page, sandbox: SandboxClient, printers: object[]) {
  await page.goto(`${sandbox.url}/app/`)
  await expect(page.getByLabel('Email address*')).toBeVisible()
  await bench(page, 'setPrinters', printers)
  await signIn(page)
}

export const expectHome = (page: Page) => expect(shown(page, 'home-menu')).toBeVisible()

export const expectHeading = (page: Page, name: string) =>
  expect(page.getByRole('heading', { name, exact: true }).filter({ visible: true })).toBeVisible()

/** The element with a test id on the screen in front; the screens beneath it stay in the page. */
export const shown = (page: Page, testId: string) => page.getByTestId(testId).filter({ visible: true })

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true })

export const press = (page: Page, name: string | RegExp) => button(page, name).click()

export const text = (page: Page, words: string | RegExp) => page.getByText(words).filter({ visible: true })

export const exactText = (page: Page, words: string) => page.getByText(words, { exact: true }).filter({ visible: true })

export const field = (page: Page, name: string) =>
  page.getByRole('textbox', { name, exact: true }).filter({ visible: true })

/** By the menu button of the screen in front. */
export const openDrawer = (page: Page) => page.locator('[data-testid$="-menu"]').filter({ visible: true }).click()

/** Opens the manual entry by this button, and enters a code there. */
export async function typeCode(page: Page, opener: string, code: string) {
  await press(page, opener)
  const input = page.getByRole('textbox').filter({ visible: true })
  await input.fill(code)
  await input.press('Enter')
}

/** Draws a stroke on the signature pad. */
export async function sign(page: Page) {
  const pad = page.getByRole('img', { name: 'signature' }).filter({ visible: true })
  await pad.hover({ position: { x: 40, y: 60 } })
  const { x, y } = (await pad.boundingBox())!
  await page.mouse.down()
  await page.mouse.move(x + 200, y + 120, { steps: 4 })
  await page.mouse.up()
}

/** In the open photo dialog, takes a picture from this source. */
export async function pickPhoto(page: Page, source = 'Choose from the gallery') {
  const chooser = page.waitForEvent('filechooser')
  await text(page, source).click()
  await (await chooser).setFiles('sandbox/seed/pictures/DRS-10.png')
}

/** Drags a row to the left, which uncovers its actions. */
export async function swipeAside(row: Locator) {
  const { mouse } = row.page()
  await row.hover()
  const { x, y, width } = (await row.boundingBox())!
  await mouse.move(x + width - 30, y + 20)
  await mouse.down()
  await mouse.move(x + 60, y + 20, { steps: 8 })
  await mouse.up()
}

/** Picks an option of a dropdown. */
export async function choose(page: Page, list: string, option: string) {
  await page.getByRole('combobox', { name: list }).click()
  await page.getByRole('option', { name: option }).click()
}

/** Waits for the alert that holds these words, and presses one of its buttons. */
export const answer = (page: Page, words: string, choice = 'OK') =>
  page.getByRole('alertdialog').filter({ hasText: words }).getByRole('button', { name: choice }).click()

/** Closes the alert with this title, which must hold these words. */
export async function closeAlert(page: Page, title: string, words: string) {
  const alert = page.getByRole('alertdialog', { name: title })
  await expect(alert).toContainText(words)
  await alert.getByRole('button', { name: 'OK', exact: true }).click()
}

/** Calls a member of the device bench, as in `bench(page, 'scan', 'BOX-1')`. */
export const bench = (page: Page, member: string, ...args: unknown[]) =>
  page.evaluate(([name, values]) => (window as any).deviceBench[name as string](...(values as unknown[])), [
    member,
    args,
  ] as const)

/** Scans in one go, before any look-up has answered: a code scanned again after that would count a whole pack. */
export const scan = (page: Page, ...codes: string[]) =>
  page.evaluate((all) => {
    for (const code of all) (window as any).deviceBench.scan(code)
  }, codes)

/** Scans one code after the other, with time for the app in between. */
export async function scanInTurn(page: Page, ...codes: string[]) {
  for (const code of codes) await bench(page, 'scan', code)
}

/** Waits for the screen that asks for an item or a location, and scans it there. */
export async function scanAtHub(page: Page, code: string) {
  await expect(shown(page, 'scan-manual')).toBeVisible()
  await bench(page, 'scan', code)
}

/** Holds a code before the camera until that is ready and has read it. */
export const showToCamera = (page: Page, code: string) => expect.poll(() => bench(page, 'cameraScan', code)).toBe(true)

/** Opens the camera by its button, and shows it a code. */
export async function film(page: Page, code: string) {
  await page.context().grantPermissions(['camera'])
  await press(page, /camera/i)
  await showToCamera(page, code)
}

/** The tag on one unit of a product, as `readTags` of the bench takes it. */
export const rfidTag = (gtin: string, serial: number) => ({ data: sgtin96(gtin, serial), tid: tidOf(serial) })

/** The next request to this address is carried out, and its reply never arrives. */
export const loseReply = (page: Page, address: Parameters<Page['route']>[0]) =>
  page.route(address, (route) => route.fetch().then(() => route.abort()), { times: 1 })

/** Requests to this address wait until the function given back is called. */
export async function hold(page: Page, address: string | RegExp) {
  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await page.route(address, (route) => released.then(() => route.continue()))
  return release
}

/** What a component around Home's menu button was given under this name; `member` tells it from others so named. */
const givenTo = (page: Page, prop: string, member: string) =>
  page.getByTestId('home-menu').evaluateHandle(
    (element, [name, known]) => {
      const fiberKey = Object.keys(element).find((key) => key.startsWith('__reactFiber$'))!
      let fiber = (element as any)[fiberKey]
      while (!fiber.memoizedProps?.[name]?.[known]) fiber = fiber.return
      return fiber.memoizedProps[name]
    },
    [prop, member] as const,
  )

/** The navigation that the screens of the home stack are given. */
const homeNavigation = (page: Page) => givenTo(page, 'navigation', 'navigate')

/** The app's state store. */
export const storeOf = (page: Page) => givenTo(page, 'store', 'dispatch')

/** Hands work to the sync queue as the processes do. For measurements, and for more than a journey can book by hand. */
export async function queueWork(page: Page, processName: string, dataToSend: object, times = 1) {
  const tasks = Array.from({ length: times }, () => ({
    payload: { processName, dataToSend, id: randomUUID(), timestamp: Date.now() },
  }))
  await (await storeOf(page)).evaluate((appStore, all) => {
    for (const task of all) appStore.dispatch({ type: 'backgroundSync/addBackgroundTask', ...task })
  }, tasks)
}

/** Opens a screen by its route from Home. Only for what no tile and no other screen leads to. */
export async function openScreen(page: Page, route: string, params: object) {
  // The tiles come with the tenant's configuration, which every screen counts on.
  await expect(page.getByRole('button', { name: 'Search', exact: true })).toBeVisible()
  const home = await homeNavigation(page)
  await home.evaluate((navigation, [name, values]) => navigation.navigate(name, values), [route, params] as const)
}

/** The screen in front, with what it was given. */
export const currentRoute = async (page: Page): Promise<{ name: string; params?: Record<string, unknown> }> =>
  (await homeNavigation(page)).evaluate((navigation) => {
    const { routes, index } = navigation.getState()
    return JSON.parse(JSON.stringify(routes[index]))
  })

/** Opens a batch process from the menu and scans the place that it asks for. */
export async function startProcess(page: Page, process: string, location: string) {
  await page.getByRole('button', { name: process, exact: true }).click()
  await scanAtHub(page, location)
  await expect(shown(page, 'batch-scan-location')).toContainText(location)
}

/** What lies of an item where: the active stock of the sandbox. */
export async function stockOf(sandbox: SandboxClient, tag: string, place?: string): Promise<StockVariant[]> {
  const { variants } = await sandbox.data()
  return variants.filter(
    ({ inventoryId, variantStatus, locationName }: StockVariant) =>
      inventoryId === `item-${tag.toLowerCase()}` && variantStatus === 'ACTIVE' && (!place || locationName === place),
  )
}
export const quantityOf = async (...where: Parameters<typeof stockOf>) =>
  (await stockOf(...where)).reduce((sum, { quantity }) => sum + quantity, 0)

/** Connects the reader from its own screen; the app stays there. */
export async function connectReader(page: Page) {
  await page.getByRole('button', { name: 'Connect, Pellumo R1' }).click()
  await expect(page.getByText('RFID Connected')).toBeVisible()
}

/** From Home by way of the drawer, and back. */
export async function connectReaderFromHome(page: Page) {
  await shown(page, 'home-menu').click()
  await press(page, /^RFID Devices/)
  await connectReader(page)
  await bench(page, 'back')
}

export { expect }
