import { need, type Route, refuse, route } from './router'
import type { World } from './world'

export interface RecordedRequest {
  time: string
  service: string
  method: string
  path: string
  query: Record<string, string>
  headers: Record<string, string | string[] | undefined>
  body?: unknown
  status: number
}

/** An answer that a test or a person has planned. Without `status` and `body` the ordinary answer goes out. */
export interface PlannedReply {
  service?: string
  method?: string
  path: string // exact, or with `*`
  status?: number
  body?: unknown
  contentType?: string
  headers?: Record<string, string>
  /** Milliseconds before the request is worked on. */
  delay?: number
  times?: number // 0: always
  /** true: the request is lost; "reply": it is worked on, and only the reply is lost. */
  drop?: boolean | 'reply'
}

const withoutFinalSlash = (path: string) => path.replace(/^\/+|\/+$/g, '')

function isPathLike(path: string, planned: string) {
  const parts = withoutFinalSlash(planned).split('*')
  const source = parts.map((part) => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&')).join('.*')
  return new RegExp(`^${source}$`).test(withoutFinalSlash(path))
}

/** What tests and people see of the traffic, and the answers they have planned. */
export class Steering {
  requests: RecordedRequest[] = []
  replies: PlannedReply[] = []

  record(request: RecordedRequest) {
    this.requests.push(request)
    if (this.requests.length > 20_000) this.requests.splice(0, 10_000)
    return request
  }

  forgetRequests() {
    this.requests = []
  }

  forgetReplies() {
    this.replies = []
  }

  /** The planned answer to a request, used up by asking: those for a number of times first, in their order. */
  take({ service, method, path }: Pick<RecordedRequest, 'service' | 'method' | 'path'>): PlannedReply | undefined {
    const fits = (reply: PlannedReply) =>
      (!reply.service || reply.service === service) &&
      (!reply.method || reply.method.toUpperCase() === method) &&
      isPathLike(path, reply.path)
    const next = this.replies.find((reply) => reply.times !== 0 && fits(reply))
    if (!next) return this.replies.filter((reply) => reply.times === 0 && fits(reply)).at(-1)
    next.times = (next.times ?? 1) - 1
    if (next.times === 0) this.replies = this.replies.filter((reply) => reply !== next)
    return next
  }

  routes(world: World, reset: () => void): Route[] {
    return [
      route('GET requests', () => this.requests, 'open'),
      route('DELETE requests', () => this.forgetRequests(), 'open'),
      route('GET replies', () => this.replies, 'open'),
      route(
        'POST replies',
        ({ body }) => {
          need(body, 'path')
          this.replies.push(body)
        },
        'open',
      ),
      route('DELETE replies', () => this.forgetReplies(), 'open'),
      route('GET data', ({ data }) => data, 'open'),
      route('PATCH data', ({ data, body }) => patchData(data, body), 'open'),
      route('POST reset', reset, 'open'),
      route(
        'POST push',
        ({ body }) => {
          need(body, 'orderId', 'message')
          world.sendLive(body.orderId, body.message)
        },
        'open',
      ),
    ]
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

const SECRET_FIELDS = ['password', 'currentPassword', 'newPassword', 'code', 'token', 'authorization']

/** A request as it is kept for reading: no secrets, and of a file only what it is. */
export function withoutSecrets<T>(value: T): T {
  if (Buffer.isBuffer(value)) return `${value.length} bytes` as T
  if (Array.isArray(value)) return value.map(withoutSecrets) as T
  if (!value || typeof value !== 'object') return value
  return Object.fromEntries(
    Object.entries(value).map(([key, part]) => [
      key,
      SECRET_FIELDS.includes(key) && typeof part === 'string' ? '***' : withoutSecrets(part),
    ]),
  ) as T
}
