/*
 * Drives the hook with loads that the test settles by hand, so it can count them and see which of
 * them ends which asker's wait.
 */
import { act, renderHook } from '@testing-library/react-native'
import { useReload } from './useReload'

test('whoever asks during a load shares one more, also after a failure', async () => {
  const loads: { resolve: (value?: unknown) => void; reject: (error: Error) => void }[] = []
  const { result } = renderHook(() =>
    useReload(() => new Promise((resolve, reject) => loads.push({ resolve, reject }))),
  )
  const ends: string[] = []
  const ask = (name: string) =>
    void result.current().then(
      () => ends.push(name),
      () => ends.push(`${name} failed`),
    )
  for (const name of ['first', 'second', 'third']) ask(name)
  expect(loads).toHaveLength(1)
  // Only the first asker gets this failure; the other two wait for the second load, which starts
  // although the first one failed.
  await act(async () => loads[0]?.reject(new Error('No connection')))
  expect([loads.length, ends]).toEqual([2, ['first failed']])
  await act(async () => loads[1]?.resolve())
  expect([loads.length, ends]).toEqual([2, ['first failed', 'second', 'third']])
  ask('later')
  expect(loads).toHaveLength(3)
})
