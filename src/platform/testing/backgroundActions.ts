// Android's side of the foreground service in unit tests. The package's own script runs on top of it.
import { AppRegistry, AppState } from 'react-native'

type Options = { taskName: string; taskDesc: string; foregroundServiceType?: string[] }

/** After so many minutes behind other apps Android 15 ends the service; only the app in front sets them back. */
const LIMIT_MINUTES = 6 * 60

export const playedService = {
  /** "silence": the start is accepted, and the service never comes up. */
  answer: 'start' as 'start' | 'refusal' | 'silence',
  state: 'off' as 'off' | 'starting' | 'up',
  /** Every text that the notification has shown. */
  texts: [] as string[],
  /** What would have crashed the app, or left a notification behind. */
  faults: [] as string[],
}

let clock: ReturnType<typeof setInterval> | undefined
let minutesBehind = 0

/** The script is not told, whoever stops the service. */
function stop() {
  if (playedService.state === 'starting') playedService.faults.push('stopped before it was up')
  playedService.state = 'off'
  clearInterval(clock)
}

function countMinutes(passed: number) {
  minutesBehind = AppState.currentState === 'background' ? minutesBehind + passed : 0
  if (minutesBehind >= LIMIT_MINUTES) stop()
}

export const RNBackgroundActions = {
  async start({ taskName, taskDesc, foregroundServiceType }: Options) {
    stop()
    if (!foregroundServiceType?.includes('dataSync')) playedService.faults.push('started without its type')
    if (playedService.answer === 'refusal') throw new Error('Not allowed from the background')
    if (playedService.answer === 'silence') return
    playedService.state = 'starting'
    setTimeout(() => {
      playedService.state = 'up'
      playedService.texts.push(taskDesc)
      countMinutes(0)
      clock = setInterval(countMinutes, 60_000, 1)
      AppRegistry.startHeadlessTask(1, taskName, {})
    })
  },
  async updateNotification({ taskDesc }: Options) {
    if (playedService.state !== 'up') playedService.faults.push('notified without a service')
    playedService.texts.push(taskDesc)
  },
  stop: async () => stop(),
}

export const nativeEventEmitter = { addListener() {} }
