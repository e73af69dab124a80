import { AppState } from 'react-native'

/** Plays leaving the app, as the power key does too, and returning to it. */
export function tellAppState(state: 'active' | 'background') {
  AppState.currentState = state
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state)
}
