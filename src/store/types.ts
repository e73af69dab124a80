import type { ThunkAction, ThunkDispatch, UnknownAction } from '@reduxjs/toolkit'
import type { rootReducer } from './rootReducer'

export type RootState = ReturnType<typeof rootReducer>
export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>
/** A command: runs at once, and its result is what `dispatch` returns. */
export type AppThunk<Result = void> = ThunkAction<Result, RootState, undefined, UnknownAction>
