import type { RfidRead } from '../../src/constants'

/** One thing to do. The bench page words it, or makes it a button; the journeys carry it out. */
type Action =
  | { press: string[] }
  | { write: string; into: string }
  | { sign: true }
  | { addPhoto: true }
  | { scan: string }
  | { camera: string }
  | { tags: RfidRead[] }
  | { online: boolean }
  | { toMenu: true }

export type Step = Action & {
  note?: string
  /** Words that the app shows once the step is done. */
  shows?: string
}

/** A short way through one process, from the menu and back to it. No two walks book on the same thing. */
export interface Walk {
  /** The tile of the menu that it goes through. */
  tile: string
  /** Tells it from the tile's first walk. */
  title?: string
  about: string
  /** Where the process is that company's own. */
  company?: string
  needsWriteRights?: boolean
  steps: Step[]
  /** What it changes at the first try, by the subjects of `factsOf`. */
  books: Record<string, string | number>
}

/** Whoever has joined a count or an event is not asked again. */
export const IF_ASKED = '“Yes” only if it asks you to join'

export const titleOf = ({ title, tile }: Walk) => title ?? tile
