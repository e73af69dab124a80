/*
 * Keeps the latest requests in memory, newest first and with secrets masked. `recordRequest` adds
 * an entry when a request starts and returns a function that completes it with the outcome. Every
 * change to the entries goes through `show`, which puts a new list in place, trims it and tells
 * the listeners.
 */
import { createListeners } from '../listeners'
import { maskBody, maskField, maskHeaders, maskUrl } from './mask'
import type { HttpReply, HttpRequest, LoggedRequest, RequestLog } from './types'

const MAX_ENTRIES = 200
const MAX_BODY_LENGTH = 16_000
// The share sheet takes about a megabyte, at two bytes a character.
const MAX_TOTAL_LENGTH = 300_000

const listeners = createListeners()
let entries: readonly LoggedRequest[] = []
let isPaused = false
let lastId = 0

/**
 * Text is masked and shortened; undefined and the empty text come back as they are. A form becomes
 * one line for each field, where a secret is known by the field's name or found within its text.
 */
function recordedBody(body: HttpRequest['body']): string | undefined {
  if (body === undefined || typeof body === 'string') return body && shorten(body)
  const fields = (body as unknown as { entries(): Iterable<[string, unknown]> }).entries()
  return [...fields]
    .map(([name, value]) => `${name}: ${typeof value === 'string' ? maskField(name, shorten(value)) : '(file)'}`)
    .join('\n')
}

/**
 * Cuts before it masks, so a body of 100,000 characters costs only the work for its first 16,000.
 * JSON that was cut no longer parses; `maskBody` then looks for the names in the text.
 */
function shorten(body: string) {
  if (body.length <= MAX_BODY_LENGTH) return maskBody(body)
  return `${maskBody(body.slice(0, MAX_BODY_LENGTH))}… (${body.length} characters)`
}

const lengthOf = ({ url, requestBody = '', responseBody = '' }: LoggedRequest) =>
  url.length + requestBody.length + responseBody.length + 1000 // the headers, roughly

function show(next: readonly LoggedRequest[]) {
  let length = 0
  // The length goes on growing past an entry that did not fit, so everything older goes with it
  // and the log has no gaps. The newest stays whatever its size.
  entries = next.filter((entry, index) => {
    length += lengthOf(entry)
    return index === 0 || (index < MAX_ENTRIES && length <= MAX_TOTAL_LENGTH)
  })
  listeners.tell()
}

/** Records a request; call the result with the reply, or with the error when none came. */
export function recordRequest(url: string, { method = 'GET', headers = {}, body }: HttpRequest) {
  // The caller gets a function here too and need not know of the pause. A request that began
  // before the pause still records its outcome.
  if (isPaused) return () => {}
  // Goes on counting after `clear`, so a late outcome cannot land on a newer entry.
  lastId += 1
  const entry: LoggedRequest = {
    id: lastId,
    startedAt: Date.now(),
    method,
    url: maskUrl(url),
    requestHeaders: maskHeaders(headers),
    requestBody: recordedBody(body),
  }
  show([entry, ...entries])
  return (outcome: HttpReply | Error) => {
    const end: Partial<LoggedRequest> =
      outcome instanceof Error
        ? { error: maskUrl(outcome.message) }
        : { status: outcome.status, responseHeaders: maskHeaders(outcome.headers), responseBody: shorten(outcome.body) }
    const ended = { ...entry, ...end, durationMs: Date.now() - entry.startedAt }
    // Looks the entry up again by its id, since others may have come meanwhile. One that was
    // trimmed or cleared is not brought back.
    show(entries.map((other) => (other.id === entry.id ? ended : other)))
  }
}

export const headerLines = (headers: Record<string, string> = {}) =>
  Object.entries(headers).map(([name, value]) => `${name}: ${value}`)

/**
 * Parts that are undefined leave no line, so a request still under way ends with "no reply yet".
 */
const entryToText = (entry: LoggedRequest) =>
  [
    `${new Date(entry.startedAt).toISOString()} ${entry.method} ${entry.url}`,
    ...headerLines(entry.requestHeaders),
    entry.requestBody,
    `→ ${entry.status ?? entry.error ?? 'no reply yet'} ${entry.durationMs === undefined ? '' : `(${entry.durationMs} ms)`}`,
    ...headerLines(entry.responseHeaders),
    entry.responseBody,
  ]
    .filter((line) => line !== undefined)
    .join('\n')

export const requestLog: RequestLog = {
  getEntries: () => entries,
  subscribe: listeners.add,
  isPaused: () => isPaused,
  setPaused(next) {
    isPaused = next
    // The entries are unchanged here, but whoever shows the pause must read it again.
    listeners.tell()
  },
  clear: () => show([]),
  toText: () => entries.map(entryToText).join('\n\n'),
}
