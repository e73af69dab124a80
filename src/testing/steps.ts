import { act, fireEvent, screen } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'

// What the user does in a screen's test.

/** Does the work, and lets the screen draw what follows from it, answers that come at once included. */
export async function settle(work?: () => unknown) {
  await act(async () => void work?.())
  await act(async () => {})
}

/** The built-in scanner delivers the codes, with no draw between them. */
export const scan = (...codes: string[]) => settle(() => codes.map((code) => DeviceEventEmitter.emit('onScan', code)))

export const press = (name: string | RegExp) => settle(() => fireEvent.press(screen.getByRole('button', { name })))

/** Under played timers. */
export const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms))
