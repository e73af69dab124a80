import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { AuthState } from './auth'

/** A pallet whose goods were sent to the stock while the orders-in service has not been told. */
export interface UnfinishedPutAway {
  locationName: string
  /** False until the booking is answered: the goods may be there, or not. */
  isBooked: boolean
}

/**
 * That service would hand such a pallet out again, to whoever asks, so these outlive a sign-out and a restart. Their
 * keys are those of `getPalletKey`.
 */
interface PutAwayState {
  unfinished: Record<string, UnfinishedPutAway>
}

const initialState: PutAwayState = { unfinished: {} }

const putAway = createSlice({
  name: 'putAway',
  initialState,
  reducers: {
    /** Without a `putAway` the pallet is forgotten. */
    setUnfinishedPutAway({ unfinished }, { payload }: PayloadAction<{ key: string; putAway?: UnfinishedPutAway }>) {
      if (payload.putAway) unfinished[payload.key] = payload.putAway
      else delete unfinished[payload.key]
    },
  },
})

export const putAwayReducer = putAway.reducer
export const { setUnfinishedPutAway } = putAway.actions

export const getPalletKey = ({ auth }: { auth: AuthState }, palletId: string) =>
  JSON.stringify([auth.environment, auth.user?.tenantId, palletId])

export const selectUnfinishedPutAway = (state: { auth: AuthState; putAway: PutAwayState }, palletId: string) =>
  state.putAway.unfinished[getPalletKey(state, palletId)]
