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

/**
 * Books a request with an idempotency key once, however often it arrives. Large ones are answered 202 and tell by
 * their operation how they went. What was refused is forgotten, so that it can be sent again.
 */
export function answerOnce(call: Call, key: string, book: () => unknown): Reply {
  const known = call.replies.get(key)
  if (known) return known
  const isLarge = countItems(call.body) > MAX_ITEMS_AT_ONCE
  let reply: Reply
  try {
    reply = toReply(book())
  } catch (error) {
    if (isLarge && error instanceof Refusal) return accept(call, true)
    throw error
  }
  // A copy, since the records in it go on changing.
  reply = isLarge ? accept(call, false) : new Reply(reply.status, structuredClone(reply.body), reply.extra)
  call.replies.set(key, reply)
  return reply
}

/** The reply 202, with an operation that ends well or not. */
export function accept({ operations, now }: Pick<World, 'operations' | 'now'>, isRefused: boolean) {
  const operationId = newId('operation')
  operations.set(operationId, { acceptedAt: now(), isRefused })
  return new Reply(202, { operationId })
}

export function operationStatus({ operations, now }: World, operationId: string) {
  const operation = operations.get(operationId)
  if (!operation) return 'failed'
  const age = now() - operation.acceptedAt
  if (age < RECEIVED_MS) return 'received'
  if (age < PROCESSING_MS) return 'processing'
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
