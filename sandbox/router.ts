import type { IncomingHttpHeaders } from 'node:http'
import type { User } from '../src/constants/records'
import type { World } from './world'

type ParamNames<Address extends string> = Address extends `${string}{${infer Name}}${infer Rest}`
  ? Name | ParamNames<Rest>
  : never

/** What a handler is given: the sandbox's world, who asks, and the request taken apart. */
export interface Call<Names extends string = string> extends World {
  user: User
  params: Record<Names, string>
  query: Record<string, string>
  // biome-ignore lint/suspicious/noExplicitAny: what arrives has no type; each handler names the fields it reads
  body: any
  headers: IncomingHttpHeaders
  /** As planned for this request: it is accepted for later, and its operation takes so many milliseconds. */
  later?: number
}

/** Who may call: anybody with a session, also one told by the cookie `token` alone, or everybody. */
type Access = 'session' | 'cookie' | 'open'

export interface Route {
  method: string
  pattern: RegExp
  names: string[]
  access: Access
  handle: (call: Call) => unknown
}

/**
 * One call of a service, as in `route('GET order/order/{orderId}', ({ data, params }) => …)`.
 * The handler returns the reply: a text goes out as text, null as 204, nothing as `{}`, all else as JSON.
 * It throws `refuse(…)` to say no.
 */
export function route<Address extends string>(
  address: Address,
  handle: (call: Call<ParamNames<Address>>) => unknown,
  access: Access = 'session',
): Route {
  const [method = '', path = ''] = address.split(' ')
  const names: string[] = []
  const source = path.replace(/\{(\w+)\}/g, (_, name) => {
    names.push(name)
    return '([^/]+)'
  })
  return { method, pattern: new RegExp(`^${source}/?$`), names, access, handle: handle as Route['handle'] }
}

export function findRoute(routes: Route[], method: string, path: string) {
  for (const found of routes) {
    const match = found.method === method && found.pattern.exec(path)
    if (!match) continue
    const params = Object.fromEntries(found.names.map((name, i) => [name, decodeURIComponent(match[i + 1] ?? '')]))
    return { route: found, params }
  }
}

/** A reply that needs more than a body. */
export class Reply {
  constructor(
    readonly status: number,
    readonly body?: unknown,
    readonly extra: { contentType?: string; headers?: Record<string, string>; cookies?: Record<string, string> } = {},
  ) {}
}

/** What a handler returned, as the reply that goes out. */
export const toReply = (result: unknown) =>
  result instanceof Reply ? result : new Reply(result === null ? 204 : 200, result ?? {})

/** Thrown by handlers: the request is turned down with a sentence for the user, and nothing has changed. */
export class Refusal extends Error {
  constructor(
    readonly status: number,
    message: string,
  ) {
    super(message)
  }
}

export const refuse = (message: string, status = 400) => new Refusal(status, message)

/** The record that an address names; without one the answer is 404. */
export function known<Row>(row: Row | undefined, what: string): Row {
  if (row === undefined) throw refuse(`${what} not found`, 404)
  return row
}

export const knownById = <Row extends { _id: string }>(rows: Row[], id: unknown, what: string): Row =>
  known(
    rows.find(({ _id }) => _id === id),
    what,
  )

export const hasValue = (value: unknown) => value !== undefined && value !== null && value !== ''

export function need(body: Record<string, unknown> | undefined, ...names: string[]) {
  for (const name of names) if (!hasValue(body?.[name])) throw refuse(`${name} is missing`)
}
