/*
 * Checks when the stepper reports a quantity: on blur, on a button press and on unmounting, but
 * not while text is being typed.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/testing/renderScreen'
import { QtyStepper } from './QtyStepper'

/**
 * The mock never feeds a new value back, so the stepper keeps the value it was drawn with.
 */
const draw = (value: number) => {
  const onChange = jest.fn()
  const view = renderScreen(<QtyStepper value={value} onChange={onChange} testID="qty" />)
  return { onChange, view }
}

// An `undefined` result means that `onChange` must not be called at all.
test.each([
  ['12', 12],
  ['7.9', 7],
  ['3 boxes', undefined], // the current value
  ['0', 1],
  ['-4', 1],
  ['', undefined],
  ['many', undefined],
])('"%s" typed over 3 reports %s', (text, reported) => {
  const { onChange } = draw(3)
  const field = screen.getByTestId('qty-input')
  fireEvent.changeText(field, text)
  expect(onChange).not.toHaveBeenCalled()
  fireEvent(field, 'blur')
  expect(onChange.mock.calls).toEqual(reported === undefined ? [] : [[reported]])
  expect(field.props.value).toBe('3') // until the owner takes it over
})

// No blur is sent before the press, so 21 can only come from the typed 20, not from the value 1.
test('the buttons step from what is typed, and never below one', () => {
  const { onChange } = draw(1)
  expect(screen.getByTestId('qty-minus')).toBeDisabled()
  fireEvent.changeText(screen.getByTestId('qty-input'), '20')
  fireEvent.press(screen.getByTestId('qty-plus'))
  expect(onChange.mock.calls).toEqual([[21]])
})

test('what is typed counts when the stepper goes away with its sheet', () => {
  const { onChange, view } = draw(3)
  fireEvent.changeText(screen.getByTestId('qty-input'), '8')
  view.unmount()
  expect(onChange.mock.calls).toEqual([[8]])
})
