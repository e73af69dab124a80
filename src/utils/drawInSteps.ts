/** Only what takes time to draw notices the pause; a person doesn't. */
const PAUSE_MS = 60

/** For a list that changes in bursts: however fast they come, it is drawn no more often than after each pause. */
export function drawInSteps(draw: () => void, pauseMs = PAUSE_MS) {
  let waiting: ReturnType<typeof setTimeout> | undefined
  let drawnAt = Number.NEGATIVE_INFINITY
  const now = () => {
    clearTimeout(waiting)
    waiting = undefined
    drawnAt = performance.now()
    draw()
  }
  return {
    now,
    soon() {
      waiting ??= setTimeout(now, Math.max(0, drawnAt + pauseMs - performance.now()))
    },
    stop: () => clearTimeout(waiting),
  }
}
