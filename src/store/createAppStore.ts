import { configureStore } from '@reduxjs/toolkit'
import { rootReducer } from './rootReducer'
import { failureMiddleware, sessionMiddleware } from './sessionActions'
import type { RootState } from './types'

/** A store of its own, such as a test needs; the app uses `store`. */
export const createAppStore = (preloadedState?: Partial<RootState>) =>
  configureStore({
    reducer: rootReducer,
    preloadedState: preloadedState && { ...rootReducer(undefined, { type: 'store/INIT' }), ...preloadedState },
    // The checks of development builds walk the whole state at each action, which a burst of scans cannot afford.
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({ immutableCheck: false, serializableCheck: false, actionCreatorCheck: false }).concat(
        failureMiddleware,
        sessionMiddleware,
      ),
    devTools: false,
  })
