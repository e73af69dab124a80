import { renderHook } from '@testing-library/react-native'
import useWebSocket from 'react-use-websocket'
import { useOrderUpdates } from './useOrderUpdates'

jest.mock('react-use-websocket', () => ({ __esModule: true, default: jest.fn() }))

test('a gap is told when the connection goes and when it is back, but not at the first connection', () => {
  const handleGap = jest.fn()
  renderHook(() => useOrderUpdates('O', undefined, handleGap))
  const { onOpen, onClose } = jest.mocked(useWebSocket).mock.lastCall?.[1] ?? {}
  for (const tell of [onOpen, onClose, onOpen]) tell?.({} as never)
  expect(handleGap.mock.calls).toEqual([[false], [true]])
})
