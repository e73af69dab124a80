import { checkOperationStatus } from '@/api/items'
import type { RawReply } from '@/api/request'
import { guardRequest } from './guardRequest'
import { IOperationStatus } from './taskQueue'

/** The operation under which the server works on the request later, if it said so. */
export function getOperationId(reply: RawReply<{ operationId?: string }>) {
  const isRaw = typeof reply === 'object' && reply !== null
  return isRaw && reply.response.status === 202 ? reply.data?.operationId || undefined : undefined
}

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))

/** True once the operation has succeeded, false when nobody needs to know any more; fails when it failed. */
export async function waitForOperation(operationId: string, isOver: () => boolean) {
  for (let delayMs = 2000; ; delayMs = 4000) {
    await wait(delayMs)
    if (isOver()) return false
    const { operations = [] } = await guardRequest(() => checkOperationStatus([operationId]))
    const status = operations.find((operation) => operation.operationId === operationId)?.status
    if (status === IOperationStatus.SUCCEEDED) return true
    if (status === IOperationStatus.FAILED) throw new Error('')
  }
}
