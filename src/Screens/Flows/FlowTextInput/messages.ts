export const messages = {
  required: { id: 'flowTextInput.required', defaultMessage: '(Required)' },
}
