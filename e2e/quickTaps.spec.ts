/*
 * Taps a spot twice where the first tap brings up a different button, and checks that the second
 * tap does nothing. A table describes the cases: `reach` leads the app to the button, `path` and
 * `times` tell how many requests may come of it, and `left` names what must still be on the
 * screen. The loop at the end makes a test of each case for two gaps, measures the button, hands
 * the point to `tapTwice` and then asks the sandbox what it received. The last test holds the
 * other side: quick taps on one unchanged button all count.
 */
import type { Locator, Page } from '@playwright/test'
import { gtin } from '../sandbox/seed/codes'
import {
  bench,
  button,
  exactText,
  expect,
  openApp,
  openAppWithPrinters,
  press,
  type SandboxClient,
  scan,
  scanAtHub,
  shown,
  sign,
  startProcess,
  test,
} from './fixtures'
import { expectTabs, openOrder } from './flowSteps'
import { joinStockCheck } from './stockCheckSteps'

// Where the second tap would land has been measured at this size.
test.use({ viewport: { width: 360, height: 740 } })

/**
 * `reach` has to stop before the tap under test and give back the button itself, since the loop
 * measures that element and does the tapping.
 */
interface Slip {
  name: string
  /** Goes up to the button that is tapped twice. */
  reach: (page: Page, sandbox: SandboxClient) => Promise<Locator>
  /** where on the button, as shares of its width and height; else in its middle */
  at?: [x: number, y: number]
  /** what the service must not have been asked, or only this often */
  path: string
  /**
   * Left out, it counts as 0: no request to `path` other than a GET may have been made.
   */
  times?: number
  /** what the user must still have before them */
  left?: (page: Page) => Locator
}

const gloves = gtin(101)

/**
 * The process settings go to the sandbox before the app opens. `settings` is spread last, so a
 * case can add to the two defaults or replace them.
 */
async function startGuided(page: Page, sandbox: SandboxClient, code: string, settings: object = {}) {
  await sandbox.setProcess('goods-in', { guidedPutAway: true, captureLocation: false, ...settings })
  await openApp(page, sandbox)
  await press(page, 'Goods In')
  await scanAtHub(page, code)
}

/**
 * One scan against a line of two pieces leaves the order unfinished, so the done button is
 * followed by a question that Yes answers. It stops with the signature drawn but not saved,
 * because the two cases built on it differ in how they save.
 */
async function openProof(page: Page, sandbox: SandboxClient) {
  const podSettings = { isRequired: true }
  await openOrder(page, sandbox, {
    steps: { deliver: { isLocationRequired: false, podSettings } },
    settings: { preventAutoFulfill: true },
    lines: [['NUT-M8', 2]],
  })
  await scan(page, 'NUT-M8')
  await expectTabs(page, 1, 1)
  await shown(page, 'flowscan-done').click()
  await press(page, 'Yes')
  await sign(page)
}

/**
 * Two cases share this and differ in `at` alone: the same submit button lies over Enter on its
 * right and over Clear on its left.
 */
async function openPackSheet(page: Page, sandbox: SandboxClient) {
  await sandbox.setProcess('goods-in', { enableBoxMode: true })
  await openApp(page, sandbox)
  await startProcess(page, 'Goods In', 'A-01-01')
  await shown(page, 'batch-scan-box-mode').click()
  await scan(page, gloves)
  return shown(page, 'box-mode-submit')
}

const slips: Slip[] = [
  {
    name: 'a stock check: the location, then the empty list',
    reach: async (page, sandbox) => {
      await openApp(page, sandbox)
      await press(page, 'Stock check')
      await joinStockCheck(page, 'Cold store, monthly')
      await expect(exactText(page, 'Scan Location')).toBeVisible()
      await bench(page, 'scan', 'COLD-01')
      return button(page, 'Enter')
    },
    path: 'stockcheck/check-*',
    // The empty list must still be open: a second tap that reached its Enter would act on a check
    // with nothing counted.
    left: (page) => exactText(page, '0 Items'),
  },
  {
    name: 'guided goods in: the mandatory fields, then Save',
    reach: async (page, sandbox) => {
      const { items } = await sandbox.data()
      const mandatoryFields = [{ name: 'batchNumber', mandatoryField: true }]
      // The sandbox gets the full list back with one item changed, so the other items stay as they
      // were.
      await sandbox.patch({
        items: items.map((item: { tag: string }) => (item.tag === 'NUT-M8' ? { ...item, mandatoryFields } : item)),
      })
      await startGuided(page, sandbox, 'NUT-M8')
      await page.getByLabel('Batch number').fill('LOT-1')
      return button(page, 'Enter')
    },
    path: 'product/create',
    left: (page) => button(page, 'Save'),
  },
  {
    name: 'guided goods in: the product data, then Save',
    reach: async (page, sandbox) => {
      await startGuided(page, sandbox, 'NUT-M8', { productDataPropmt: true })
      await shown(page, 'product-info-enter-data').click()
      return button(page, 'Enter')
    },
    path: 'product/create',
    left: (page) => button(page, 'Save'),
  },
  {
    name: 'guided goods in: the new item, then Save',
    reach: async (page, sandbox) => {
      await startGuided(page, sandbox, 'TORCH-1')
      await press(page, 'Yes')
      await page.getByLabel('Name *').fill('Torch')
      return button(page, 'Enter')
    },
    path: 'product/create',
    left: (page) => button(page, 'Save'),
  },
  {
    name: 'guided goods in: the pack, then Save',
    reach: async (page, sandbox) => {
      await startGuided(page, sandbox, gloves, { enableBoxMode: true })
      await shown(page, 'product-info-box-change').click()
      return shown(page, 'box-mode-submit')
    },
    path: 'product/create',
    left: (page) => button(page, 'Save'),
  },
  {
    name: 'a label not printed, then Generate Variants',
    reach: async (page, sandbox) => {
      await sandbox.patch({ application: { whichWebPrinting: 'L' } })
      await openAppWithPrinters(page, sandbox, [{ id: '172.16.4.20', name: 'Label Room', kind: 'network' }])
      await press(page, 'Inventory')
      await shown(page, 'inventory-search-input').fill('NUT-M8')
      await page.getByRole('tab', { name: 'Variants' }).click()
      await press(page, 'Create Variant')
      await press(page, 'Validate & Print')
      return button(page, 'Cancel')
    },
    path: 'product/create',
    times: 1,
    // One product/create is allowed in this case, so a tap that got through to Generate Variants
    // would show up as a second one.
    left: (page) => button(page, 'Generate Variants'),
  },
  {
    name: 'a signature, then Fulfill in its place',
    reach: async (page, sandbox) => {
      await openProof(page, sandbox)
      return button(page, 'SAVE')
    },
    path: '*/submit-pod',
    left: (page) => button(page, 'FULFILL'),
  },
  {
    name: "the customer's sheet, then Fulfill beneath",
    reach: async (page, sandbox) => {
      await openProof(page, sandbox)
      await press(page, 'SAVE')
      await shown(page, 'pod-customer-card').click()
      // The signature step has a SAVE of its own, so the search is kept to the dialog.
      return page.getByRole('dialog').getByRole('button', { name: 'SAVE' })
    },
    path: '*/submit-pod',
    left: (page) => button(page, 'FULFILL'),
  },
  {
    name: 'a pack of a list, then Enter',
    reach: openPackSheet,
    at: [0.75, 0.2],
    path: 'inventory/offlineItems',
    left: (page) => shown(page, 'batch-scan-enter'),
  },
  {
    name: 'a pack of a list, then Clear',
    reach: openPackSheet,
    at: [0.25, 0.2],
    path: 'inventory/offlineItems',
    // A tap that got through to Clear would send nothing, so the request count could not tell. The
    // row that is still there does.
    left: (page) => shown(page, `batch-scan-item-${gloves}`),
  },
  {
    name: 'the way out of a process, then the tile beneath',
    reach: async (page, sandbox) => {
      await openApp(page, sandbox)
      await startProcess(page, 'Goods In', 'A-01-01')
      await bench(page, 'back')
      return button(page, 'Exit')
    },
    path: 'inventory/offlineItems',
    left: (page) => shown(page, 'home-menu'),
  },
]

/** Taps there twice, the second time as soon as another button has come there; by its own clock it came after the gap. */
async function tapTwice(page: Page, x: number, y: number, gapMs: number) {
  // Playwright's own mouse calls take no timestamp, so the events go through the browser's
  // debugging protocol, where the time of each can be set.
  const mouse = await page.context().newCDPSession(page)
  const tap = async (timestamp: number) => {
    for (const type of ['mousePressed', 'mouseReleased'] as const)
      await mouse.send('Input.dispatchMouseEvent', { type, x, y, button: 'left', clickCount: 1, timestamp })
  }
  // The point may lie on a text or an icon, so the nearest button around it is what gets compared.
  const hit = () =>
    page.evaluateHandle(([left, top]) => document.elementFromPoint(left, top)!.closest('[role="button"], button'), [
      x,
      y,
    ] as const)
  const first = await hit()
  // Read before the first tap: the same element may stay in place and merely change its words,
  // which makes it another command all the same.
  const command = await first.evaluate((element) => element!.textContent)
  // The protocol counts in seconds, hence the division here and for the gap below.
  const now = Date.now() / 1000
  await tap(now)
  await page.waitForTimeout(gapMs)
  await page.waitForFunction(
    ([left, top, before, words]) => {
      // Nothing at the point, or something outside a button, does not end the wait.
      const next = document.elementFromPoint(left, top)?.closest('[role="button"], button')
      return !!next && (next !== before || next.textContent !== words)
    },
    [x, y, first, command] as const,
  )
  // The stamp depends on the gap and not on the real wait. With a gap of 150 ms and a new button
  // that takes 400 ms to come, the second tap is still stamped 0.15 s after the first.
  await tap(now + gapMs / 1000)
}

const BOOKING_MS = 700 // a press that counted has reached the service by then

// Eleven cases at two gaps make 22 tests, and the gap in the title keeps their names apart.
for (const gapMs of [150, 300])
  for (const { name, reach, at: [shareX, shareY] = [0.5, 0.5], path, times = 0, left } of slips)
    test(`${name}, ${gapMs} ms apart`, async ({ page, sandbox }) => {
      const first = await reach(page, sandbox)
      // Raw mouse events do not scroll, so the button has to lie wholly on the screen already.
      await expect(first).toBeInViewport({ ratio: 1 })
      // A box measured while the button still slides in would give a point that it has left by the
      // time of the tap.
      await (await first.elementHandle())!.waitForElementState('stable')
      await page.waitForTimeout(BOOKING_MS) // the taps that led here are long past
      const { x, y, width, height } = (await first.boundingBox())!
      await tapTwice(page, x + width * shareX, y + height * shareY, gapMs)
      // Without this wait the count could be taken before an unwanted request had arrived, and the
      // test would pass wrongly.
      await page.waitForTimeout(BOOKING_MS)
      if (left) await expect(left(page)).toBeVisible()
      expect((await sandbox.requests(path)).filter(({ method }) => method !== 'GET')).toHaveLength(times)
    })

test('the same button counts every tap', async ({ page, sandbox }) => {
  await startGuided(page, sandbox, 'NUT-M8')
  const quantity = shown(page, 'product-info-quantity')
  await expect(quantity).toHaveValue('200')
  // The box is measured once and the clicks follow without any check between them, as a quick
  // finger would make them. Each adds 200, so four bring 200 to 1000; a single dropped tap would
  // leave 800.
  const { x, y, width, height } = (await shown(page, 'product-info-plus').boundingBox())!
  for (let tap = 0; tap < 4; tap++) await page.mouse.click(x + width / 2, y + height / 2)
  await expect(quantity).toHaveValue('1000')
})
