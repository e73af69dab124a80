/*
 * Drives `useLookup` with promises that the tests settle by hand and out of order, to pin down
 * which answer or failure the hook may report once its code has changed.
 */
import { act, renderHook } from '@testing-library/react-native'
import { useLookup } from './useLookup'

function setUp(code: string) {
  // One entry for each lookup, in the order asked: `calls[1]` settles the second one.
  const calls: { resolve: (answer: string) => void; reject: (error: Error) => void }[] = []
  const lookUp = () => new Promise<string>((resolve, reject) => calls.push({ resolve, reject }))
  const onFailed = jest.fn()
  return { calls, onFailed, ...renderHook((now: string) => useLookup(now, lookUp, onFailed), { initialProps: code }) }
}

test('late answers and failures of earlier codes are dropped', async () => {
  const { calls, onFailed, result, rerender } = setUp('A')
  rerender('B')
  rerender('C')
  // The newest lookup is settled first, so that both older ones come late, one as an answer and
  // one as a failure.
  await act(async () => calls[2]!.resolve('about C'))
  await act(async () => calls[0]!.resolve('about A'))
  await act(async () => calls[1]!.reject(new Error('B is unknown')))
  expect(result.current).toEqual({ answer: 'about C', isLoading: false })
  expect(onFailed).not.toHaveBeenCalled()
})

test('a code is looked up again only after it was cleared, and its old answer is gone', async () => {
  const { calls, onFailed, result, rerender } = setUp('A')
  await act(async () => calls[0]!.resolve('about A'))
  // The same code leaves the effect's dependencies unchanged, and the empty one clears the outcome
  // without asking.
  rerender('A')
  rerender('')
  expect(calls).toHaveLength(1)
  rerender('A')
  expect(result.current).toEqual({ answer: undefined, isLoading: true })
  await act(async () => calls[1]!.reject(new Error('No connection')))
  expect(result.current).toEqual({ answer: undefined, error: new Error('No connection'), isLoading: false })
  expect(onFailed).toHaveBeenCalledTimes(1)
})
