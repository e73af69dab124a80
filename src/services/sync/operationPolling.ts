import { checkOperationStatus } from '@/api/items'
import { getAppState, onAppStateChange } from '@/platform/appState'
import { onNetworkChange } from '@/platform/network'
import { store } from '@/store'
import { updateTasksAndChunks } from '@/store/backgroundSync'
import { guardRequest } from '@/store/guardRequest'
import { getOperationUpdates, getPendingOperations } from './operationUpdates'

const FIRST_DELAY_MS = 2000
const DELAY_MS = 4000

/** What the signed-in user's queue waits for. */
export const getPendingIds = () => {
  const { auth, backgroundSync } = store.getState()
  return auth.user ? getPendingOperations(backgroundSync).map(({ operationId }) => operationId) : []
}

/** Asks once after all operations the server works on, and writes what it learns into the queue. */
export async function pollOperations(signal?: AbortSignal) {
  const operationIds = getPendingIds()
  if (!operationIds.length) return
  const { operations } = await guardRequest(() => checkOperationStatus(operationIds), signal)
  if (signal?.aborted) return
  // Operations of somebody who signed out meanwhile are not in the queue any more, and change nothing.
  const updates = getOperationUpdates(store.getState().backgroundSync, operations ?? [], Date.now())
  store.dispatch(updateTasksAndChunks(updates))
}

/**
 * Asks the server how its operations get on: at once, after two seconds and then every four, as long as the app is in
 * the foreground and there is something to ask for.
 */
export function startOperationPolling() {
  /** Set while the conditions for polling hold. */
  let polling: AbortController | undefined
  let timer: ReturnType<typeof setTimeout> | undefined
  /** A failed request has ended the chain of timers. */
  let isStalled = false
  let asked = new Set<string>()

  async function pollAndGoOn(signal: AbortSignal, delayMs: number) {
    clearTimeout(timer)
    isStalled = false
    asked = new Set(getPendingIds())
    try {
      await pollOperations(signal)
    } catch {
      isStalled = !signal.aborted
      return
    }
    if (signal.aborted) return
    timer = setTimeout(() => pollAndGoOn(signal, DELAY_MS), delayMs)
  }

  function stop() {
    polling?.abort()
    polling = undefined
    clearTimeout(timer)
  }

  function follow() {
    const pendingIds = getAppState() === 'active' ? getPendingIds() : []
    if (!pendingIds.length) return stop()
    // After a failure, news tell that the server can be reached again.
    const isWorthTrying = !polling || (isStalled && pendingIds.some((id) => !asked.has(id)))
    if (isWorthTrying) restart()
  }

  function restart() {
    stop()
    polling = new AbortController()
    void pollAndGoOn(polling.signal, FIRST_DELAY_MS)
  }

  let queue: unknown
  let user: unknown
  const removeListeners = [
    store.subscribe(() => {
      const { auth, backgroundSync } = store.getState()
      if (backgroundSync === queue && auth.user === user) return
      queue = backgroundSync
      user = auth.user
      follow()
    }),
    onAppStateChange(follow),
    onNetworkChange(({ isConnected }) => {
      if (isConnected && isStalled && polling) restart()
    }),
  ]
  follow()

  return {
    /** Asks now, and starts the timers anew. Never fails. */
    async refresh() {
      if (polling) {
        stop()
        polling = new AbortController()
      }
      const signal = polling?.signal
      if (signal) await pollAndGoOn(signal, FIRST_DELAY_MS)
    },
    stop() {
      stop()
      for (const remove of removeListeners) remove()
    },
  }
}
