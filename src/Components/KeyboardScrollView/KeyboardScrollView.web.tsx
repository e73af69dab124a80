import { ScrollView } from 'react-native'

/** The browser itself scrolls to the field being typed in. */
export const KeyboardScrollView = ScrollView
