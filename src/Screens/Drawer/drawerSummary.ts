/*
 * Derives short display values from plain data, without reading the store.
 */
import type { User } from '@/constants'

/** What the Data Sync entry says about the queue. */
export function getSyncSummary(statuses: string[]) {
  const loading = statuses.includes('loading')
  const completed = statuses.filter((status) => status === 'success').length
  // An empty queue gives 0 < 0, so nothing shows.
  return { loading, show: loading || completed < statuses.length, completed, total: statuses.length }
}

export function getInitials({ firstName = '', lastName = '', email = '' }: Partial<User>) {
  const [first, last] = [firstName.trim(), lastName.trim()]
  // Without both names, two letters come from the first name or else the email.
  const initials = first && last ? first.slice(0, 1) + last.slice(0, 1) : (first || email.trim()).slice(0, 2)
  return initials.toUpperCase()
}
