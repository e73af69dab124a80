import { onQuestionsAnswered } from '@/platform/alert/questions'
import { startStopwatch } from '@/utils/startStopwatch'
import { dropVersion } from './codes/decodeBarcode'
import { readXhex } from './codes/hexToAscii'

/** A trigger pulled twice reads a label again within this time. */
export const SECOND_PULL_MS = 1500

let last: { name: string; getAgeMs: () => number } | undefined

// Who has read an alert since, such as that of a failed move, scans the same label on purpose.
onQuestionsAnswered(() => {
  if (last) last.getAgeMs = () => Number.POSITIVE_INFINITY
})

/** A question for a location was answered with this name. */
export function noteLocation(name: string) {
  last = { name, getAgeMs: startStopwatch() }
}

export function forgetLocation() {
  last = undefined
}

/**
 * Whether a scan only reads once more the label that has just answered a question for a location. The next question
 * would take it too; a list would count it as an item, however late the user scans again because nothing seems to happen.
 */
export function isSecondRead(scanned: string, isList: boolean) {
  if (!last) return false
  const isSame = scanned === last.name || dropVersion(scanned, readXhex(scanned)) === last.name
  // It stays noted: the search bar above a list hears of each scan before the list does.
  if (isSame) return isList || last.getAgeMs() < SECOND_PULL_MS
  last = undefined
  return false
}
