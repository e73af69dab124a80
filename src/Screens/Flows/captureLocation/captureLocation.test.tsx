import { act, fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { navigateTo, navigationRef } from '@/navigation/navigate'
import type { ParamsOf, ScreenProps } from '@/navigation/routes'
import { renderScreen } from '@/testing/renderScreen'
import { captureLocation } from './captureLocation'

const Asker = ({ navigation, onAnswer }: Partial<ScreenProps> & { onAnswer: jest.Mock }) => (
  <Text onPress={() => captureLocation(navigation!, 'To Location', () => false).then(onAnswer)}>ask</Text>
)

function ask() {
  const answered = jest.fn()
  const { getRoute } = renderScreen(<Asker onAnswer={answered} />)
  fireEvent.press(screen.getByText('ask'))
  return { answered, params: getRoute()?.params as ParamsOf<'Location'> }
}
const goBack = () => act(async () => navigationRef.goBack())

test('a look at typed entry leaves the question open, and the confirmed location answers it', async () => {
  const { answered, params } = ask()
  act(() => navigateTo('LocationManualScan'))
  await goBack()
  params.onLocationConfirm?.({ id: '', name: 'A-01' })
  await goBack()
  expect(answered.mock.calls).toEqual([[{ _id: '', name: 'A-01' }]])
})

test('leaving the location screen answers with nothing', async () => {
  const { answered } = ask()
  await goBack()
  expect(answered.mock.calls).toEqual([[null]])
})
