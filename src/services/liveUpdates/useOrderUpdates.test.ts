import { act, renderHook } from '@testing-library/react-native'
import { AppConfig } from '@/api/AppConfig'
import { storeToken } from '@/api/session'
import { pass } from '@/testing/steps'
import { useOrderUpdates } from './useOrderUpdates'

let sockets: PlayedSocket[]

class PlayedSocket {
  onmessage?: (message: { data: string }) => void
  onerror?: (event: object) => void
  onclose?: (event: object) => void
  close = jest.fn()
  constructor(readonly url: string) {
    sockets.push(this)
  }
}

async function open() {
  const onUpdate = jest.fn()
  const { unmount } = renderHook(() => useOrderUpdates('O1', onUpdate))
  await pass(0)
  return { onUpdate, unmount }
}

beforeEach(async () => {
  sockets = []
  AppConfig.WEBSOCKET_PROD = 'wss://live/prod'
  Object.assign(globalThis, { WebSocket: PlayedSocket })
  await storeToken('SECRET')
  jest.useFakeTimers()
})
afterEach(() => jest.useRealTimers())

test('every update of a burst is handed on, and nothing else', async () => {
  const { onUpdate } = await open()
  const updates = ['a', 'b', 'c'].map((itemId, filledQuantity) => ({ type: 'add', itemId, filledQuantity }))
  const others = ['pong', 'null', '{"type":"remove","itemId":"a","filledQuantity":1}', '{"type":"add","itemId":"a"}']
  act(() => {
    for (const data of [...others, ...updates.map((update) => JSON.stringify(update))])
      sockets[0]!.onmessage?.({ data })
  })
  expect(onUpdate.mock.calls.flat()).toEqual(updates)
})

test('a build without an address for live updates hands the token to no socket', async () => {
  AppConfig.WEBSOCKET_PROD = ''
  jest.spyOn(console, 'error').mockImplementation()
  await open()
  expect(sockets).toEqual([])
})

test('a lost connection is opened again for as long as the screen lives, and no log names the token', async () => {
  const logs = (['log', 'warn', 'error'] as const).map((level) => jest.spyOn(console, level).mockImplementation())
  const { unmount } = await open()
  expect(sockets[0]!.url).toContain('channelId=order/O1&authorization=SECRET')
  for (let lost = 0; lost < 30; lost++) {
    const socket = sockets[lost]!
    act(() => {
      socket.onerror?.({ target: socket, message: socket.url })
      socket.onclose?.({ target: socket })
    })
    await pass(15_000)
  }
  expect(sockets).toHaveLength(31)
  unmount()
  expect(sockets[30]!.close).toHaveBeenCalled()
  expect(JSON.stringify(logs.map(({ mock }) => mock.calls))).not.toContain('SECRET')
})
