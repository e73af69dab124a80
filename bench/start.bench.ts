import { subscribe, unsubscribe } from 'node:diagnostics_channel'
import type { Socket } from 'node:net'
import { type BrowserContext, chromium } from '@playwright/test'
import { button, expect, openApp, test } from '../e2e/fixtures'
import { middleOf, report } from './measure'

const STARTS = 11

/** Runs in the page: the time from the navigation to the end of the first frame that holds the element. */
function timeUntilDrawn(selector: string) {
  const drawnMs = new Promise<number>((resolve) => {
    const watcher = new MutationObserver(() => {
      if (!document.querySelector(selector)) return
      watcher.disconnect()
      requestAnimationFrame(() => setTimeout(() => resolve(performance.now())))
    })
    watcher.observe(document, { childList: true, subtree: true })
  })
  Object.assign(window, { drawnMs })
}

/** In a tab of its own, so that nothing but the profile on disk is left of the start before. */
async function timeStart(context: BrowserContext, address: string, selector: string) {
  const page = await context.newPage()
  await page.addInitScript(timeUntilDrawn, selector)
  await page.waitForTimeout(500) // the browser has finished opening the tab
  await page.goto(address)
  const drawnMs = await page.evaluate<number>('drawnMs')
  await page.waitForTimeout(1000) // what follows a start must not fall into the next one
  await page.close()
  return drawnMs
}

test('a start with a restored session, beside an empty page', async ({ sandbox, launchOptions, viewport }) => {
  const context = await chromium.launchPersistentContext(test.info().outputPath('profile'), {
    ...launchOptions,
    viewport,
  })
  const first = await context.newPage()
  await openApp(first, sandbox)
  await expect(button(first, 'Goods In')).toBeVisible()
  await first.waitForTimeout(2000) // the state is saved
  await first.close()
  await sandbox.answer({ path: 'empty', body: '<!doctype html>', contentType: 'text/html', times: 0 })

  const empty: number[] = []
  const home: number[] = []
  for (let start = 0; start < STARTS; start++) {
    empty.push(await timeStart(context, `${sandbox.url}/user/empty`, 'body'))
    home.push(await timeStart(context, `${sandbox.url}/app/`, '[aria-label="Goods In"]:not([aria-disabled])'))
  }
  await context.close()

  const [homeMs, emptyMs] = [middleOf(home), middleOf(empty)]
  report(
    `Home's tiles in ${homeMs.toFixed(0)} ms, an empty page in ${emptyMs.toFixed(0)} ms`,
    homeMs / emptyMs,
    16,
    ' times',
  )
})

test('a first start, with nothing in the cache', async ({ page, sandbox }) => {
  // Counted at the server's sockets, so that the headers and what workers fetch are in it.
  const sockets: Socket[] = []
  const note = (message: unknown) => sockets.push((message as { socket: Socket }).socket)
  subscribe('net.server.socket', note)
  await page.goto(`${sandbox.url}/app/`)
  await expect(button(page, 'Sign in to Pellumo')).toBeVisible()
  const moved = sockets.reduce((sum, { bytesRead, bytesWritten }) => sum + bytesRead + bytesWritten, 0)
  unsubscribe('net.server.socket', note)

  expect(moved, 'the sockets tell of the start').toBeGreaterThan(100_000)
  report('moved before the sign-in screen', moved / 1e6, 3, ' MB')
})
