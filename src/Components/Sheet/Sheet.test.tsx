/*
 * Checks how a sheet closes and how high it is at its first drawing. The back button is tried on a
 * small screen that owns the sheet's visibility, while the drag and the height use a sheet that is
 * simply held open.
 */
import BottomSheet from '@gorhom/bottom-sheet'
import { useNavigation } from '@react-navigation/native'
import { act, fireEvent, screen } from '@testing-library/react-native'
import { useEffect, useState } from 'react'
import { DeviceEventEmitter, Dimensions, Text } from 'react-native'
import { onBack } from '@/platform/hardwareBack'
import { renderScreen } from '@/testing/renderScreen'
import { Sheet } from './Sheet'

/**
 * Reads the navigation from inside the sheet. The content is drawn beside the screens, so this
 * finds it only because `Sheet` hands the navigation context on.
 */
function Content() {
  const isFocused = useNavigation().isFocused()
  return <Text>{isFocused ? 'on the screen in front' : 'elsewhere'}</Text>
}

const onLeave = jest.fn(() => true)

function Screen() {
  // Starts closed and opens in an effect, so the sheet goes through a real opening.
  const [isVisible, setIsVisible] = useState(false)
  useEffect(() => setIsVisible(true), [])
  // As a screen does whose question depends on its state: it begins to listen again while the sheet is open.
  useEffect(() => onBack(onLeave))
  return (
    <Sheet isVisible={isVisible} onRequestClose={() => setIsVisible(false)} title="Sort by">
      <Content />
    </Sheet>
  )
}

test('the back button closes an open sheet before it leaves the screen', () => {
  renderScreen(<Screen />)
  screen.getByRole('heading', { name: 'Sort by' })
  screen.getByText('on the screen in front')
  const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'))
  pressBack()
  expect(screen.queryByText('Sort by')).toBeNull()
  expect(onLeave).not.toHaveBeenCalled()
  // Closing has removed the sheet's own listener, so this press reaches the screen's.
  pressBack()
  expect(onLeave).toHaveBeenCalledTimes(1)
})

test.each([false, true])('a drag closes a sheet unless it is locked: %s', (isLocked) => {
  const onRequestClose = jest.fn()
  renderScreen(
    <Sheet {...{ isLocked, onRequestClose }} isVisible title="Print">
      {null}
    </Sheet>,
  )
  // Marks the sheet as grabbed. Without it `Sheet` takes the closing for a late report of an
  // earlier one, and the unlocked case would count 0 calls.
  fireEvent(screen.getByRole('heading', { name: 'Print' }), 'startShouldSetResponderCapture')
  act(() => screen.UNSAFE_getByType(BottomSheet).props.onClose?.())
  expect(onRequestClose).toHaveBeenCalledTimes(isLocked ? 0 : 1)
})

test('a sheet of a given height has it before anything is measured, so that a list draws only what fits', () => {
  renderScreen(
    <Sheet isVisible onRequestClose={() => {}} height={0.5} testID="list">
      {null}
    </Sheet>,
  )
  // The height is the share of the window plus the keyboard, capped below the top inset: with no
  // keyboard, 0.5 of 800 gives 400.
  expect(screen.getByTestId('list')).toHaveStyle({ height: Dimensions.get('window').height / 2 })
})
