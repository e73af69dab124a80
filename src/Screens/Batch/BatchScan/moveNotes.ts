import { rememberSession } from '@/api/session'
import { store } from '@/store'
import { getUnfinishedMoves, noteHalfDone, type Place } from '@/store/halfDone'
import { newId } from '@/store/newId'
import { getSignedInOwner } from '@/store/workOwner'
import { isLooseEnd, type ScanEntry } from './scanEntry'

/** Moves go on when their screen is left: what is under way is no loose end yet. */
const running = new Set<string>()

export const forgetMove = (key: string) => store.dispatch(noteHalfDone({ kind: 'moves', key }))

/** Keeps what is known of a move on the device while it runs, and longer if it does not come to its end. */
export function beginMove(entry: ScanEntry, from: Place, to: Place) {
  const owner = getSignedInOwner(store.getState().auth)
  const isSameSession = rememberSession()
  const key = entry.moveId ?? newId()
  const note = async (known: Partial<ScanEntry>) => {
    const step = owner
      ? { owner, from, to, entry: { ...entry, ...known, isMoving: undefined, moveId: key } }
      : undefined
    await store.dispatch(noteHalfDone({ kind: 'moves', key, step }))
  }
  running.add(key)
  return {
    /** Before a booking leaves. The next one must not leave under another user. */
    async beforeBooking(known: Partial<ScanEntry>) {
      await note({ ...known, isUnanswered: true })
      if (!isSameSession()) throw new Error('The session has ended')
    },
    /** Gives the entry back as it stands now. Whoever tells of it waits until the device knows too. */
    end(outcome: ScanEntry): ScanEntry {
      const isLoose = isLooseEnd(outcome)
      void (isLoose ? note(outcome) : forgetMove(key))
      running.delete(key)
      // Where a first try was refused, the user may choose another target for the next.
      return { ...outcome, movedTo: undefined, ...(isLoose && { moveId: key, movedFrom: from }) }
    },
  }
}

/** What earlier moves of this user have left behind, as entries of a new list. */
export const readLooseEnds = (): ScanEntry[] =>
  getUnfinishedMoves(store.getState())
    .filter(([key]) => !running.has(key))
    .map(([, { entry, from, to }]) => ({ ...(entry as ScanEntry), movedFrom: from, movedTo: to }))
