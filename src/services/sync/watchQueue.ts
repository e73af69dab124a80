import { getAppState, onAppStateChange } from '@/platform/appState'
import { crashlyticsLog } from '@/platform/crashReport/diagnosticLog'
import { onNetworkChange } from '@/platform/network'
import { store } from '@/store'
import { BackgroundSyncStatus } from '@/store/backgroundSync'
import { isSyncRunning, startBackgroundService } from './foregroundSync'

const START_DELAY_MS = 100

/** Starts the sync service whenever a task waits and there is a connection. Returns the function that ends it. */
export function watchQueue() {
  let queue: ReturnType<typeof getQueue> | undefined
  let isConnected = false
  let timer: ReturnType<typeof setTimeout> | undefined

  async function start() {
    if (isSyncRunning() || !getQueue().some(({ status }) => status === BackgroundSyncStatus.INIT)) return
    try {
      await startBackgroundService()
    } catch (error) {
      crashlyticsLog(`[starting] log${error instanceof Error ? error.message : error}`)
    }
  }

  function startSoon() {
    clearTimeout(timer)
    if (!isConnected || !getQueue().length) return
    // Once the screen is off, timers stand still, and a moment later Android no longer allows the service.
    if (getAppState() === 'active') timer = setTimeout(start, START_DELAY_MS)
    else void start()
  }

  function onStoreChange() {
    if (queue === getQueue()) return
    queue = getQueue()
    startSoon()
  }

  const stopWatching = [
    store.subscribe(onStoreChange),
    onAppStateChange(startSoon),
    onNetworkChange((network) => {
      if (!!network.isConnected === isConnected) return
      isConnected = !!network.isConnected
      startSoon()
    }),
  ]
  onStoreChange()
  return () => {
    clearTimeout(timer)
    for (const stop of stopWatching) stop()
  }
}

const getQueue = () => store.getState().backgroundSync.data
