/*
 * Measures a stock check of 20,000 expected units down to the calls that reach its database
 * worker. A tap put into the page records those calls, so the app's time can be set against the
 * same statements sent again without the app. The test first times scans with 200 units, then
 * loads the large stock, times scans again, and stores and counts the job in several rounds. It
 * ends by checking the totals on screen and the serial numbers that reach the server, so that
 * speed is not won by losing reads.
 */
import { chromium, type Page } from '@playwright/test'
import { bench, connectReader, expect, openApp, rfidTag, type SandboxClient, shown, test } from '../e2e/fixtures'
import { dayFrom, gtin } from '../sandbox/seed/codes'
import { longestTask, median, report } from './measure'

const UNITS_PER_ITEM = 10
/**
 * Ten units in a row share a product: units 0 to 9 have the first code, 10 to 19 the second.
 */
const codeOf = (unit: number) => gtin(10_000 + Math.floor(unit / UNITS_PER_ITEM))
/**
 * 01 and 21 are the GS1 identifiers for the product and the serial number. Unit 100 is product 10
 * with serial 101, and tagOf gives the same unit the same serial.
 */
const barcodeOf = (unit: number) => `01${codeOf(unit)}21${unit + 1}`
const tagOf = (unit: number) => rfidTag(codeOf(unit), unit + 1)

interface Message {
  id: number
  type: string
  data: { source?: string; nativeStatementId?: number }
}

/** What the page has asked of the database's worker since `take` was last called, and when. */
interface Tap {
  take(): { messages: Message[]; startedAt: number; endedAt: number }
  isIdle(): boolean
  /** The milliseconds of the next transaction's statements, without the wait for the disk that would drown them. */
  timeNextStatements(): Promise<number>
  /** The transactions that store or match: what the screen reads, and whatever else it does, is the app's own cost. */
  keepWriting(messages: Message[]): Message[]
  /** Sends the messages again, one after the other, with no app in between. Gives the milliseconds. */
  runBare(messages: Message[]): Promise<number>
}
/**
 * The first list in `kept` holds the messages of storing the job, the second those of counting.
 */
type Tapped = { tap: Tap; kept: Message[][]; deviceBench: { scan(code: string): void; readTags(tags: object[]): void } }

/**
 * Runs in the page as an init script, before the app's own scripts, so that the app's first
 * message already passes through it. It is sent there as text and cannot use anything from this
 * module except types.
 */
function tapDatabase() {
  const post = Worker.prototype.postMessage
  // Requests without a reply yet, by message id. An empty map means that the worker owes nothing.
  const onReply = new Map<number, (error?: unknown) => void>()
  let worker: Worker
  let log = { messages: [] as Message[], startedAt: 0, endedAt: 0 }
  let lastReplyAt = 0
  let beganAt = 0
  let onCommit = (_ms: number) => {}
  // A statement's text comes with the message that prepares it, and later messages may carry only
  // its id. Noting the id here lets keepWriting recognise those too.
  const writingStatements = new Set<number | undefined>()
  let bareId = -1
  Worker.prototype.postMessage = function (this: Worker, message: Message) {
    // The first worker to get a message is taken as the database's, and only its replies are
    // heard. The tap relies on there being no other, whose messages would wait in onReply and keep
    // isIdle false.
    if (!worker) {
      worker = this
      worker.addEventListener('message', ({ data }) => {
        onReply.get(data.id)?.(data.error)
        onReply.delete(data.id)
      })
    }
    log.startedAt ||= performance.now()
    log.messages.push(message)
    onReply.set(message.id, () => {
      // Writes into whichever log is current when the reply comes. Logs are therefore best taken
      // when idle, or a late reply sets the end time of the next one.
      lastReplyAt = log.endedAt = performance.now()
    })
    const { source = '', nativeStatementId } = message.data
    if (source === 'BEGIN') beganAt = performance.now()
    // Called before COMMIT is passed on, which keeps the commit's own wait for the disk out of the
    // time.
    if (source === 'COMMIT') onCommit(performance.now() - beganAt)
    if (/^(INSERT INTO|UPDATE) variant_items/.test(source)) writingStatements.add(nativeStatementId)
    post.call(this, message)
  }
  ;(window as unknown as Tapped).tap = {
    take() {
      const taken = log
      log = { messages: [], startedAt: 0, endedAt: 0 }
      return taken
    },
    // The 300 ms without a reply bridge the short gaps in which the app prepares its next call.
    isIdle: () => !onReply.size && performance.now() - lastReplyAt > 300,
    keepWriting(messages) {
      // BEGIN opens a new group and COMMIT closes it, so what lies between transactions gets a
      // group of its own. A read, BEGIN, an insert, COMMIT and another read become three groups,
      // of which only the middle one is kept.
      const transactions: Message[][] = [[]]
      for (const message of messages) {
        if (message.data.source === 'BEGIN') transactions.push([])
        transactions.at(-1)!.push(message)
        if (message.data.source === 'COMMIT') transactions.push([])
      }
      return transactions
        .filter((one) =>
          one.some(({ data }) => data.nativeStatementId && writingStatements.has(data.nativeStatementId)),
        )
        .flat()
    },
    timeNextStatements: () =>
      new Promise((done) => {
        onCommit = done
      }),
    async runBare(messages) {
      const start = performance.now()
      for (const message of messages) {
        // Waits for each reply before sending the next message, and stops at the first error the
        // worker reports.
        await new Promise<void>((done, fail) => {
          // A fresh negative id replaces the recorded one, so that the reply finds this handler.
          onReply.set(--bareId, (error) => (error ? fail(error) : done()))
          // Uses the original postMessage, so the repeated messages do not enter the log.
          post.call(worker, { ...message, id: bareId })
        })
      }
      return performance.now() - start
    },
  }
}

const whenIdle = (page: Page) =>
  page.waitForFunction(() => (window as unknown as Tapped).tap.isIdle(), null, { polling: 200, timeout: 120_000 })

/**
 * `units` has to be a multiple of 10: 20,000 units make 2,000 items. The first unit of each item
 * gets the nearer expiry date, which gives the 2,000 critical units checked at the end.
 */
async function stock(sandbox: SandboxClient, units: number) {
  const items = Array.from({ length: units / UNITS_PER_ITEM }, (_, n) => ({
    _id: `item-${n}`,
    tag: codeOf(n * UNITS_PER_ITEM),
    name: `Garment ${n}`,
    sku: `G-${n}`,
  }))
  const variants = Array.from({ length: units }, (_, unit) => ({
    _id: `variant-${unit}`,
    inventoryId: `item-${Math.floor(unit / UNITS_PER_ITEM)}`,
    locationName: 'COLD-01',
    variantStatus: 'ACTIVE',
    quantity: 1,
    serialNumber: String(unit + 1),
    epc: tagOf(unit).data,
    expirationDate: dayFrom(Date.now(), unit % 10 ? 400 : 10),
  }))
  await sandbox.patch({ items, variants })
}

const tabTexts = (page: Page) => page.getByRole('tab').filter({ visible: true })

/** "Clear" loads the location again. */
async function reload(page: Page) {
  await shown(page, 'stockcheck-clear').click()
  await page.getByRole('button', { name: 'Clear', exact: true }).last().click()
  // The empty state is awaited first. Otherwise the rows from before the click could satisfy the
  // next check.
  await expect(tabTexts(page).first()).toHaveText('Incomplete0')
  await expect(shown(page, `stockcheck-incomplete-${codeOf(0)}`)).toBeVisible({ timeout: 60_000 })
  await whenIdle(page)
}

/** Milliseconds that matching one scan takes, and from the scan until the screen shows it. */
async function measureScans(page: Page, firstUnit: number) {
  let unit = firstUnit
  const untilShown: number[] = []
  const matching = await median(async () => {
    await whenIdle(page)
    const { matched, drawn } = await page.evaluate(async (code) => {
      const { tap, deviceBench } = window as unknown as Tapped
      const badge = document.querySelector('[data-testid=stockcheck-tab-complete]')!
      const before = badge.textContent
      const start = performance.now()
      // The promise must be set up before the scan, or a quick COMMIT could pass unnoticed.
      const statements = tap.timeNextStatements()
      deviceBench.scan(code)
      const matched = await statements
      while (badge.textContent === before) await new Promise(requestAnimationFrame)
      return { matched, drawn: performance.now() - start }
    }, barcodeOf(unit++))
    untilShown.push(drawn)
    return matched
  }, 21)
  // The second median measures nothing new: it takes back the 21 values noted along the way.
  return { matching, shown: await median(async () => untilShown.pop()!, 21) }
}

/** Stores the job and reads 5,000 tags, 100 every 50 ms. Gives the milliseconds of both, and keeps their statements. */
async function storeAndCount(page: Page) {
  // Drops what was logged before, so that the next take holds the storing of this job.
  await page.evaluate(() => void (window as unknown as Tapped).tap.take())
  await reload(page)
  await shown(page, 'stockcheck-action-rfid').click()
  // Every fourth unit: 0, 4, 8 and on to 19,996, a quarter of the 20,000.
  const tags = Array.from({ length: 5000 }, (_, n) => tagOf(n * 4))
  const elapsed = await page.evaluate(async (reads) => {
    const tapped = window as unknown as Tapped
    const storing = tapped.tap.take()
    const start = performance.now()
    for (let from = 0; from < reads.length; from += 100) {
      tapped.deviceBench.readTags(reads.slice(from, from + 100))
      await new Promise((later) => setTimeout(later, 50))
    }
    while (!tapped.tap.isIdle()) await new Promise((later) => setTimeout(later, 100))
    const counting = tapped.tap.take()
    // Filtered inside the page and left there, where runBare needs them.
    tapped.kept = [storing.messages, counting.messages].map(tapped.tap.keepWriting)
    return { storing: storing.endedAt - storing.startedAt, counting: counting.endedAt - start }
  }, tags)
  await shown(page, 'stockcheck-action-rfid').click()
  return elapsed
}

test('a stock-check job of 20,000 expected units', async ({ sandbox, launchOptions, viewport }) => {
  // With a profile on disk, as on a device: without one, the browser's files are many times slower.
  const context = await chromium.launchPersistentContext(test.info().outputPath('profile'), {
    ...launchOptions,
    viewport,
  })
  // Has to come before the page is opened, since init scripts apply to later navigations.
  await context.addInitScript(tapDatabase)
  const page = await context.newPage()
  await stock(sandbox, 200)
  await openApp(page, sandbox)
  await shown(page, 'home-menu').click()
  await page.getByRole('button', { name: 'RFID Devices' }).click()
  await connectReader(page)
  await page.locator('[data-testid$="-menu"]').filter({ visible: true }).click()
  for (const name of [/^Home$/, /Cold store count/, /^Cold store, week 1/])
    await page.getByRole('button', { name }).click()
  await page.getByRole('radio', { name: 'Expired' }).click()
  await shown(page, 'write-off-reason-submit').click()
  await expect(tabTexts(page).first()).toHaveText('Incomplete200')
  const small = await measureScans(page, 100)

  await stock(sandbox, 20_000)
  await reload(page)
  const large = await measureScans(page, 10_000)

  // This round serves only the longest task. Its times are dropped, because tracing runs
  // alongside.
  const longest = await longestTask(page, async () => void (await storeAndCount(page)))
  // In turns, and the best of each: the other work of the machine only ever adds.
  const rounds = []
  for (let round = 0; round < 3; round++) {
    const app = await storeAndCount(page)
    // Repeats what the round just before has kept, on the same worker and database.
    const bare = await page.evaluate(() => {
      const { tap, kept } = window as unknown as Tapped
      return tap.runBare(kept.flat())
    })
    rounds.push({ ...app, both: app.storing + app.counting, bare })
  }
  const app = rounds.reduce((best, round) => (round.both < best.both ? round : best))
  const bare = Math.min(...rounds.map((round) => round.bare))
  // Only the messages of counting, from the last round.
  const calls = await page.evaluate(() => (window as unknown as Tapped).kept[1]!.length)
  await expect(tabTexts(page)).toHaveText(['Incomplete1000+', 'Completed1000+', 'Extras0'])
  await expect(shown(page, 'stockcheck-stat-completed')).toContainText('25%')
  await expect(shown(page, 'stockcheck-stat-critical')).toContainText('2000')
  // The second item has units 10 to 19. Of these 12 and 16 were read, which leaves 8.
  await expect(shown(page, `stockcheck-incomplete-${codeOf(UNITS_PER_ITEM)}`)).toHaveText(/8$/)

  await bench(page, 'back')
  await page.getByRole('button', { name: /Save and Exit/ }).click()
  const sentSerials = async () =>
    (await sandbox.requests('flow-stock-checks/*/stock-checks/*/add')).flatMap(({ body }) =>
      body.items.map(({ product }: { product: { serialNumber: string } }) => Number(product.serialNumber)),
    )
  await expect.poll(async () => (await sentSerials()).length, { timeout: 240_000, intervals: [2000] }).toBe(5000)
  // Unit n has serial n + 1, so the serials must be 1, 5, 9 and so on, each sent exactly once
  // although the reads were repeated over several rounds.
  expect((await sentSerials()).sort((a, b) => a - b)).toEqual(Array.from({ length: 5000 }, (_, n) => n * 4 + 1))
  await context.close()

  const times = `${app.storing.toFixed(0)} + ${app.counting.toFixed(0)} ms to ${bare.toFixed(0)} ms`
  report(`storing and 5,000 reads, to the same statements bare (${times})`, app.both / bare, 1.5, ' ×')
  // A needless statement would slow both sides of that comparison alike.
  report('calls to the database for one read', calls / 5000, 9)
  const scans = `${large.matching.toFixed(1)} to ${small.matching.toFixed(1)} ms`
  report(`matching one scan, 20,000 units to 200 (${scans})`, large.matching / small.matching, 2, ' ×')
  report('longest task meanwhile', longest, 100, ' ms')
  report('from a scan to the new totals on screen', large.shown, 500, ' ms')
})
