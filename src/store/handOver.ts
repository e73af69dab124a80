import type { Store, UnknownAction } from '@reduxjs/toolkit'
import { useState } from 'react'
import { useStore } from 'react-redux'
import { isBetweenSessions } from '@/api/session'
import { type NewTask, taskHandedOver } from './backgroundSync'
import {
  goodsInHandedOver,
  type OfflineGoodsInBatch,
  type OfflineStockCheckRecord,
  readingsHandedOver,
} from './offlineMode'
import { saveOrWarn, type WorkSlice } from './saveNow'
import type { RootState } from './types'
import { getSignedInOwner, isSameOwner } from './workOwner'

/** What `useHandOver` gives, for the user who is signed in at this moment. */
export function createHandOver({ dispatch, getState }: Pick<Store<RootState>, 'dispatch' | 'getState'>) {
  const owner = getSignedInOwner(getState().auth)
  const isSignedOut = () => !!owner && (isBetweenSessions() || !isSameOwner(owner, getSignedInOwner(getState().auth)))

  function handOver(slice: WorkSlice, actions: UnknownAction[]) {
    for (const action of actions) dispatch(action)
    return saveOrWarn(slice)
  }

  return {
    /** Queues the tasks in this order: scans first, then their completion. */
    addBackgroundTask: (...tasks: NewTask[]) =>
      handOver(
        'backgroundSync',
        tasks.map((task) => taskHandedOver(owner, task)),
      ),
    offlineModeSaveGoodsInData: (batch: OfflineGoodsInBatch) =>
      handOver('offlineMode', [goodsInHandedOver(owner, batch)]),
    offlineModeSaveStockCheckData: (record: OfflineStockCheckRecord) =>
      handOver('offlineMode', [readingsHandedOver(owner, record)]),
    isSignedOut,
    /** For calls on the way to a hand-over: undefined in place of a failure once the session is over. */
    async unlessSignedOut<Answer>(call: () => Promise<Answer>) {
      try {
        return isSignedOut() ? undefined : await call()
      } catch (error) {
        if (!isSignedOut()) throw error
      }
    },
  }
}

/**
 * The one way in which a screen hands over work to be sent later.
 *
 * ```ts
 * const { addBackgroundTask, unlessSignedOut } = useHandOver()
 *
 * async function submit() {
 *   const location = await unlessSignedOut(() => resolveLocation(locationTag))
 *   const dataToSend = { locationTag, locationId: location?._id, items }
 *   const isStored = await addBackgroundTask({ processName: 'goods-in', dataToSend })
 *   clearList()
 *   if (isStored) toast.success(…)
 * }
 * ```
 *
 * - The work belongs to the user for whom the screen was opened, whoever is signed in by the time it is handed over.
 * - The end of a session fails its requests at once, and those that follow, so nothing of a submit goes out under the
 *   next user. `unlessSignedOut` lets the submit go on to hand over what it has, which then waits for its owner.
 * - A hand-over never fails and is never repeated: the work is taken at once, so the screen lets go of it. False means
 *   that the device could not store it yet. The user has been told so; show no success on top of that.
 */
export function useHandOver() {
  const store = useStore<RootState>()
  return useState(() => createHandOver(store))[0]
}
