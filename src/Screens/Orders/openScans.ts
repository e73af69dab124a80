import { isUnanswered, isUnauthorized } from '@/api/errors'
import { onSessionChange } from '@/api/session'
import { showAlert, toParagraphs, warnOnExit } from '@/dialogs'
import { globalIntl, goHomeMessages } from '@/i18n'
import { wait } from '@/utils/wait'
import { orderMessages } from './messages'

/** A scan that is neither booked nor refused yet. */
export interface OpenScan {
  code: string
  /** The order or pallet that it is for, as the user knows it. */
  place: string
  /** from when it is sent */
  booking?: Promise<unknown>
  /** The session has ended before it was booked. The user is told so, and it counts no more. */
  isCutOff?: boolean
}

const openScans = new Set<OpenScan>()

export function openScan(code: string, place: string) {
  const scan: OpenScan = { code, place }
  openScans.add(scan)
  return scan
}

export const closeScan = (scan: OpenScan) => void openScans.delete(scan)

/** For scans that the user has given up with their screen. */
export function closeScansOf(place: string) {
  for (const scan of openScans) if (scan.place === place) closeScan(scan)
}

/** The app signs out within this time after a reply that the session has expired. */
const SIGN_OUT_MS = 3000

/** Whether the user is told of this failure when the session ends, and need not be told now. */
export async function isFailureTold(scan: OpenScan, error: unknown) {
  if (!scan.isCutOff && isUnauthorized(error)) await wait(SIGN_OUT_MS)
  return !!scan.isCutOff
}

/** A line for each order or pallet, as in "Order No. 7: BOX ×2, JAR". */
function listScans(scans: OpenScan[]) {
  const places = new Map<string, Map<string, number>>()
  for (const { place, code } of scans) {
    const counts = places.get(place) ?? new Map<string, number>()
    places.set(place, counts.set(code, (counts.get(code) ?? 0) + 1))
  }
  const nameCode = ([code, count]: [string, number]) => (count > 1 ? `${code} ×${count}` : code)
  return [...places].map(([place, counts]) => `${place}: ${[...counts].map(nameCode).join(', ')}`).join('\n')
}

/** One message for all of them: a burst would leave as many alerts over the sign-in, or end in silence. */
async function tellCutOff() {
  const cutOff = [...openScans]
  openScans.clear()
  for (const scan of cutOff) scan.isCutOff = true
  const notBooked: OpenScan[] = []
  const unanswered: OpenScan[] = []
  for (const scan of cutOff) {
    if (!scan.booking) notBooked.push(scan)
    else await scan.booking.catch((error) => (isUnanswered(error) ? unanswered : notBooked).push(scan))
  }
  const { formatMessage } = globalIntl
  const message = toParagraphs(
    notBooked.length ? formatMessage(orderMessages.cutOff, { scans: listScans(notBooked) }) : '',
    unanswered.length ? formatMessage(orderMessages.cutOffUnanswered, { scans: listScans(unanswered) }) : '',
  )
  if (message) showAlert({ title: formatMessage(orderMessages.attention), message })
}

onSessionChange(() => void tellCutOff())

// Those that wait go on when their screen is left, but not past the end of the session.
warnOnExit((isLogout) => {
  const isLost = isLogout && [...openScans].some(({ booking }) => !booking)
  return isLost ? globalIntl.formatMessage(goHomeMessages.scansLost) : ''
})
