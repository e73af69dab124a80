import BackgroundService from 'react-native-background-actions'
import { crashlyticsLog } from '../crashReport/diagnosticLog'
import { request } from '../permissions'
import { createService } from './createService'
import type { ForegroundTaskOptions } from './types'

// The work never runs inside Android's service, which only keeps the app and its timers alive beside it: the system
// may refuse the service, also without a word, and the work must go on all the same.

/** A service that has not come up by then never will. */
const START_LIMIT_MS = 10_000

/** What the notification should show; undefined while no work runs. */
let wanted: ForegroundTaskOptions | undefined
/** Set while the service is up; lets it see whether it is still wanted. */
let wake: (() => void) | undefined
let askedAt: number | undefined
let hasAskedToNotify = false

const logRefusal = (error: unknown) => crashlyticsLog(`[starting] log${error instanceof Error ? error.message : error}`)

/** Only its return ends the service: one that is stopped or started anew before it is up takes the app down. */
async function stayUp() {
  while (wanted) {
    const woken = new Promise<void>((resolve) => {
      wake = resolve
    })
    BackgroundService.updateNotification({ taskDesc: wanted.taskDesc }).catch(console.log)
    await woken
  }
  wake = undefined
  askedAt = undefined
}

/** Brings the service in line with what is wanted. One that was refused is asked for again as the work goes on. */
function follow(options: ForegroundTaskOptions | undefined) {
  wanted = options
  if (wake) return wake()
  if (!options || (askedAt !== undefined && Date.now() - askedAt < START_LIMIT_MS)) return
  askedAt = Date.now()
  BackgroundService.start(stayUp, { ...options, foregroundServiceType: ['dataSync'] }).catch(logRefusal)
}

export const ForegroundTaskService = createService({
  show(options) {
    follow(options)
    if (hasAskedToNotify) return
    hasAskedToNotify = true
    // Nothing waits for the answer: without the permission the service runs unseen.
    request('notifications').then(() => wake?.(), console.log)
  },
  update: (change) => follow(wanted && { ...wanted, ...change }),
  hide: () => follow(undefined),
})
