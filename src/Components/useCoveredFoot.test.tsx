/*
 * Renders a sheet and a toast together under a faked keyboard and a fixed bottom inset, then reads
 * their distance from the foot out of the flattened styles.
 */
import { screen } from '@testing-library/react-native'
import { StyleSheet, Text } from 'react-native'
import { KeyboardController, useKeyboardState } from 'react-native-keyboard-controller'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { renderScreen } from '@/testing/renderScreen'
import { Sheet } from './Sheet/Sheet'
import { ToastHost } from './ToastHost/ToastHost'

const BAR = 48
const GAP = 16

// Edge to edge, Android counts the keyboard's height from the window's edge.
test.each([
  ['the navigation bar', 0, { sheet: BAR, toast: BAR + GAP }],
  ['the keyboard, which stands over that bar', 300, { sheet: 300 + GAP, toast: 300 + GAP }],
])('sheets and toasts keep clear of %s', (_case, height, expected) => {
  // Only height and visibility are replaced; the rest of the state stays as the library's mock
  // gives it.
  const keyboard = { ...KeyboardController.state(), height, isVisible: height > 0 }
  // Runs the caller's own selector on the faked state, so the hook's choice of `height` is tested
  // too.
  jest.mocked(useKeyboardState).mockImplementation((select) => select!(keyboard))
  renderScreen(
    <SafeAreaInsetsContext.Provider value={{ top: 24, left: 0, right: 0, bottom: BAR }}>
      <Sheet isVisible onRequestClose={() => {}} testID="sheet">
        <Text>Content</Text>
      </Sheet>
      <ToastHost />
    </SafeAreaInsetsContext.Provider>,
  )
  const sheet = StyleSheet.flatten(screen.getByTestId('sheet').props.style).paddingBottom
  const toast = StyleSheet.flatten(screen.UNSAFE_getByProps({ role: 'status' }).props.style).bottom
  // The larger cover counts, not the sum: an open keyboard gives 300 + 16 = 316, without the bar's
  // 48.
  expect({ sheet, toast }).toEqual(expected)
})
