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
 * Gives the function that tells whether a tap is a slip: the second of two quick ones in the same place, which would
 * press something else than the first one did. What the user saw there was still the first.
 */
export function createSlipFilter() {
  let last: (Tap & { command?: string }) | undefined
  return (tap: Tap) => {
    const command = commandOf(tap)
    const isRepeated = last?.target === tap.target && last.command === command
    // Whoever missed a button may try again at once.
    const isCorrected = !!last && !last.isButton && last.target.contains(tap.target)
    const isSlip =
      !!last &&
      tap.time - last.time < PAUSE_MS &&
      Math.hypot(tap.x - last.x, tap.y - last.y) < REACH &&
      !isRepeated &&
      !isCorrected
    // After a slip only the pause begins anew: a third tap is no better than the second.
    last = isSlip ? { ...last!, time: tap.time, x: tap.x, y: tap.y } : { ...tap, command }
    return isSlip
  }
}
