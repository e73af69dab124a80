/*
 * Shows queued alerts through React Native's `Alert`, noting each button tap before the button's
 * own handler runs.
 */
import { Alert } from 'react-native'
import { noteAlertTap } from '../taps'
import { createAlertQueue } from './queue'

export const alert = createAlertQueue((title, message, buttons, options) => {
  const noted = buttons?.map((button) => ({
    ...button,
    onPress() {
      noteAlertTap()
      button.onPress?.()
    },
  }))
  Alert.alert(title, message, noted, options)
})
