// biome-ignore lint/correctness/useReactNativePlatformComponents: a test of the Android side
import { PermissionsAndroid, Platform } from 'react-native'
import { BackgroundServiceOptions } from '@/services/sync/syncSettings'
import type { NetworkState } from '../network/types'
import { tellAppState } from '../testing/appState'
import { playedService } from '../testing/backgroundActions'
import { ForegroundTaskService } from '.'

jest.mock('../network', () => {
  const listeners: ((network: NetworkState) => void)[] = []
  return {
    onNetworkChange: (listener: (network: NetworkState) => void) => listeners.push(listener),
    setConnected: (isConnected: boolean) => {
      for (const tell of listeners) tell({ isConnected, isInternetReachable: isConnected })
    },
  }
})
const { setConnected } = jest.requireMock<{ setConnected(isConnected: boolean): void }>('../network')

jest.useFakeTimers()
const pass = (ms = 1) => jest.advanceTimersByTimeAsync(ms)
const MINUTE = 60_000

/** Starts work that goes on until the function returned is called. */
async function startWork() {
  let finish: (() => void) | undefined
  await ForegroundTaskService.start(() => new Promise((resolve) => (finish = resolve)), BackgroundServiceOptions)
  expect(finish).toBeDefined()
  return finish!
}

beforeEach(() => {
  Object.assign(playedService, { answer: 'start', texts: [], faults: [] })
  tellAppState('active')
  setConnected(true)
})
afterEach(() => expect(playedService).toMatchObject({ state: 'off', faults: [] }))

test('is up for as long as the work, with its newest text, while the question about notifications is open', async () => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(33)
  const ask = jest.spyOn(PermissionsAndroid, 'request').mockReturnValue(new Promise(() => {}))
  const finish = await startWork()
  await ForegroundTaskService.updateNotification({ taskDesc: 'Task 1 of 1' })
  await pass()
  expect(playedService).toMatchObject({ state: 'up', texts: ['Starting Background Sync', 'Task 1 of 1'] })
  expect(ask.mock.calls[0]?.[0]).toBe('android.permission.POST_NOTIFICATIONS')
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

test('work that starts in the very moment in which the service ends has one of its own', async () => {
  for (let steps = 0; steps < 10; steps++) {
    const finishFirst = await startWork()
    await pass()
    finishFirst()
    for (let step = 0; step < steps; step++) await null
    const finish = await startWork()
    await pass()
    expect(playedService).toMatchObject({ state: 'up', faults: [] })
    finish()
    await pass()
  }
})

test.each(['refusal', 'silence'] as const)('the work runs after a %s, and asks again later', async (answer) => {
  playedService.answer = answer
  const finish = await startWork()
  await ForegroundTaskService.updateNotification({ taskDesc: 'Chunk 1' })
  await pass(10_000)
  expect(playedService.state).toBe('off')
  expect(ForegroundTaskService.isRunning()).toBe(true)

  playedService.answer = 'start'
  jest.setSystemTime(Date.now() - 60 * MINUTE) // a clock that was wrong is set right
  await ForegroundTaskService.updateNotification({ taskDesc: 'Chunk 2' })
  await pass()
  expect([playedService.state, playedService.texts.at(-1)]).toEqual(['up', 'Chunk 2'])
  finish()
  await pass()
})

test('work that outlasts the hours Android allows has its service again once the app is in front', async () => {
  const finish = await startWork()
  await pass()
  tellAppState('background')
  await pass(5 * 60 * MINUTE)
  expect(playedService.state).toBe('up')
  await pass(2 * 60 * MINUTE)
  await ForegroundTaskService.updateNotification({ taskDesc: 'Chunk 2' })
  expect(playedService.state).toBe('off')
  tellAppState('active')
  await pass()
  expect([playedService.state, playedService.texts.at(-1)]).toEqual(['up', 'Chunk 2'])
  finish()
  await pass()
})

test.each([
  ['the app is in front', async () => tellAppState('active')],
  ['the connection is', async () => setConnected(true)],
  [
    'the app is in front, where Android refuses it before',
    async () => {
      playedService.answer = 'refusal'
      setConnected(true)
      await pass()
      playedService.answer = 'start'
      tellAppState('active')
    },
  ],
])('without a connection it outlasts a dead spot, not the night, and is back when %s', async (_case, comeBack) => {
  const finish = await startWork()
  await pass()
  setConnected(false)
  await pass(60 * MINUTE) // with the app in front
  tellAppState('background')
  await pass(10 * MINUTE)
  expect(playedService.state).toBe('up')
  await pass(10 * MINUTE)
  await ForegroundTaskService.updateNotification({ taskDesc: 'Waiting for network' })
  await pass()
  expect([playedService.state, ForegroundTaskService.isRunning()]).toEqual(['off', true])
  await comeBack()
  await pass()
  expect(playedService.state).toBe('up')
  finish()
  await pass()
})
