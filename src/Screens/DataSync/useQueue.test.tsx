/*
 * Checks that a newly dispatched task is on show within half a second, although the system clock
 * has jumped back.
 */
import { act, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { taskHandedOver } from '@/store/backgroundSync'
import { renderScreen } from '@/testing/renderScreen'
import { pass } from '@/testing/steps'
import { useQueue } from './useQueue'

const Length = () => <Text>{useQueue().queue.data.length}</Text>

test('new work shows at once, also after the clock was set back', async () => {
  jest.useFakeTimers()
  const { store } = renderScreen(<Length />)
  screen.getByText('0')
  // A wait worked out from the clock alone would now be an hour too long.
  jest.setSystemTime(Date.now() - 3600_000)
  act(() => void store.dispatch(taskHandedOver(null, { processName: 'goods-in', dataToSend: {} })))
  await pass(500)
  screen.getByText('1')
})
