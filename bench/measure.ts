import { expect, type Page, test } from '@playwright/test'

/** Notes a measured value in the report and holds it to its limit. */
export function report(what: string, value: number, limit: number, unit = '') {
  test.info().annotations.push({
    type: 'measured',
    description: `${what}: ${value.toFixed(value < 10 ? 2 : 0)}${unit} (at most ${limit}${unit})`,
  })
  expect(value, what).toBeLessThanOrEqual(limit)
}

/** The length in ms of the page's longest main-thread task while `work` runs; tasks below 50 ms count as 0. */
export async function longestTask(page: Page, work: () => Promise<void>) {
  await page.evaluate(() => {
    const seen = { longest: 0 }
    new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) seen.longest = Math.max(seen.longest, duration)
    }).observe({ type: 'longtask' })
    Object.assign(window, { longTasks: seen })
  })
  await work()
  await page.waitForTimeout(100) // the observer hears of a task a moment after it ended
  return page.evaluate(() => (window as unknown as { longTasks: { longest: number } }).longTasks.longest)
}

/** The middle one of several measurements: one slow moment of the machine does not count. */
export async function median(measureMs: () => Promise<number>, times = 5) {
  const values: number[] = []
  for (let run = 0; run < times; run++) values.push(await measureMs())
  return values.sort((a, b) => a - b)[Math.floor(times / 2)]!
}
