/**
 * Gives a function that tells the milliseconds since now. The clock alone may be set back, and the ticks alone stand still
 * while the device sleeps.
 */
export function startStopwatch() {
  const [time, ticks] = [Date.now(), performance.now()]
  return () => Math.max(Date.now() - time, performance.now() - ticks)
}
