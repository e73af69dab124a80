import { Login } from '@/Screens/Login/Login'
import { MultiFactor } from '@/Screens/MultiFactor/MultiFactor'
import { nestedStack } from './nestedStack'

/** What a signed-out user sees. */
export const AuthNavigator = nestedStack({ Login, MultiFactor })
