/*
 * Measures the RFID screen while a reader reports a mixed pallet. The first reading limits the
 * longest task and the number of look-up requests. Later readings compare the computing time for
 * 4,000 tags with that for 2,000, to show whether it grows much faster than the number of tags.
 * Each reading needs an emptied list, because readAll waits for an exact total.
 */
import type { Page } from '@playwright/test'
import { bench, connectReader, expect, openScreen, rfidTag, test } from '../e2e/fixtures'
import { gtin } from '../sandbox/seed/codes'
import { computingTime, longestTask, median, report } from './measure'

type Bench = { deviceBench: { readTags: (tags: object[]) => void } }

/**
 * Tags repeat their product after this many: 2,000 tags hold 10 of each, and 4,000 hold 20. The
 * serial number n + 1 keeps them all different.
 */
const PRODUCTS = 200
const TAGS_PER_EVENT = 100

/** Tags as they come off a mixed pallet: each product turns up again and again. */
const makeTags = (count: number) => Array.from({ length: count }, (_, n) => rfidTag(gtin(101 + (n % PRODUCTS)), n + 1))

/** Lets the reader report the tags, an event for each hundred, and waits until all of them are shown. */
const readAll = (page: Page, tags: object[]) =>
  page.evaluate(
    async ([all, perEvent]) => {
      const isShown = () =>
        [...document.querySelectorAll('h1')].some(({ textContent }) => textContent === `${all.length} ITEMS`)
      for (let from = 0; from < all.length; from += perEvent) {
        ;(window as unknown as Bench).deviceBench.readTags(all.slice(from, from + perEvent))
        // Gives the page a frame after each event, so the hundreds are not handed over in one
        // task.
        await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
      }
      while (!isShown()) await new Promise((later) => setTimeout(later, 5))
    },
    [tags, TAGS_PER_EVENT] as const,
  )

test('a full pallet in front of the reader: 2,000 tags in 20 events', async ({ app, sandbox }) => {
  await openScreen(app, 'RFIDScanner', { title: 'Goods In', name: 'goods-in' })
  await app.getByRole('alertdialog').getByRole('button', { name: 'Settings' }).click()
  await connectReader(app)
  await bench(app, 'back')
  await expect(app.getByRole('button', { name: 'Activate' })).toBeVisible()
  const clear = () => app.getByRole('button', { name: 'Clear', exact: true }).click()
  const pallet = makeTags(2000)

  const longest = await longestTask(app, async () => {
    await readAll(app, pallet)
    // The total can be right before the names have arrived, so a product's name is awaited as
    // well.
    await expect(app.getByText('Nitrile gloves, powder-free, size M')).toBeVisible()
  })
  report('longest main-thread task', longest, 100, ' ms')
  // 2,000 tags in hundreds make 20 events, so this allows one request per event on average, not
  // one for each of the 200 products.
  report('look-up requests', (await sandbox.requests('inventory/itemByTag')).length, 20)
  await clear()

  const measure = (tags: object[]) =>
    median(async () => {
      const spentMs = await computingTime(app, () => readAll(app, tags))
      // Clearing comes after the measurement has ended and so does not count.
      await clear()
      return spentMs
    })
  const single = await measure(pallet)
  const double = await measure(makeTags(4000))
  // Cost in proportion to the tags would give 2, and a square law 4.
  report('4,000 tags against 2,000', double / single, 2.5, ' times')
})
