/*
 * Drives the date field as a user would, through its accessible names: opening the picker,
 * choosing, and confirming or cancelling. The tests check that a choice is reported on OK, and
 * what the field does with values it cannot accept.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/testing/renderScreen'
import { AppDateInput } from './AppDateInput'

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

test('a day is chosen in the picker, and none that is too early', () => {
  const onChange = jest.fn()
  // In the afternoon of the 10th, while the field's own value lies before it.
  const minimumDate = new Date('2026-03-10T15:00:00')
  renderScreen(<AppDateInput label="Expiry" value="2026-03-05" onChange={onChange} minimumDate={minimumDate} />)
  press('Expiry, 5 Mar 2026')
  // Cancelling closes the picker without reporting anything.
  press('Cancel')
  expect(onChange).not.toHaveBeenCalled()

  press('Expiry, 5 Mar 2026')
  // The 9th lies before the minimum, so this press must not count; the 17th of the next month is
  // the choice that does.
  press('9 March 2026')
  press('next month')
  press('17 April 2026')
  press('OK')
  expect(onChange).toHaveBeenCalledTimes(1)
  expect(onChange.mock.calls[0][0].toISOString().slice(0, 10)).toBe('2026-04-17')
  // The picker is gone once OK has been pressed.
  expect(screen.queryByRole('button', { name: 'OK' })).toBeNull()
})

test('a text that is no date leaves the field empty', () => {
  renderScreen(<AppDateInput placeholder="Pick a day" value="soon" onChange={() => {}} onClear={() => {}} />)
  screen.getByText('Pick a day')
  // Even with `onClear` given, there is nothing to clear while no valid date is shown.
  expect(screen.queryByRole('button', { name: 'clear' })).toBeNull()
})

test('the time that is chosen is the one shown, typed or stepped', () => {
  const onChange = jest.fn()
  renderScreen(<AppDateInput label="Time" mode="time" value={new Date(2026, 2, 5, 8, 30)} onChange={onChange} />)
  fireEvent.press(screen.getByRole('button', { name: /^Time, / }))
  const minutes = screen.getByLabelText('minutes')
  // Typed in steps: 4 is taken on the way to 45, but 75 is no minute and leaves 45 standing.
  fireEvent.changeText(minutes, '4')
  fireEvent.changeText(minutes, '45')
  fireEvent.changeText(minutes, '75')
  expect(minutes.props.value).toBe('45')
  press('minutes plus')
  expect(minutes.props.value).toBe('46')
  press('OK')
  // The step made 45 into 46, while the day and the hour stay those of the given value. The single
  // call shows that typing and stepping report nothing before OK.
  expect(onChange.mock.calls).toEqual([[new Date(2026, 2, 5, 8, 46)]])
})
