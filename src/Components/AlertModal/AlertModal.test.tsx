/*
 * Covers the two ways the dialog behaves: with a period it asks to be closed when the time is up,
 * and with a confirm action it leaves closing to a separate button.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/testing/renderScreen'
import { AlertModal } from './AlertModal'

test('an alert with a period counts down and then asks to be closed', () => {
  // Faked before rendering, because the countdown sets its interval as soon as the dialog is
  // mounted.
  jest.useFakeTimers()
  const onRequestClose = jest.fn()
  renderScreen(
    <AlertModal alertModal={{ title: 'Added' }} autocompleteAlertSeconds={3} onRequestClose={onRequestClose} />,
  )
  // Two of the three seconds pass, so one is left and nothing is asked yet.
  act(() => jest.advanceTimersByTime(2000))
  screen.getByText('Autocloses in 1s')
  expect(onRequestClose).not.toHaveBeenCalled()
  act(() => jest.advanceTimersByTime(1000))
  expect(onRequestClose).toHaveBeenCalledTimes(1)
  jest.useRealTimers()
})

test('sections stand in place of the message, and the confirm button does not close', () => {
  const onRequestClose = jest.fn()
  const onPress = jest.fn()
  renderScreen(
    <AlertModal
      alertModal={{
        title: 'Problems',
        message: 'Hidden',
        sections: [{ heading: 'BOX-1', lines: ['Not on the list'] }],
      }}
      confirmAction={{ text: 'Repeat', onPress }}
      onRequestClose={onRequestClose}
    />,
  )
  // The content has both a message and sections, and the sections win.
  screen.getByText('Not on the list')
  expect(screen.queryByText('Hidden')).toBeNull()
  fireEvent.press(screen.getByText('Repeat'))
  expect(onPress).toHaveBeenCalled()
  expect(onRequestClose).not.toHaveBeenCalled()
  // This button is there because a confirm action is given without a period.
  fireEvent.press(screen.getByText('Close'))
  expect(onRequestClose).toHaveBeenCalled()
})
