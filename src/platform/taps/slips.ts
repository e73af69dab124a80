import glyphs from 'lucide-static/font/codepoints.json'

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

/** The arrow of a screen's header. It books nothing, so screens may be left faster than anything else is pressed. */
const WAY_BACK = String.fromCodePoint(glyphs['chevron-left'])

/** What a button says stands for its command. Figures don't: they are what a press changes. */
const commandOf = ({ target, isButton }: Tap) => (isButton ? target.textContent?.replace(/\d+/g, '') : undefined)

/**
 * Gives the function that tells whether a tap is a slip: one of several quick ones in the same place, on something that
 * the user has had no time to see. How long it has been there is only known from the first tap that met it.
 */
export function createSlipFilter() {
  let last: (Tap & { command?: string; shownSince: number; isSlip: boolean }) | undefined
  return (tap: Tap) => {
    const command = commandOf(tap)
    let shownSince = Number.NEGATIVE_INFINITY
    if (last && tap.time - last.time < PAUSE_MS && Math.hypot(tap.x - last.x, tap.y - last.y) < REACH) {
      const isSame = last.command === command
      // A slip counts here too: the user who taps on and on sees since then what it met.
      const isRepeated = last.target === tap.target && isSame
      // Whoever missed a button may try again at once.
      const isCorrected = !last.isButton && !last.isSlip && last.target.contains(tap.target)
      if (isRepeated || isCorrected) shownSince = last.shownSince
      else shownSince = isSame && command === WAY_BACK ? last.time : tap.time
    }
    const isSlip = tap.time - shownSince < PAUSE_MS
    last = { ...tap, command, shownSince, isSlip }
    return isSlip
  }
}
