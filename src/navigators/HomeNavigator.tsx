import { Navigation } from '@/Components/Navigation/Navigation'
import { homeStackRoutes } from './routeTables'
import { stackNavigator } from './stackNavigator'

/** The stack behind the drawer's first entry. */
export const HomeNavigator = stackNavigator(homeStackRoutes, () => <Navigation />)
