import type { Call } from './router'
import { Refusal, Reply, refuse } from './router'
import { newId, type World } from './world'

const MAX_ITEMS_AT_ONCE = 5
const RECEIVED_MS = 1000
const PROCESSING_MS = 3000

function countItems(body: unknown): number {
  if (Array.isArray(body)) return body.reduce((sum, part) => sum + countItems(part), 0)
  const items = (body as { items?: unknown } | undefined)?.items
  return Array.isArray(items) ? items.length : 1
}

/**
 * Books a request with an idempotency key once, however often it arrives. Large ones are answered 202 and tell by
 * their operation how they went. What was refused is forgotten, so that it can be sent again.
 */
export function answerOnce(call: Call, key: string, book: () => unknown): unknown {
  const { keys, operations, now } = call
  if (keys.has(key)) return keys.get(key)
  const isLarge = countItems(call.body) > MAX_ITEMS_AT_ONCE
  let reply: unknown
  try {
    reply = book()
  } catch (error) {
    if (!isLarge || !(error instanceof Refusal)) throw error
    return accept(operations, now, true)
  }
  if (isLarge) reply = accept(operations, now, false)
  keys.set(key, reply)
  return reply
}

/** The reply 202, with an operation that ends well or not. */
export function accept(operations: World['operations'], now: World['now'], isRefused: boolean) {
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

export const stillRunning = () => refuse('This request is still being worked on', 409)
