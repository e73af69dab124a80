// Android's side of the foreground service in unit tests. The package's own script runs on top of it.
import { AppRegistry } from 'react-native'

type Options = { taskName: string; taskDesc: string; foregroundServiceType?: string[] }

export const playedService = {
  /** "silence": the start is accepted, and the service never comes up. */
  answer: 'start' as 'start' | 'refusal' | 'silence',
  state: 'off' as 'off' | 'starting' | 'up',
  /** Every text that the notification has shown. */
  texts: [] as string[],
  /** What would have crashed the app, or left a notification behind. */
  faults: [] as string[],
}

function stop() {
  if (playedService.state === 'starting') playedService.faults.push('stopped before it was up')
  playedService.state = 'off'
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
