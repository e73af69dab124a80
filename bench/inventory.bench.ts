/*
 * Measures the longest main-thread task while an inventory of 10,000 items is scrolled and then
 * searched. The list is first scrolled until about 1,000 items have been requested, so that both
 * measurements run with many rows loaded. The sandbox's record of requests tells how far the
 * paging has come.
 */
import type { Page } from '@playwright/test'
import { expect, shown, test } from '../e2e/fixtures'
import { longestTask, report } from './measure'

const ITEMS = 10_000
const PAGED_IN = 1000

/** Scrolls the list a step in each frame, as a finger's fling does. */
const scroll = (page: Page, step: number, frames: number) =>
  shown(page, 'inventory-list').evaluate(
    async (list, [distance, count]) => {
      // The first div whose content is taller than itself is the one that scrolls.
      const view = [...list.querySelectorAll('div')].find((div) => div.scrollHeight > div.clientHeight)!
      for (let frame = 0; frame < count; frame++) {
        view.scrollTop += distance
        // The timeout inside the frame callback lets the frame be drawn before the next step.
        await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)))
      }
    },
    [step, frames] as const,
  )

test('10,000 items, 1,000 of them paged in: scrolling and typing', async ({ app, sandbox }) => {
  const [model] = (await sandbox.data()).items
  const items = Array.from({ length: ITEMS }, (_, n) => ({
    ...model,
    _id: `i${n}`,
    tag: `T${n}`,
    name: `Article ${n}`,
  }))
  await sandbox.patch({ items })
  await app.getByRole('button', { name: 'Inventory', exact: true }).click()
  await expect(app.getByText(`Items: ${ITEMS}`)).toBeVisible()
  const pageInUpTo = async (count: number, step: number) => {
    // Counts 25 items for each request, so 1,000 items take 40 requests.
    while ((await sandbox.requests('inventory/items')).length * 25 < count) await scroll(app, step, 10)
  }
  await pageInUpTo(PAGED_IN, 600)

  const scrolling = await longestTask(app, async () => {
    // Goes back up by as much as 18,000 pixels through rows already loaded, then down again until
    // four more pages have been requested.
    await scroll(app, -150, 120)
    await pageInUpTo(PAGED_IN + 100, 150)
  })
  report('longest main-thread task while scrolling', scrolling, 50, ' ms')

  const typing = await longestTask(app, async () => {
    await shown(app, 'inventory-search-input').pressSequentially('Article 12', { delay: 60 })
    // The names that contain "Article 12" are number 12 itself, 120 to 129 and 1200 to 1299: 1 +
    // 10 + 100 = 111.
    await expect(app.getByText('Items: 111', { exact: true })).toBeVisible()
  })
  report('longest main-thread task while typing', typing, 50, ' ms')
})
