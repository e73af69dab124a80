/*
 * Sends a request with `fetch` and returns the reply with its whole body read and its header names
 * in lower case. On the way it records start and outcome in the request log, and ends the request
 * at the time limit or when the caller's signal says so. `replyCookie` then reads single cookies
 * from such a reply.
 */
import { recordRequest } from './requestLog'
import { type HttpReply, type ReplyCookie, type Send, TIME_LIMIT_MS, UnsentError } from './types'
import { watchSending } from './unsent'

export const send: Send = async (url, request = {}) => {
  const { method = 'GET', credentials = 'same-origin', body, signal } = request
  // A form's content type names its boundary, which only the client below knows.
  const headers = Object.fromEntries(
    Object.entries(request.headers ?? {}).filter(
      ([name]) => !(body instanceof FormData && name.toLowerCase() === 'content-type'),
    ),
  )
  const record = recordRequest(url, { ...request, headers })
  // Has to come before `fetch`: in the browser the state of the network at this moment decides how
  // a failure is judged.
  const isUnsent = watchSending()
  // `fetch` takes one signal, so the time limit and the caller's signal both end the request
  // through this controller.
  const controller = new AbortController()
  const abort = () => controller.abort()
  const timer = setTimeout(abort, TIME_LIMIT_MS)
  // A signal that was aborted earlier sends no event any more, so the listener alone would miss
  // it.
  if (signal?.aborted) abort()
  signal?.addEventListener('abort', abort)
  try {
    const response = await fetch(url, { method, headers, body, credentials, signal: controller.signal })
    const replyHeaders: Record<string, string> = {}
    response.headers.forEach((value, name) => {
      const key = name.toLowerCase()
      // Several cookies come one by one on some platforms.
      replyHeaders[key] = key in replyHeaders ? `${replyHeaders[key]}, ${value}` : value
    })
    // The body is read before the timer is cleared, so the time limit covers it too, and a reply
    // that breaks off halfway is recorded as a failure.
    const reply: HttpReply = {
      status: response.status,
      ok: response.ok,
      headers: replyHeaders,
      body: await response.text(),
    }
    record(reply)
    return reply
  } catch (thrown) {
    const error = thrown instanceof Error ? thrown : new Error(String(thrown))
    record(error)
    throw isUnsent(error) ? new UnsentError(error.message, { cause: error }) : error
  } finally {
    // After a success too: the timer would otherwise run on, and a signal used for many requests
    // would gather listeners.
    clearTimeout(timer)
    signal?.removeEventListener('abort', abort)
  }
}

/** A page may not read `set-cookie`; back ends that serve pages repeat it in `x-set-cookie`. */
export const replyCookie: ReplyCookie = ({ headers }, name) => {
  const cookies = headers['set-cookie'] ?? headers['x-set-cookie'] ?? ''
  // The value runs to the next semicolon: in `environment=test; Path=/, token=tok-123; Path=/` the
  // name `token` gives `tok-123`.
  return new RegExp(`(?:^|[,;])\\s*${name}=([^;]*)`).exec(cookies)?.[1]
}
