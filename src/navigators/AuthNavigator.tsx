import { signInRoutes } from '@/Screens/SignIn/routes'
import { stackNavigator } from './stackNavigator'

/** What a signed-out user sees. */
export const AuthNavigator = stackNavigator(signInRoutes)
