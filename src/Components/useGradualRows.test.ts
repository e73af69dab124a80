/*
 * Draws the hook with growing lists under fake timers, so that the steps between draws can be
 * taken one by one.
 */
import { renderHook } from '@testing-library/react-native'
import { pass } from '@/testing/steps'
import { useGradualRows } from './useGradualRows'

const rowsOf = (length: number) => Array.from({ length }, (_, index) => index)
const open = () => renderHook((rows: number[]) => useGradualRows(rows), { initialProps: [] })

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('a burst comes a few rows at a time, and then whole', async () => {
  const { result, rerender } = open()
  const pallet = rowsOf(200)
  rerender(pallet)
  expect(result.current).toEqual([0])
  await pass(1)
  expect(result.current).toEqual([0, 1, 2, 3])
  for (let step = 0; step < 10; step++) await pass(1)
  // The count goes 1, 4, 7 and so on to 25, which passes the limit of 24; then the very array
  // passed in comes back.
  expect(result.current).toBe(pallet)
})

test('scanned one by one, no row leaves the list for a moment', async () => {
  const { result, rerender } = open()
  for (let length = 1; length <= 30; length++) {
    rerender(rowsOf(length))
    expect(result.current).toHaveLength(length)
    await pass(1)
  }
})
