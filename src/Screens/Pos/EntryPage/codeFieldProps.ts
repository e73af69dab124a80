/** For an `EnterField` that takes a code: the keyboard corrects nothing, and its Enter key or leaving the field submits. */
export const codeFieldProps = (submit: () => void) =>
  ({
    autoCapitalize: 'none',
    autoCorrect: false,
    onEnter: submit,
    onSubmitEditing: submit,
    onEndEditing: submit,
  }) as const
