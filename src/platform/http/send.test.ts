/*
 * Checks when `send` gives up, and how a request that never left the device is told from other
 * failures. The mark in the failure's text is tested through `send`, the browser's way by calling
 * its `watchSending` directly.
 */
import { send } from './send'
import { UnsentError } from './types'
import { watchSending } from './unsent.web'

test('a request without a reply is given up after two minutes', async () => {
  jest.useFakeTimers()
  // Never answers and fails only on abort, so a failure shows that the time limit reached the
  // request's signal.
  globalThis.fetch = (_url, init) =>
    new Promise((_, reject) => init?.signal?.addEventListener('abort', () => reject(new Error('Aborted'))))
  const onFailure = jest.fn()
  send('http://service/slow').catch(onFailure)
  await jest.advanceTimersByTimeAsync(119_000)
  expect(onFailure).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1000)
  expect(onFailure).toHaveBeenCalled()
})

test("a request that never left the device is told by the client's mark, and in the browser by a missing network", async () => {
  const failWith = (text: string) => {
    globalThis.fetch = async () => Promise.reject(new Error(`fetch failed: java.io.IOException: ${text}`))
    return send('http://service/', { method: 'POST' }).catch((error) => error instanceof UnsentError)
  }
  expect(await failWith('Never sent: Failed to connect to /10.0.0.1:443')).toBe(true)
  expect(await failWith('unexpected end of stream')).toBe(false)

  const failure = new TypeError('Failed to fetch')
  const browser = { onLine: false }
  Object.defineProperty(globalThis, 'navigator', { value: browser })
  // The network is looked at when the watch begins, not when the failure comes. `onLine` is turned
  // round after each call to prove it: offline at first gives true, online at first gives false.
  const isFirstUnsent = watchSending()
  browser.onLine = true
  const isSecondUnsent = watchSending()
  browser.onLine = false
  expect([isFirstUnsent(failure), isSecondUnsent(failure)]).toEqual([true, false])
})
