import { CommonActions } from '@react-navigation/native'
import type { ProcessRouteParams } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ReturnParams } from '@/navigation/routeParams'
import type { ScreenNavigation } from '@/navigation/routes'

/** "Repeat": the screen that took this item's code takes the next one's, with nothing but Home beneath it. */
export function repeatProcess(navigation: ScreenNavigation, params: Partial<ProcessRouteParams & ReturnParams>) {
  if (!navigation.isFocused()) return // a second press
  const { title, captureLocation, name, returnScreen = 'ScanProduct' } = params
  navigation.popToTop()
  navigateTo(returnScreen, { title, captureLocation, name })
}

/** "Done": Home, built afresh. */
export function endProcess(navigation: ScreenNavigation) {
  if (navigation.isFocused()) navigation.dispatch(CommonActions.reset({ index: 0, routes: [{ name: 'Home' }] }))
}
