import type { IntlShape } from 'react-intl'
import { messages } from './messages'
import type { IdentifyFailure } from './verification'

/** The problems that have come up since the user last closed the alert. */
export interface Attention {
  messages: string[]
  failures: IdentifyFailure[]
  serials: string[]
}

export const NO_ATTENTION: Attention = { messages: [], failures: [], serials: [] }

function addNew<Entry>(list: Entry[], more: Entry[] = [], keyOf: (entry: Entry) => string = String) {
  const keys = new Set(['', ...list.map(keyOf)])
  const fresh = more.filter((entry) => !keys.has(keyOf(entry)) && keys.add(keyOf(entry)))
  return fresh.length ? [...list, ...fresh] : list
}

const getFailureKey = ({ tag, location = '', fields }: IdentifyFailure) =>
  `${tag}__${location}__${JSON.stringify(fields)}`

/** Each problem is listed once; the very same record comes back when none is new. */
export function addAttention(before: Attention, more: Partial<Attention>): Attention {
  const next = {
    messages: addNew(before.messages, more.messages),
    failures: addNew(before.failures, more.failures, getFailureKey),
    serials: addNew(before.serials, more.serials),
  }
  const isSame =
    next.messages === before.messages && next.failures === before.failures && next.serials === before.serials
  return isSame ? before : next
}

function describeFailure({ tag, fields, reason }: IdentifyFailure) {
  const values = Object.entries(fields).flatMap(([name, value]) => (value ? [`${name} - ${value}`] : []))
  return `${tag}${values.length ? ` (${values.join(', ')})` : ''}${reason ? ` - ${reason}` : ''}`
}

export function toAlertSections(attention: Attention, formatMessage: IntlShape['formatMessage']) {
  const { failures } = attention
  const byLocation = [...new Set(failures.map(({ location }) => location))].map((location) => ({
    heading: location
      ? formatMessage(messages.identifyNotFoundAtLocationHeader, { location })
      : formatMessage(messages.identifyNotFoundHeader),
    lines: failures.filter((failure) => failure.location === location).map(describeFailure),
  }))
  const serials = { heading: formatMessage(messages.duplicateSerialsHeader), lines: attention.serials }
  return [{ lines: attention.messages }, ...byLocation, serials].filter(({ lines }) => lines.length)
}
