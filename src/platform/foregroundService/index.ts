import BackgroundService from 'react-native-background-actions'
import { startStopwatch } from '@/utils/startStopwatch'
import { getAppState, onAppStateChange } from '../appState'
import { crashlyticsLog } from '../crashReport/diagnosticLog'
import { onNetworkChange } from '../network'
import { request } from '../permissions'
import { createService } from './createService'
import type { ForegroundTaskOptions } from './types'

// The work never runs inside Android's service, which only keeps the app and its timers alive beside it: the system
// may refuse the service, also without a word, and the work must go on all the same.

/** A service that has not come up by then never will. */
const START_LIMIT_MS = 10_000
/**
 * Behind other apps, or with the screen off. After six hours Android 15 ends the service without telling the script,
 * and a text shown after that stays for good.
 */
const LIMIT_MINUTES = 5.5 * 60
/** Without a connection: longer than a dead spot lasts, too short to cost the battery. */
const OFFLINE_LIMIT_MINUTES = 15

/** What the notification should show; undefined while no work runs. */
let wanted: ForegroundTaskOptions | undefined
/** Set while the service is up; lets it see whether it is still wanted. */
let wake: (() => void) | undefined
let getMsSinceAsked: (() => number) | undefined
let hasAskedToNotify = false

let isOnline = true
/** How long the service has been up since the app was last in front. */
let minutesBehind = 0
/** How much of that since the connection went. */
let minutesOffline = 0

const mayStayUp = () => minutesBehind < LIMIT_MINUTES && minutesOffline < OFFLINE_LIMIT_MINUTES

function countMinute() {
  if (getAppState() === 'active') return
  minutesBehind++
  if (!isOnline) minutesOffline++
  if (!mayStayUp()) wake?.()
}

function noteRefusal(error: unknown) {
  getMsSinceAsked = undefined
  crashlyticsLog(`[starting] log${error instanceof Error ? error.message : error}`)
}

/** Only this ends the service: one that is stopped or started anew before it is up takes the app down. */
async function stayUp() {
  const clock = setInterval(countMinute, 60_000)
  while (wanted && mayStayUp()) {
    const woken = new Promise<void>((resolve) => {
      wake = resolve
    })
    BackgroundService.updateNotification({ taskDesc: wanted.taskDesc }).catch(console.log)
    await woken
  }
  clearInterval(clock)
  wake = undefined
  getMsSinceAsked = undefined
  BackgroundService.stop().catch(console.log)
  // Not by returning: the package stops the service a moment after that, and would meet one that was just asked for.
  return new Promise<void>(() => {})
}

/** Brings the service in line with what is wanted. One that was refused is asked for again as the work goes on. */
function follow(options: ForegroundTaskOptions | undefined) {
  wanted = options
  if (wake) return wake()
  if (!options || !mayStayUp() || (getMsSinceAsked && getMsSinceAsked() < START_LIMIT_MS)) return
  getMsSinceAsked = startStopwatch()
  BackgroundService.start(stayUp, { ...options, foregroundServiceType: ['dataSync'] }).catch(noteRefusal)
}

// Without the service the timers of the work stand still in the background. From Android 12 it is allowed only while
// the app is in front, or has just been, unless the app is exempt from battery optimisation.
function askAgain() {
  minutesOffline = 0
  if (!wake) follow(wanted)
}

onAppStateChange(() => {
  minutesBehind = 0
  askAgain()
})
onNetworkChange(({ isConnected }) => {
  isOnline = !!isConnected
  if (isOnline) askAgain()
})

export const ForegroundTaskService = createService({
  show(options) {
    follow(options)
    if (hasAskedToNotify || getAppState() !== 'active') return
    hasAskedToNotify = true
    // The question shows only in front. Nothing waits for the answer: without the permission the service runs unseen.
    request('notifications').then(() => wake?.(), console.log)
  },
  update: (change) => follow(wanted && { ...wanted, ...change }),
  hide: () => follow(undefined),
})
