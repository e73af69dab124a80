import type { IncomingMessage } from 'node:http'
import { type Call, findRoute, need, type Route, refuse, route } from './router'
import { runDue, type World } from './world'

export interface RecordedRequest {
  time: string
  service: string
  method: string
  path: string
  query: Record<string, string>
  headers: IncomingMessage['headers']
  body?: unknown
  /** 0 until it is answered, and for good when it never is. */
  status: number
}

/** An answer that a test or a person has planned. Without `status` and `body` the ordinary answer goes out. */
interface PlannedReply {
  service?: string
  method?: string
  path: string // exact, or with `*`
  status?: number
  body?: unknown
  contentType?: string
  headers?: Record<string, string>
  /** Milliseconds before the request is worked on. */
  delay?: number
  /** Answers a request that has an idempotency key with 202, and lets its operation take so many milliseconds. */
  later?: number
  times?: number // 0: always
  /** true: the request is lost; "reply": it is worked on, and only the reply is lost. */
  drop?: boolean | 'reply'
}

const MAX_REQUESTS = 20_000

const withoutOuterSlashes = (path: string) => path.replace(/^\/+|\/+$/g, '')

/** Matches a path, which may hold `*`. */
export function toPathPattern(path: string) {
  const parts = path.split('*').map((part) => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&'))
  return new RegExp(`^${parts.join('.*')}$`)
}

/** What tests and people see of the traffic, and the answers they have planned. */
export class Steering {
  private requests: RecordedRequest[] = []
  private replies: PlannedReply[] = []

  constructor(
    private world: World,
    private resetWorld: () => void,
  ) {}

  record(request: IncomingMessage, { service, path, query }: Pick<RecordedRequest, 'service' | 'path' | 'query'>) {
    const recorded: RecordedRequest = {
      time: new Date().toISOString(),
      service,
      method: request.method ?? '',
      path,
      query: withoutSecrets(query),
      headers: withoutSecrets(request.headers),
      status: 0,
    }
    this.requests.push(recorded)
    if (this.requests.length > MAX_REQUESTS) this.requests.splice(0, MAX_REQUESTS / 2)
    return recorded
  }

  recordBody(recorded: RecordedRequest, body: unknown) {
    recorded.body = withoutSecrets(body)
  }

  /** The planned answer to a request, used up by asking: those for a number of times first, in their order. */
  takeReply({ service, method, path }: RecordedRequest): PlannedReply | undefined {
    const fits = (reply: PlannedReply) =>
      (!reply.service || reply.service === service) &&
      (!reply.method || reply.method.toUpperCase() === method) &&
      toPathPattern(withoutOuterSlashes(reply.path)).test(withoutOuterSlashes(path))
    const next = this.replies.find((reply) => reply.times !== 0 && fits(reply))
    if (!next) return this.replies.findLast((reply) => reply.times === 0 && fits(reply))
    next.times = (next.times ?? 1) - 1
    if (next.times === 0) this.replies = this.replies.filter((reply) => reply !== next)
    return next
  }

  private forgetRequests = () => {
    this.requests = []
  }

  private forgetReplies = () => {
    this.replies = []
  }

  private routes: Route[] = [
    route('GET requests', ({ query }) => this.requests.slice(-Number(query.last ?? 0))),
    route('DELETE requests', this.forgetRequests),
    route('GET replies', () => this.replies),
    route('POST replies', ({ body }) => {
      need(body, 'path')
      this.replies.push(body)
    }),
    route('DELETE replies', this.forgetReplies),
    route('GET data', ({ data }) => data),
    route('PATCH data', ({ data, body }) => patchData(data, body)),
    route('POST reset', () => {
      this.resetWorld()
      this.forgetRequests()
      this.forgetReplies()
    }),
    route('POST push', ({ sendLive, body }) => {
      need(body, 'orderId', 'message')
      sendLive(body.orderId, body.message)
    }),
  ]

  answer(method = '', path: string, query: Call['query'], body: unknown) {
    const found = findRoute(this.routes, method, path)
    if (!found) throw refuse('Address not found', 404)
    runDue(this.world)
    return found.route.handle({ ...this.world, query, body } as Call)
  }
}

/** Collections are replaced whole; in single records only the fields given change. */
function patchData(data: World['data'], patch: Record<string, unknown>) {
  const kept = data as unknown as Record<string, unknown>
  for (const [name, value] of Object.entries(patch ?? {})) {
    if (!(name in kept)) throw refuse(`There is no collection "${name}"; there are ${Object.keys(kept).join(', ')}`)
    if (Array.isArray(kept[name]) !== Array.isArray(value)) throw refuse(`"${name}" must be of the same kind as it was`)
  }
  for (const [name, value] of Object.entries(patch ?? {})) {
    kept[name] = Array.isArray(value) ? value : { ...(kept[name] as object), ...(value as object) }
  }
}

const SECRETS = ['password', 'currentPassword', 'newPassword', 'code', 'authorization', 'cookie']

/** A request as it is kept for reading: no secrets, and of a file only its size. */
function withoutSecrets<T>(value: T): T {
  if (Buffer.isBuffer(value)) return `${value.length} bytes` as T
  if (Array.isArray(value)) return value.map(withoutSecrets) as T
  if (!value || typeof value !== 'object') return value
  const shown = Object.entries(value).map(([name, part]) => {
    if (!SECRETS.includes(name) || typeof part !== 'string') return [name, withoutSecrets(part)]
    return [name, part.startsWith('Bearer ') ? 'Bearer ***' : '***']
  })
  return Object.fromEntries(shown)
}
