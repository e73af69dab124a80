import type { IntlShape, MessageDescriptor } from 'react-intl'

/** "20 December 2025 at 14:05:09", in the user's language; empty for what names no time. */
export function formatCreatedAt(intl: IntlShape, dateAtTime: MessageDescriptor, createdAt?: string) {
  const time = new Date(createdAt ?? Number.NaN)
  if (Number.isNaN(time.getTime())) return ''
  return intl.formatMessage(dateAtTime, {
    date: intl.formatDate(time, { day: 'numeric', month: 'long', year: 'numeric' }),
    time: intl.formatTime(time, { hour: '2-digit', minute: '2-digit', second: '2-digit', hourCycle: 'h23' }),
  })
}
