import type { LoggedRequest } from '@/platform/http/types'

export const METHODS = ['GET', 'POST', 'PUT', 'DELETE']
/** First digit of the status, or "failed" when no reply came. */
export const OUTCOMES = ['2', '3', '4', '5', 'failed']

export interface LogFilter {
  search: string
  method?: string
  outcome?: string
}

const outcomeOf = ({ status, error }: LoggedRequest) => (error ? 'failed' : String(status ?? '').slice(0, 1))

export const filterLog = (entries: readonly LoggedRequest[], { search, method, outcome }: LogFilter) =>
  entries.filter(
    (entry) =>
      entry.url.toLowerCase().includes(search.trim().toLowerCase()) &&
      (!method || entry.method === method) &&
      (!outcome || outcomeOf(entry) === outcome),
  )

/** JSON set out over lines; any other text as it is. */
export function layOutBody(body: string) {
  try {
    return JSON.stringify(JSON.parse(body), null, 2)
  } catch {
    return body
  }
}
