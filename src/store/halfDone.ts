import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { AuthState } from './auth'
import { saveNow } from './saveNow'
import type { AppThunk } from './types'
import { getSignedInOwner, isSameOwner, type WorkOwner } from './workOwner'

/** A pallet whose goods were sent to the stock while the orders-in service has not been told. */
export interface UnfinishedPutAway {
  locationName: string
  /** False until the booking is answered: the goods may be there, or not. */
  isBooked: boolean
}

export type Place = { locationId: string; locationName: string }

export const toRoadText = (...places: (Place | undefined)[]) =>
  places.map((place) => place?.locationName || '–').join(' → ')

/** Goods that were on their way from one place to another. */
export interface UnfinishedMove {
  owner: WorkOwner
  /** where they lay */
  from: Place
  to: Place
  /** The scan list's entry, with what is known of either half. */
  entry: { tag: string; name?: string; quantityChange: number }
}

/** Property on its way to an entry of a custody order. Once the order has it, its move in the inventory is owed. */
export interface UnfinishedRecording {
  owner: WorkOwner | null
  tenantId?: string
  orderId: string
  processName: string
  itemTag: string
  locationTag: string
  /** The move's, the same at every attempt: if only the reply was lost, the item must not be booked twice. */
  idempotencyKey: string
}

/**
 * Steps that take two bookings (put-aways, moves, property recorded on custody orders), noted before the first leaves
 * and forgotten once the second is through. They outlive a sign-out and a restart, so that they are finished or told of
 * later, and no half is booked twice.
 */
interface HalfDoneState {
  /** Put-aways, by `getPalletKey`: the service would hand such a pallet out again, to whoever asks. */
  putAways: Record<string, UnfinishedPutAway>
  /** By an id of their own. */
  moves: Record<string, UnfinishedMove>
  /** By `getRecordingKey`: a later recording of the same property takes the place of an earlier one. */
  recordings: Record<string, UnfinishedRecording>
}

type Kind = keyof HalfDoneState
/** Without a `step` it is forgotten. */
type Note<Of extends Kind> = { kind: Of; key: string; step?: HalfDoneState[Of][string] }

const initialState: HalfDoneState = { putAways: {}, moves: {}, recordings: {} }

const halfDone = createSlice({
  name: 'halfDone',
  initialState,
  reducers: {
    noted(state, { payload: { kind, key, step } }: PayloadAction<Note<Kind>>) {
      const steps: Record<string, object> = state[kind]
      if (step) steps[key] = step
      else delete steps[key]
    },
  },
})

export const halfDoneReducer = halfDone.reducer

/** Resolves when the note is on the device: an app that is killed the next moment never sees the booking's reply. */
export const noteHalfDone =
  <Of extends Kind>(note: Note<Of>): AppThunk<Promise<boolean>> =>
  (dispatch) => {
    dispatch(halfDone.actions.noted(note as Note<Kind>))
    return saveNow('halfDone')
  }

type State = { auth: AuthState; halfDone: HalfDoneState }

export const getPalletKey = ({ auth }: Pick<State, 'auth'>, palletId: string) =>
  JSON.stringify([auth.environment, auth.user?.tenantId, palletId])

export const selectUnfinishedPutAway = (state: State, palletId: string) =>
  state.halfDone.putAways[getPalletKey(state, palletId)]

/** Those of the user who is signed in, by their ids. */
export const getUnfinishedMoves = ({ auth, halfDone }: State) =>
  Object.entries(halfDone.moves).filter(([, { owner }]) => isSameOwner(owner, getSignedInOwner(auth)))

export const getRecordingKey = ({ owner, tenantId, orderId, itemTag }: UnfinishedRecording) =>
  JSON.stringify([owner?.environment, tenantId, owner?.userId, orderId, itemTag])

/** Those of the user who is signed in. */
export const getUnfinishedRecordings = ({ auth, halfDone }: State) =>
  Object.values(halfDone.recordings).filter(
    ({ owner, tenantId }) => isSameOwner(owner, getSignedInOwner(auth)) && tenantId === auth.user?.tenantId,
  )
