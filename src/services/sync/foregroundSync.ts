import { ForegroundTaskService } from '@/platform/foregroundService'
import { onSessionAction } from '@/store'
import { veryIntensiveTask } from './syncRun'
import { BackgroundServiceOptions } from './syncSettings'

let currentRun: AbortController | undefined

export const isSyncRunning = () => ForegroundTaskService.isRunning()

export async function startBackgroundService() {
  const run = new AbortController()
  currentRun = run
  await ForegroundTaskService.start(() => veryIntensiveTask(run.signal), BackgroundServiceOptions)
}

/** Ends the run in progress: nothing more is sent or stored by it. */
export async function stopBackgroundService() {
  currentRun?.abort()
  currentRun = undefined
  if (!ForegroundTaskService.isRunning()) return
  // The platform's service ends when the task it was last given returns.
  await ForegroundTaskService.start(async () => console.log('STOPPED!!'), BackgroundServiceOptions)
}

onSessionAction(() => {
  stopBackgroundService().catch((error) => console.error('[stopBackgroundService]', error))
})
