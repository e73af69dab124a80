/*
 * Plays a burst of changes on fake timers and records which counts get drawn.
 */
import { drawInSteps } from './drawInSteps'

test('a burst is drawn in steps with its last change, a correction at once, whatever becomes of the clock', () => {
  jest.useFakeTimers({ now: Date.parse('2026-03-02') })
  let count = 0
  const drawn: number[] = []
  const drawing = drawInSteps(() => drawn.push(count))
  for (count = 1; count < 100; count++) {
    drawing.soon()
    jest.advanceTimersByTime(1)
  }
  drawing.now()
  jest.setSystemTime(Date.parse('2026-03-01'))
  count = 101
  drawing.soon()
  jest.advanceTimersByTime(60)
  // 1 has no pause before it, 60 ends the first pause, and 100 comes from `now`, which drops the
  // waiting draw.
  expect(drawn).toEqual([1, 60, 100, 101])
})
