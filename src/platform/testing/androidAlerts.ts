// Android's side of alerts in unit tests, by the rules of React Native's DialogModule. Its `Alert` runs on top of it.
import { NativeModules } from 'react-native'
import { tellAppState } from './appState'

const buttons = ['buttonPositive', 'buttonNegative', 'buttonNeutral'] as const
type Config = { title: string; cancelable: boolean } & Partial<Record<(typeof buttons)[number], string>>
type OnAction = (action: string, button?: string) => void

let isInFront = true
let standing: { config: Config; onAction: OnAction } | undefined

function take() {
  const taken = standing
  standing = undefined
  return taken
}

NativeModules.DialogManagerAndroid = {
  getConstants: () => Object.fromEntries([...buttons, 'buttonClicked', 'dismissed'].map((name) => [name, name])),
  showAlert(config: Config, _onError: unknown, onAction: OnAction) {
    if (!isInFront) return // kept nowhere, and nobody is told
    playedAlerts.takeAway()
    standing = { config, onAction }
  },
}

export const playedAlerts = {
  /** The title of the alert on the screen. One that stands when the screen goes off is back with it. */
  getTitle: () => (isInFront ? standing?.config.title : undefined),
  /** The user presses a button, and the app hears of it once the function given back is called. */
  press(text: string) {
    const { config, onAction } = take()!
    const button = buttons.find((name) => config[name] === text)
    return () => onAction('buttonClicked', button)
  },
  touchOutside() {
    if (standing?.config.cancelable) playedAlerts.takeAway()
  },
  /** For another alert, or with the activity. */
  takeAway: () => take()?.onAction('dismissed'),
  /** The app hears of it once the function given back is called. */
  switchScreen(isOn: boolean) {
    isInFront = isOn
    return () => tellAppState(isOn ? 'active' : 'background')
  },
}
