/*
 * Narrows React Native's app states to three, for reading and listening alike; any other value,
 * such as `unknown`, counts as active.
 */
import { AppState as NativeAppState } from 'react-native'
import type { AppState, GetAppState, OnAppStateChange } from './types'

const named = (state: string): AppState => (state === 'background' || state === 'inactive' ? state : 'active')

export const getAppState: GetAppState = () => named(NativeAppState.currentState)

export const onAppStateChange: OnAppStateChange = (listener) => {
  const subscription = NativeAppState.addEventListener('change', (state) => listener(named(state)))
  return () => subscription.remove()
}
