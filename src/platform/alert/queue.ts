import { getAppState, onAppStateChange } from '../appState'
import { createTurns } from '../turns'
import { openQuestion } from './questions'
import type { ShowAlert } from './types'

/** The second tap of a double tap comes within this time. */
const DOUBLE_TAP_MS = 500

/**
 * Lets the alerts wait for each other, and for the app to be in front. `show` is the system's own way, by which an alert
 * takes the place of the one that stands.
 */
export function createAlertQueue(show: ShowAlert): ShowAlert {
  const inTurn = createTurns()
  const justAsked = new Set<string>()

  // At each return also one that was shown before: Android tells nobody when the screen went off before it stood.
  let showCurrent = () => {}
  onAppStateChange(() => showCurrent())

  return (title, message = '', buttons = [{ text: 'OK' }], { cancelable = false, onDismiss } = {}) => {
    const question = `${title}\n${message}`
    if (buttons.length > 1) {
      // Until Android has drawn a question, the button that asks it still takes taps.
      if (justAsked.has(question)) return onDismiss?.()
      justAsked.add(question)
      setTimeout(() => justAsked.delete(question), DOUBLE_TAP_MS)
    }

    // One that waits counts as well: no scan slips through between two alerts.
    const endQuestion = openQuestion()
    const standUntilAnswered = (end: () => void) => {
      let isAnswered = false
      let showings = 0
      const answerWith = (handler?: () => void) => () => {
        if (isAnswered) return // by the same alert, shown before the app was left
        isAnswered = true
        endQuestion()
        justAsked.delete(question)
        setTimeout(end, DOUBLE_TAP_MS) // or the second tap would answer the next alert, unread
        handler?.()
      }
      showCurrent = () => {
        if (isAnswered || getAppState() !== 'active') return
        const showing = ++showings
        const answers = buttons.map((button) => ({ ...button, onPress: answerWith(button.onPress) }))
        show(title, message, answers, {
          cancelable,
          onDismiss() {
            // Otherwise Android took it away: to show it anew, or with its activity.
            if (cancelable && showing === showings) answerWith(onDismiss)()
          },
        })
      }
      showCurrent()
    }
    void inTurn(() => new Promise<void>(standUntilAnswered))
  }
}
