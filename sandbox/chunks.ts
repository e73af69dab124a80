import { type Call, Refusal, Reply, refuse, toReply } from './router'
import { newId, type World } from './world'

const MAX_ITEMS_AT_ONCE = 5
const RECEIVED_MS = 1000
export const PROCESSING_MS = 3000

function countItems(body: unknown): number {
  if (Array.isArray(body)) return body.reduce((sum, part) => sum + countItems(part), 0)
  const items = (body as { items?: unknown } | undefined)?.items
  return Array.isArray(items) ? items.length : 1
}

/** How long the operation of a request takes that is accepted for later; 0 for one that is answered when it is booked. */
export function getLaterMs({ headers, body, later }: Pick<Call, 'headers' | 'body' | 'later'>) {
  if (!headers['idempotency-key']) return 0
  return later ?? (countItems(body) > MAX_ITEMS_AT_ONCE ? PROCESSING_MS : 0)
}

/**
 * Books a request with an idempotency key once, however often it arrives. Large ones, and those planned for later,
 * are answered 202 and tell by their operation how they went. What was refused is forgotten, so that it can be sent again.
 */
export function answerOnce(call: Call, key: string, book: () => unknown): Reply {
  const known = call.replies.get(key)
  if (known) return known
  const laterMs = getLaterMs(call)
  let reply: Reply
  try {
    reply = toReply(book())
  } catch (error) {
    if (laterMs && error instanceof Refusal) return accept(call, true, laterMs)
    throw error
  }
  // A copy, since the records in it go on changing.
  reply = laterMs ? accept(call, false, laterMs) : new Reply(reply.status, structuredClone(reply.body), reply.extra)
  call.replies.set(key, reply)
  return reply
}

/** The reply 202, with an operation that ends well or not. */
export function accept(
  { operations, now }: Pick<World, 'operations' | 'now'>,
  isRefused: boolean,
  takesMs = PROCESSING_MS,
) {
  const operationId = newId('operation')
  operations.set(operationId, { acceptedAt: now(), takesMs, isRefused })
  return new Reply(202, { operationId })
}

export function operationStatus({ operations, now }: World, operationId: string) {
  const operation = operations.get(operationId)
  if (!operation) return 'failed'
  const age = now() - operation.acceptedAt
  if (age < RECEIVED_MS) return 'received'
  if (age < operation.takesMs) return 'processing'
  return operation.isRefused ? 'failed' : 'succeeded'
}

/** Holds a request back for a while. Sent again meanwhile, it is turned down: its first copy is still worked on. */
export async function holdBack(delay = 0, key: string | undefined, { running }: World) {
  if (key && running.has(key)) throw refuse('This request is still being worked on', 409)
  if (!delay) return
  if (key) running.add(key)
  await new Promise((resolve) => setTimeout(resolve, delay))
  if (key) running.delete(key)
}
