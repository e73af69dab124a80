import { CommonActions } from '@react-navigation/native'
import { navigateTo } from './navigate'
import type { ParamsOf, ScreenNavigation } from './routes'

const RESET_DELAY_MS = 1000

/** Shows the result of a booking. Once it has slid in, the steps that led there go, so that "back" leads Home. */
export function goToConfirmation(navigation: ScreenNavigation, params: ParamsOf<'Confirmation'>) {
  navigateTo('Confirmation', params)
  const shown = navigation.getState().routes.findLast(({ name }) => name === 'Confirmation')
  setTimeout(() => {
    const { routes } = navigation.getState()
    const place = routes.findIndex(({ key }) => key === shown?.key)
    if (place < 0) return
    // What the user has opened from the result meanwhile stays.
    const kept = routes.filter(({ name }, index) => name === 'Home' || index >= place)
    const stack = { index: kept.length - 1, routes: kept } as Parameters<typeof CommonActions.reset>[0]
    navigation.dispatch(CommonActions.reset(stack))
  }, RESET_DELAY_MS)
}
