import { checkOperationStatus } from '@/api/items'
import type { RawReply } from '@/api/request'
import { TIME_LIMIT_MS } from '@/platform/http/types'
import { startStopwatch } from '@/utils/startStopwatch'
import { wait } from '@/utils/wait'
import { guardRequest } from './guardRequest'
import { IOperationStatus } from './taskQueue'

/** The operation under which the server works on the request later, if it said so. */
export function getOperationId(reply: RawReply<{ operationId?: string }>) {
  const isRaw = typeof reply === 'object' && reply !== null
  return isRaw && reply.response.status === 202 ? reply.data?.operationId || undefined : undefined
}

/** How the operation ended; nothing when nobody needs to know any more. Fails when it takes too long. */
export async function waitForOperation(operationId: string, isOver: () => boolean) {
  const getElapsedMs = startStopwatch()
  for (let delayMs = 2000; getElapsedMs() < TIME_LIMIT_MS; delayMs = 4000) {
    await wait(delayMs)
    if (isOver()) return undefined
    const { operations = [] } = await guardRequest(() => checkOperationStatus([operationId]))
    const status = operations.find((operation) => operation.operationId === operationId)?.status
    if (status === IOperationStatus.SUCCEEDED || status === IOperationStatus.FAILED) return status
  }
  throw new Error('')
}
