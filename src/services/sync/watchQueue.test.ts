/*
 * Checks that a waiting task starts the sync service without the help of a timer once the app is
 * in the background. The steps of each case run in a row, with no time passing between them.
 */
import type { User } from '@/constants'
import { tellAppState } from '@/platform/testing/appState'
import { persistor, store } from '@/store'
import { LOGIN } from '@/store/auth'
import { backgroundSyncInitialState, taskHandedOver } from '@/store/backgroundSync'
import { restoreSlices } from '@/store/rootReducer'
import { startBackgroundService } from './foregroundSync'
import { watchQueue } from './watchQueue'

jest.mock('./foregroundSync', () => ({ isSyncRunning: () => false, startBackgroundService: jest.fn(async () => {}) }))

const handOver = () => store.dispatch(taskHandedOver(null, { processName: 'goods-in', dataToSend: { items: [{}] } }))

test.each([
  ['right after it', [handOver, () => tellAppState('background')]],
  ['right before it', [() => tellAppState('background'), handOver]],
])(
  'the service starts although the power key was pressed %s: timers stand still from then on',
  async (_case, steps) => {
    await persistor.restored
    // The clock is never advanced here, so a start that still hung on the delay would count as no
    // call.
    jest.useFakeTimers()
    tellAppState('active')
    // Empties the queue, so the task handed over is the only one.
    store.dispatch(restoreSlices({ backgroundSync: backgroundSyncInitialState }))
    store.dispatch(LOGIN({ _id: 'ana' } as User))
    jest.mocked(startBackgroundService).mockClear()
    const stopWatching = watchQueue()
    for (const step of steps) step()
    expect(startBackgroundService).toHaveBeenCalledTimes(1)
    stopWatching()
  },
)
