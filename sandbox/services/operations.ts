/*
 * Reports the status of the operations asked for, in the order of their ids, as operationStatus
 * gives it.
 */
import { operationStatus } from '../chunks'
import { need, route } from '../router'

export const operationRoutes = [
  route('POST inventory/operations/status', (call) => {
    need(call.body, 'operationIds')
    const ids: string[] = call.body.operationIds
    return { operations: ids.map((operationId) => ({ operationId, status: operationStatus(call, operationId) })) }
  }),
]
