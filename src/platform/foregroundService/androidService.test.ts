// biome-ignore lint/correctness/useReactNativePlatformComponents: a test of the Android side
import { PermissionsAndroid, Platform } from 'react-native'
import { BackgroundServiceOptions } from '@/services/sync/syncSettings'
import { playedService } from '../testing/backgroundActions'
import { ForegroundTaskService } from '.'

jest.useFakeTimers()
const pass = (ms = 1) => jest.advanceTimersByTimeAsync(ms)

/** Starts work that goes on until the function returned is called. */
async function startWork() {
  let finish: (() => void) | undefined
  await ForegroundTaskService.start(() => new Promise((resolve) => (finish = resolve)), BackgroundServiceOptions)
  expect(finish).toBeDefined()
  return finish!
}

beforeEach(() => Object.assign(playedService, { answer: 'start', texts: [], faults: [] }))
afterEach(() => expect(playedService).toMatchObject({ state: 'off', faults: [] }))

test('is up for as long as the work, with its newest text, while the question about notifications is open', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(33)
  const ask = jest.spyOn(PermissionsAndroid, 'request').mockReturnValue(new Promise(() => {}))
  const finish = await startWork()
  await ForegroundTaskService.updateNotification({ taskDesc: 'Task 1 of 1' })
  await pass()
  expect(playedService).toMatchObject({ state: 'up', texts: ['Starting Background Sync', 'Task 1 of 1'] })
  expect(ask).toHaveBeenCalledWith('android.permission.POST_NOTIFICATIONS', undefined)
  finish()
  await pass()
})

test('work that ends, and more that starts, before the service is up', async () => {
  await ForegroundTaskService.start(async () => {}, BackgroundServiceOptions)
  const finish = await startWork()
  await pass()
  expect(playedService.state).toBe('up')
  finish()
  await pass()
  await ForegroundTaskService.start(async () => {}, BackgroundServiceOptions)
  await pass()
})

test.each(['refusal', 'silence'] as const)('the work runs after a %s, and asks again later', async (answer) => {
  playedService.answer = answer
  const finish = await startWork()
  await ForegroundTaskService.updateNotification({ taskDesc: 'Chunk 1' })
  await pass(10_000)
  expect(playedService.state).toBe('off')
  expect(ForegroundTaskService.isRunning()).toBe(true)

  playedService.answer = 'start'
  await ForegroundTaskService.updateNotification({ taskDesc: 'Chunk 2' })
  await pass()
  expect([playedService.state, playedService.texts.at(-1)]).toEqual(['up', 'Chunk 2'])
  finish()
  await pass()
})
