import type { Device } from './device'

/** The app without its screens: what they mount, and what their buttons do. Each call is a new process. */
export async function startApp(device: Device) {
  device.startProcess()
  jest.resetModules()
  const { persistor, store } = require('@/store') as typeof import('@/store')
  const { forceLogout, login, logout } = require('@/store/auth') as typeof import('@/store/auth')
  const backgroundSync = require('@/store/backgroundSync') as typeof import('@/store/backgroundSync')
  const offlineMode = require('@/store/offlineMode') as typeof import('@/store/offlineMode')
  const { createHandOver } = require('@/store/handOver') as typeof import('@/store/handOver')
  const { updateAppSettings } = require('@/store/userSettings') as typeof import('@/store/userSettings')
  const { loginFactor1 } = require('@/api/user') as typeof import('@/api/user')
  const { onNetworkChange } = require('@/platform/network') as typeof import('@/platform/network')
  const { watchQueue } = require('@/services/sync/watchQueue') as typeof import('@/services/sync/watchQueue')
  const { startOperationPolling } =
    require('@/services/sync/operationPolling') as typeof import('@/services/sync/operationPolling')

  await persistor.restored
  const polling = startOperationPolling()
  let unmount: (() => void) | undefined
  const followSession = () => {
    const isSignedIn = !!store.getState().auth.user
    if (isSignedIn === !!unmount) return
    unmount?.()
    unmount = undefined
    if (!isSignedIn) return
    const stopWatching = watchQueue()
    const stopListening = onNetworkChange(({ isConnected }) => {
      if (isConnected) void store.dispatch(offlineMode.syncOfflineData())
    })
    unmount = () => {
      stopWatching()
      stopListening()
    }
  }
  store.subscribe(followSession)
  followSession()

  return {
    getState: store.getState,
    getUserId: () => store.getState().auth.user?._id,
    async signIn(email: string) {
      await loginFactor1('Pellumo', email, 'stock2026', true)
      await store.dispatch(login())
    },
    signOut: () => store.dispatch(logout()),
    endSession: () => store.dispatch(forceLogout()),
    scan: (items: object[]) =>
      void createHandOver(store).addBackgroundTask({
        processName: 'goods-in',
        dataToSend: { locationTag: 'default', items },
      }),
    scanOffline: (items: { tag: string; quantityChange: number; scanTime: string }[]) =>
      void createHandOver(store).offlineModeSaveGoodsInData({ locationName: '', items }),
    setChunkSize: (chunkSize: number) => store.dispatch(updateAppSettings({ chunkSize })),
    retry: () => store.dispatch(backgroundSync.retryTasks()),
    clear: () => store.dispatch(backgroundSync.clearTasks()),
    refresh: polling.refresh,
    replay: () => store.dispatch(offlineMode.syncOfflineData()),
  }
}

export type App = Awaited<ReturnType<typeof startApp>>
