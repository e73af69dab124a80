import { KeyboardAwareScrollView } from 'react-native-keyboard-controller'

/** Scrolls a form so that the keyboard never covers the field being typed in. */
export const KeyboardScrollView = KeyboardAwareScrollView
