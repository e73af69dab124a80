import { createListeners } from '../listeners'

/** An answer may leave the screen or bring the next question: that comes before any scan. */
const SETTLE_MS = 100

let openCount = 0
const answered = createListeners()

/** Whether a question or an alert lies over the screens: a scan made now is not meant for what it hides. */
export const isQuestionOpen = () => openCount > 0

/** Notes that a question has come up. Gives the function that notes its end, which may be called again. */
export function openQuestion() {
  let isOpen = true
  openCount += 1
  return () => {
    if (!isOpen) return
    isOpen = false
    openCount -= 1
    if (!openCount) setTimeout(() => openCount || answered.tell(), SETTLE_MS)
  }
}

/** Calls the listener a moment after the last open question was answered. Gives the function that removes it. */
export const onQuestionsAnswered = answered.add
