/*
 * Counts confirmations per key in the store, and returns to an empty record whenever somebody
 * signs in or out.
 */
import { createSlice, type PayloadAction } from '@reduxjs/toolkit'
import { LOGIN, LOGOUT } from './auth'

interface CateringState {
  /** Meal cards confirmed on this device, by event, day and sitting. */
  data: Record<string, number>
}

const cateringInitialState: CateringState = { data: {} }

const catering = createSlice({
  name: 'catering',
  initialState: cateringInitialState,
  reducers: {
    updateCateringCount(state, { payload: key }: PayloadAction<string>) {
      // A key without an entry counts as 0, so its first confirmation stores 1 and its second 2.
      state.data[key] = (state.data[key] || 0) + 1
    },
  },
  extraReducers: (builder) =>
    builder.addCase(LOGIN, () => cateringInitialState).addCase(LOGOUT, () => cateringInitialState),
})

export const cateringReducer = catering.reducer
export const { updateCateringCount } = catering.actions
