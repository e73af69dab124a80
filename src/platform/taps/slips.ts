export const PAUSE_MS = 500
/** In points: a gloved finger does not come down twice on the same one. Rows and buttons stand further apart. */
const REACH = 32

export interface Tap {
  /** in ms, by the clock of the touches themselves: a busy app hears of them late */
  time: number
  x: number
  y: number
  /** the button under the finger, or whatever else lies there; Android's views answer like the browser's */
  target: Node
  isButton: boolean
}

/** What a button says stands for its command. Figures don't: they are what a press changes. */
const commandOf = ({ target, isButton }: Tap) => (isButton ? target.textContent?.replace(/\d+/g, '') : undefined)

/**
 * Gives the function that tells whether a tap is a slip: one of several quick ones in the same place, on something that
 * the user has had no time to see. It may have come there right after the tap before.
 */
export function createSlipFilter() {
  let last: (Tap & { command?: string; shownSince: number; isSlip: boolean }) | undefined
  return (tap: Tap) => {
    const command = commandOf(tap)
    let shownSince = Number.NEGATIVE_INFINITY
    if (last && tap.time - last.time < PAUSE_MS && Math.hypot(tap.x - last.x, tap.y - last.y) < REACH) {
      // A slip counts here too: what it met stands there since then, and whoever taps on and on has seen it.
      const isRepeated = last.target === tap.target && last.command === command
      // Whoever missed a button may try again at once.
      const isCorrected = !last.isButton && !last.isSlip && last.target.contains(tap.target)
      shownSince = isRepeated || isCorrected ? last.shownSince : last.time
    }
    const isSlip = tap.time - shownSince < PAUSE_MS
    last = { ...tap, command, shownSince, isSlip }
    return isSlip
  }
}
