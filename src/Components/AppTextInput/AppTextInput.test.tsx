/*
 * Checks when a text field offers its clear button and what the Done key does to the focus.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/testing/renderScreen'
import { AppTextInput, type AppTextInputProps } from './AppTextInput'

/**
 * Each case holds a name, the props and whether a clear button is expected. In the last one false
 * is neither null nor undefined, so it counts as an adornment and keeps the button away.
 */
const cases: [string, AppTextInputProps, boolean][] = [
  ['with a text', { value: 'a' }, true],
  ['when empty', { value: '' }, false],
  ['when disabled', { value: 'a', disabled: true }, false],
  ['when it may not be cleared', { value: 'a', clearable: false }, false],
  ['with its place taken, if only by nothing', { value: 'a', rightAdornment: false }, false],
]

test.each(cases)('a field %s can be cleared: %#', (_case, props, canClear) => {
  const onChangeText = jest.fn()
  renderScreen(<AppTextInput label="Name" onChangeText={onChangeText} testID="name" {...props} />)
  const clear = screen.queryByTestId('name-clear')
  if (clear) fireEvent.press(clear)
  // One check serves both outcomes: a press reports one empty text, and a missing button leaves no
  // calls.
  expect(onChangeText.mock.calls).toEqual(canClear ? [['']] : [])
})

// An undefined blurOnSubmit leaves the key to React Native, which begins a new line in a multiline
// field.
test.each<[string, AppTextInputProps, boolean | undefined]>([
  ['leaves the focus to whoever takes it', { onSubmitEditing: jest.fn() }, false],
  ['still begins a new line', { multiline: true }, undefined],
])('the Done key %s', (_case, props, blurOnSubmit) => {
  renderScreen(<AppTextInput label="Name" {...props} />)
  expect(screen.getByLabelText('Name').props.blurOnSubmit).toBe(blurOnSubmit)
})
