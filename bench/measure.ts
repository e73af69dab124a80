import { expect, type Page, test } from '@playwright/test'

/** Notes a measured value in the report and holds it to its limit. */
export function report(what: string, value: number, limit: number, unit = '') {
  test.info().annotations.push({
    type: 'measured',
    description: `${what}: ${value.toFixed(value < 10 ? 2 : 0)}${unit} (at most ${limit}${unit})`,
  })
  expect(value, what).toBeLessThanOrEqual(limit)
}

interface TraceEvent {
  name: string
  pid: number
  tid: number
  tdur?: number // computing time in µs
  args: { name?: string }
}

/** The computing time in ms of the page's longest main-thread task while `work` runs: a busy machine adds nothing. */
export async function longestTask(page: Page, work: () => Promise<void>) {
  const browser = page.context().browser()!
  await browser.startTracing(page, { categories: ['toplevel'] })
  await work()
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] }
  const threadOf = ({ pid, tid }: TraceEvent) => `${pid}/${tid}`
  const mainThreads = new Set(traceEvents.filter(({ args }) => args.name === 'CrRendererMain').map(threadOf))
  const tasks = traceEvents.filter((event) => event.name.endsWith('RunTask') && mainThreads.has(threadOf(event)))
  const longest = tasks.reduce((most, { tdur = 0 }) => Math.max(most, tdur), 0) / 1000
  expect(longest, 'the trace tells of the main thread').toBeGreaterThan(0)
  return longest
}

/** The computing time in ms that the page's main thread spends while `work` runs. */
export async function computingTime(page: Page, work: () => Promise<void>) {
  const session = await page.context().newCDPSession(page)
  await session.send('Performance.enable', { timeDomain: 'threadTicks' })
  const read = async () => {
    const { metrics } = await session.send('Performance.getMetrics')
    return metrics.find(({ name }) => name === 'ThreadTime')!.value * 1000
  }
  const before = await read()
  await work()
  const spent = (await read()) - before
  await session.detach()
  return spent
}

export const middleOf = (values: number[]) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)]!

/** The middle one of several measurements: one slow moment of the machine does not count. */
export async function median(measureMs: () => Promise<number>, times = 5) {
  const values: number[] = []
  for (let run = 0; run < times; run++) values.push(await measureMs())
  return middleOf(values)
}
