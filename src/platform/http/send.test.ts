import { send } from './send'

test('a request without a reply is given up after two minutes', async () => {
  jest.useFakeTimers()
  globalThis.fetch = (_url, init) =>
    new Promise((_, reject) => init?.signal?.addEventListener('abort', () => reject(new Error('Aborted'))))
  const onFailure = jest.fn()
  send('http://service/slow').catch(onFailure)
  await jest.advanceTimersByTimeAsync(119_000)
  expect(onFailure).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1000)
  expect(onFailure).toHaveBeenCalled()
})
