/*
 * Builds the app's single store and ties it to the device and the network. Importing it has
 * effects at once: saved slices begin to be restored, and the request layer gets callbacks that
 * read the store at the moment of each call. Once restoring ends, the language is set and the user
 * is told if saved data was lost. From then on, replies can end the session or change the
 * environment, and leaving the foreground triggers a save.
 */
import { useDispatch, useSelector } from 'react-redux'
import { AppConfig } from '@/api/AppConfig'
import { connectRequest } from '@/api/request'
import { globalIntl, intlLocaleOf, storeMessages, updateIntlLocale } from '@/i18n'
import { alert } from '@/platform/alert'
import { onAppStateChange } from '@/platform/appState'
import { crashlyticsRecordError } from '@/platform/crashReport/diagnosticLog'
import { claimDatabase } from '@/platform/database/claim'
import { bulkStorage } from '@/platform/keyValue'
import { toast } from '@/platform/toast'
import { setAppEnvironmentFromAPI } from './application'
import { forceLogout } from './auth'
import { createAppStore } from './createAppStore'
import { persist } from './persistence'
import { reconcileSlices, restoreSlices } from './rootReducer'
import { packQueue, unpackQueue } from './savedQueue'
import { connectSaving } from './saveNow'
import type { AppDispatch, RootState } from './types'

export { createAppStore } from './createAppStore'
export { onSessionAction } from './sessionActions'
export type { RootState } from './types'

/** The app's one store. */
export const store = createAppStore()

export const useAppDispatch = useDispatch.withTypes<AppDispatch>()
export const useAppSelector = useSelector.withTypes<RootState>()

export const persistor = persist({
  store,
  // A second browser tab waits here for the first to close, however long that takes.
  whenReady: claimDatabase(),
  storage: bulkStorage,
  version: AppConfig.REDUX_STORE_VERSION,
  restore: (slices) => store.dispatch(restoreSlices(slices)),
  reconcile: () => store.dispatch(reconcileSlices()),
  // Only the queue has a packed form on disk. Both functions must pick the same slice, or it would
  // be restored in a form the reducers do not expect.
  pack: (name, slice) => (name === 'backgroundSync' ? packQueue(slice as RootState['backgroundSync']) : slice),
  unpack: (name, slice) => (name === 'backgroundSync' ? unpackQueue(slice as RootState['backgroundSync']) : slice),
  onError: crashlyticsRecordError,
  // Each scan and each request moves one of these.
  passingFields: ['resetAppInactivityTimeout', 'loading', 'labelsLoading', 'flowsLoading'],
})

connectSaving(persistor.flush)

void persistor.restored.then((lostSlices) => {
  // The saved locale is in the store only after restoring, so reading it earlier would give the
  // fallback `en`.
  const { locale = 'en' } = store.getState().userSettings.appSettings
  updateIntlLocale(locale, intlLocaleOf(locale))
  if (lostSlices.length) {
    alert(globalIntl.formatMessage(storeMessages.warning), globalIntl.formatMessage(storeMessages.savedDataUnreadable))
  }
})

connectRequest({
  getLocationCoords: () => store.getState().application.locationCoords,
  // Screens of an ended session may go on asking for a moment: there is nothing left to end then.
  onUnauthorized: async () => {
    // When several requests are refused together, those that arrive after the user is gone cause
    // no second sign-out or message.
    if (!store.getState().auth.user) return
    await store.dispatch(forceLogout())
    toast.error(globalIntl.formatMessage(storeMessages.sessionEnded))
  },
  onEnvironment: (name) => {
    if (name === store.getState().application.apiEnv) return // every reply names it
    console.log('[environment]', name)
    store.dispatch(setAppEnvironmentFromAPI(name))
  },
})

onAppStateChange((state) => {
  // The system may end an app in the background without notice, so waiting changes are written
  // now.
  if (state !== 'active') void persistor.flush()
})
