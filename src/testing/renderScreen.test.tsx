/*
 * Checks that `renderScreen` gives a component what a screen relies on: route parameters, a store
 * with the given state, translated texts and working navigation. The sample puts the first three
 * into one line of text and navigates when it is pressed.
 */
import { useRoute } from '@react-navigation/native'
import { fireEvent, screen } from '@testing-library/react-native'
import { useIntl } from 'react-intl'
import { Text } from 'react-native'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { useAppSelector } from '@/store'
import { renderScreen } from './renderScreen'

function Sample() {
  const { params } = useRoute() as { params?: { title: string } }
  const isOnline = useAppSelector((state) => state.application.connectivity)
  const { formatMessage } = useIntl()
  return (
    <Text onPress={() => navigateTo('BatchScan', { title: 'Goods in' })}>
      {[params?.title, isOnline ? 'online' : 'offline', formatMessage(commonMessages.ok)].join(' ')}
    </Text>
  )
}

test('a screen finds its parameters, the store, its texts and the way to other screens', () => {
  const { getRoute } = renderScreen(<Sample />, {
    state: { application: { connectivity: true } },
    params: { title: 'Orders' },
  })
  // Finding this one text proves parameters, store and translation together; a missing part would
  // change it.
  fireEvent.press(screen.getByText('Orders online OK'))
  expect(getRoute()).toMatchObject({ name: 'BatchScan', params: { title: 'Goods in' } })
})
