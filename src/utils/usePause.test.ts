/*
 * Checks under fake timers that repeated calls cannot hold the act back past the longest wait.
 */
import { renderHook } from '@testing-library/react-native'
import { usePause } from './usePause'

test('what never pauses is acted upon in time, also when the clock is set back', () => {
  jest.useFakeTimers()
  const act = jest.fn()
  const { result } = renderHook(() => usePause(act, 100, 300))
  result.current.start()
  jest.setSystemTime(Date.now() - 3600_000)
  // Calls 50 ms apart never let the 100 ms pause run out; at 250 the timer gets min(100, 300 -
  // 250) = 50.
  for (let ms = 0; ms < 300; ms += 50) {
    expect(act).not.toHaveBeenCalled()
    result.current.start()
    jest.advanceTimersByTime(50)
  }
  expect(act).toHaveBeenCalledTimes(1)
})
