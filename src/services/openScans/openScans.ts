import { isUnanswered } from '@/api/errors'
import { onSessionChange, wasWorkGivenUp } from '@/api/session'
import { showAlert, toParagraphs, warnOnExit } from '@/dialogs'
import { globalIntl, goHomeMessages } from '@/i18n'
import { messages } from './messages'

/** A scan that is neither booked nor refused yet. */
export interface OpenScan {
  code: string
  /** 1 unless given */
  quantity?: number
  /** The order, step or pallet that it is for, as the user knows it. */
  place: string
  /** from when it is sent */
  booking?: Promise<unknown>
  /** The session has ended before it was booked. The user is told so then, not by its failure, and it counts no more. */
  isCutOff?: boolean
}

const openScans = new Set<OpenScan>()

export function openScan(code: string, place: string) {
  const scan: OpenScan = { code, place }
  openScans.add(scan)
  return scan
}

export const closeScan = (scan: OpenScan) => void openScans.delete(scan)

/** For scans that the user has given up with their screen. Those on their way need none. */
export function closeScansOf(place: string) {
  for (const scan of openScans) if (scan.place === place && !scan.booking) closeScan(scan)
}

/** For scans that go out together: the end of the session names them if it leaves open what became of them. */
export function watchBooking<Reply>(
  booking: Promise<Reply>,
  place: string,
  sent: Pick<OpenScan, 'code' | 'quantity'>[],
) {
  const scans = sent.map((scan): OpenScan => ({ ...scan, place, booking }))
  for (const scan of scans) openScans.add(scan)
  return booking.finally(() => scans.forEach(closeScan))
}

/** As in "BOX ×2, JAR". */
export function listCodes(scans: Pick<OpenScan, 'code' | 'quantity'>[]) {
  const counts = new Map<string, number>()
  for (const { code, quantity = 1 } of scans) counts.set(code, (counts.get(code) ?? 0) + quantity)
  return [...counts].map(([code, count]) => (count > 1 ? `${code} ×${count}` : code)).join(', ')
}

/** For a list that only its screen held when the session ended: the process and the location say where it was. */
export function tellNotBooked(place: (string | undefined)[], scans: Pick<OpenScan, 'code' | 'quantity'>[]) {
  if (!scans.length) return
  const { formatMessage } = globalIntl
  const line = `${place.filter(Boolean).join(', ')}: ${listCodes(scans)}`
  showAlert({ title: formatMessage(messages.attention), message: formatMessage(messages.cutOff, { scans: line }) })
}

/** A line for each place, as in "Order No. 7: BOX ×2, JAR". */
const listScans = (scans: OpenScan[]) =>
  [...new Set(scans.map(({ place }) => place))]
    .map((place) => `${place}: ${listCodes(scans.filter((scan) => scan.place === place))}`)
    .join('\n')

/** One message for all of them: a burst would leave as many alerts over the sign-in, or end in silence. */
async function tellCutOff() {
  const cutOff = [...openScans]
  openScans.clear()
  for (const scan of cutOff) scan.isCutOff = true
  const isLossKnown = wasWorkGivenUp() // "Logout" has said so of those that wait
  const notBooked: OpenScan[] = []
  const unanswered: OpenScan[] = []
  for (const scan of cutOff) {
    if (scan.booking) await scan.booking.catch((error) => (isUnanswered(error) ? unanswered : notBooked).push(scan))
    else if (!isLossKnown) notBooked.push(scan)
  }
  const { formatMessage } = globalIntl
  const message = toParagraphs(
    notBooked.length ? formatMessage(messages.cutOff, { scans: listScans(notBooked) }) : '',
    unanswered.length ? formatMessage(messages.cutOffUnanswered, { scans: listScans(unanswered) }) : '',
  )
  if (message) showAlert({ title: formatMessage(messages.attention), message })
}

onSessionChange(() => void tellCutOff())

// Those that wait go on when their screen is left, but not past the end of the session.
warnOnExit((isLogout) => {
  const isLost = isLogout && [...openScans].some(({ booking }) => !booking)
  return isLost ? globalIntl.formatMessage(goHomeMessages.scansLost) : ''
})
