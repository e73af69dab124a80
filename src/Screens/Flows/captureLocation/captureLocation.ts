import type { Location } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'

interface RouteTree {
  routes?: readonly { name: string; state?: RouteTree }[]
}

const containsLocationScan = (state?: RouteTree): boolean =>
  !!state?.routes?.some((route) => route.name === 'Location' || containsLocationScan(route.state))

/** Opens the location screen over the caller. Gives what the user confirmed there, or null once they have left it. */
export function captureLocation(
  navigation: Pick<ScreenNavigation, 'addListener'>,
  title: string,
  /** whether the caller has met this item, whose code is then no location */
  isItemTag: (tag: string) => boolean,
) {
  return new Promise<Location | null>((resolve) => {
    const settle = (location: Location | null) => {
      stopListening()
      resolve(location)
    }
    let wasShown = false
    // The screen reports a confirmation before it leaves the stack, so a location always wins over the null.
    const stopListening = navigation.addListener('state', ({ data }) => {
      if (containsLocationScan(data.state)) wasShown = true
      else if (wasShown) settle(null)
    })
    navigateTo('Location', {
      title,
      isLocation: true,
      isItemTag,
      onLocationConfirm: ({ id = '', name = '' }) => settle({ _id: id, name }),
      popAfterConfirm: true,
    })
  })
}
