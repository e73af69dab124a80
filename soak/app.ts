/*
 * Loads the app's modules afresh on a simulated device and returns the actions that its screens
 * would trigger. The device's new process has to begin before the modules are required, since the
 * storage and network they open belong to the process of that moment. Then the stored state is
 * restored, a foreign session is dropped and polling starts. A store subscription starts and stops
 * the queue watching as users come and go. The id of the last sign-in lives outside the function
 * and so outlasts a restart.
 */
import type { StockCheck } from '@/constants'
import type { Device } from './device'

/** Who has signed in last: the app itself may have been told nonsense about that. */
let signedInId = ''

/** The app without its screens: what they mount, and what their buttons do. Each call is a new process. */
export async function startApp(device: Device) {
  // With this after the requires, the new modules would hold storage of a killed process, whose
  // promises never settle.
  device.startProcess()
  // Makes the requires below build new instances, so nothing held in the old store's memory is
  // carried over.
  jest.resetModules()
  const { persistor, store } = require('@/store') as typeof import('@/store')
  const { fetchApplication, fetchApplicationSettings } =
    require('@/store/application') as typeof import('@/store/application')
  const { dropForeignSession, forceLogout, login, logout } = require('@/store/auth') as typeof import('@/store/auth')
  const backgroundSync = require('@/store/backgroundSync') as typeof import('@/store/backgroundSync')
  const { clearTasks } = require('@/store/finishedTasks') as typeof import('@/store/finishedTasks')
  const { syncOfflineData } = require('@/store/offlineReplay') as typeof import('@/store/offlineReplay')
  const { STOCK_CHECK_SET_STATUS } = require('@/store/stockCheck') as typeof import('@/store/stockCheck')
  const { JoinStockCheckStatus } = require('@/constants') as typeof import('@/constants')
  const { resolveLocation } = require('@/scanning/resolveLocation') as typeof import('@/scanning/resolveLocation')
  const { moveEntries } =
    require('@/Screens/Batch/BatchScan/moveEntries') as typeof import('@/Screens/Batch/BatchScan/moveEntries')
  const { createHandOver } = require('@/store/handOver') as typeof import('@/store/handOver')
  const { updateAppSettings } = require('@/store/userSettings') as typeof import('@/store/userSettings')
  const { readToken } = require('@/api/session') as typeof import('@/api/session')
  const { loginFactor1 } = require('@/api/user') as typeof import('@/api/user')
  const { onNetworkChange } = require('@/platform/network') as typeof import('@/platform/network')
  const { watchQueue } = require('@/services/sync/watchQueue') as typeof import('@/services/sync/watchQueue')
  const { startOperationPolling } =
    require('@/services/sync/operationPolling') as typeof import('@/services/sync/operationPolling')

  // Both waits come before polling and watching, so neither starts on a state that is still being
  // read back.
  await persistor.restored
  await store.dispatch(dropForeignSession())
  const polling = startOperationPolling()
  // Also serves as the flag that the watchers run: set while a user is signed in, undefined
  // otherwise.
  let unmount: (() => void) | undefined
  const followSession = () => {
    const isSignedIn = !!store.getState().auth.user
    // The store calls this after any change. Signed in with watchers, or signed out without, means
    // nothing to do, so the watchers are not started twice.
    if (isSignedIn === !!unmount) return
    unmount?.()
    unmount = undefined
    if (!isSignedIn) return
    const stopWatching = watchQueue()
    const stopListening = onNetworkChange(({ isConnected }) => {
      if (isConnected) void store.dispatch(syncOfflineData())
    })
    unmount = () => {
      stopWatching()
      stopListening()
    }
  }
  store.subscribe(followSession)
  // A subscription only tells of later changes. A user restored from storage would otherwise go
  // without watchers.
  followSession()

  return {
    getState: store.getState,
    getUserId() {
      const { user } = store.getState().auth
      // Gives the falsy user itself when nobody is signed in, and the last sign-in's id when the
      // user has no _id.
      return user && (user._id ?? signedInId)
    },
    async signIn({ id, email }: { id: string; email: string }, onToken: (token: string | null) => void) {
      await loginFactor1('Pellumo', email, 'stock2026', true)
      // The token is reported before login is dispatched, so the caller can already tell whose
      // requests carry it.
      onToken(await readToken())
      signedInId = id
      await store.dispatch(login())
    },
    signOut: () => store.dispatch(logout()),
    endSession: () => store.dispatch(forceLogout()),
    refreshHome() {
      // Neither request is awaited, so the next step may kill the app or end the session while
      // they are under way.
      void store.dispatch(fetchApplication())
      void store.dispatch(fetchApplicationSettings())
    },
    openScreen: () => createHandOver(store),
    resolveLocation,
    moveEntries,
    markStockCheck: (stockCheck: StockCheck, status: 'JOINED' | 'COMPLETED') =>
      store.dispatch(
        STOCK_CHECK_SET_STATUS({ stockCheckId: stockCheck._id, stockCheck, status: JoinStockCheckStatus[status] }),
      ),
    setChunkSize: (chunkSize: number) => store.dispatch(updateAppSettings({ chunkSize })),
    retry: () => store.dispatch(backgroundSync.retryTasks()),
    clear: () => store.dispatch(clearTasks()),
    refresh: polling.refresh,
    replay: () => store.dispatch(syncOfflineData()),
  }
}

export type App = Awaited<ReturnType<typeof startApp>>
