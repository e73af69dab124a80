/*
 * Stands between Node's request and response objects and the replies of the router.
 * `allowBrowsers` has to run before `send` or `sendError`, since these end the response and no
 * header can follow. `sendError` turns an error into a reply and leaves the writing to `send`.
 */
import type { IncomingMessage, ServerResponse } from 'node:http'
import { Refusal, Reply, toReply } from './router'

/** The path without repeated or leading slashes, and the query. */
export function readAddress({ url = '/' }: IncomingMessage) {
  const [path = '', ...rest] = url.split('?')
  // Of a repeated name the last value stays: `a=1&a=2` gives `2`. Only the first question mark
  // starts the query; later ones are part of it.
  const query = [...new URLSearchParams(rest.join('?'))].filter(([name]) => name)
  return { path: path.replace(/\/{2,}/g, '/').replace(/^\//, ''), query: Object.fromEntries(query) }
}

export const keyOf = ({ headers }: IncomingMessage) => headers['idempotency-key'] as string | undefined

export function allowBrowsers({ headers }: IncomingMessage, response: ServerResponse) {
  // Browsers refuse `*` for requests with credentials, so the origin of the caller is sent back.
  // `Vary` then keeps a cache from giving one origin the answer meant for another.
  response.setHeader('Access-Control-Allow-Origin', headers.origin ?? '*')
  response.setHeader('Vary', 'Origin')
  response.setHeader('Access-Control-Allow-Credentials', 'true')
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE, OPTIONS')
  response.setHeader(
    'Access-Control-Allow-Headers',
    'authorization, content-type, idempotency-key, sourceApp, clientRequestId, appVersion, deviceDetails, deviceId, location',
  )
  response.setHeader('Access-Control-Expose-Headers', 'x-set-cookie')
}

export function send(response: ServerResponse, result: unknown, moreHeaders: Record<string, string> = {}) {
  if (response.destroyed) return
  const { status, body, extra } = toReply(result)
  // On equal names the headers of the caller win over those of the reply.
  const headers = { ...extra.headers, ...moreHeaders }
  const cookies = Object.entries(extra.cookies ?? {}).map(([name, value]) => `${name}=${value}; Path=/`)
  if (cookies.length) response.setHeader('set-cookie', cookies)
  for (const [name, value] of Object.entries(headers)) response.setHeader(name, value)
  // A page cannot read `set-cookie`, so the same text goes out under a second name.
  const cookieText = headers['set-cookie'] ?? cookies.join(', ')
  if (cookieText) response.setHeader('x-set-cookie', cookieText)
  response.statusCode = status
  // A 204 has no body, so it ends before a content type is set.
  if (status === 204) return void response.end()
  const isText = body === undefined || typeof body === 'string' || Buffer.isBuffer(body)
  response.setHeader('content-type', extra.contentType ?? (isText ? 'text/plain; charset=utf-8' : 'application/json'))
  response.end(isText ? body : JSON.stringify(body))
}

export function sendError(response: ServerResponse, error: unknown) {
  // Once the headers are out, neither status nor headers can be changed, and another attempt would
  // throw.
  if (response.headersSent || response.destroyed) return
  if (error instanceof Refusal) return send(response, new Reply(error.status, error.message))
  // `decodeURIComponent` throws this for an escape such as `%zz`.
  if (error instanceof URIError) return send(response, new Reply(400, 'The address is malformed'))
  console.error(error)
  send(response, new Reply(500, `Server error: ${error}`))
}
