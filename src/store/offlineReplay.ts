import { fetchApplication } from '@/api/application'
import { getErrorText } from '@/api/errors'
import { getFailureText } from '@/api/getFailureText'
import { syncOfflineItems } from '@/api/inventory'
import { isBetweenSessions } from '@/api/session'
import { joinStockCheck, markStockCheckDone, saveStockCheckReadings } from '@/api/stockCheck'
import { isRefusal, throwUnsuccessful } from '@/api/throwRefusal'
import { globalIntl, storeMessages } from '@/i18n'
import { getNetworkState } from '@/platform/network'
import { toast } from '@/platform/toast'
import { guardRequest } from './guardRequest'
import { newId } from './newId'
import {
  OFFLINE_MODE_ERROR,
  OFFLINE_MODE_FAILED,
  OFFLINE_MODE_INIT,
  OFFLINE_MODE_REFUSED,
  OFFLINE_MODE_SENT,
  OFFLINE_MODE_SUCCESS,
  START_GOODS_IN_REPLAY,
  selectHasOfflineWork,
} from './offlineMode'
import { findSetAside, type GoodsInReplay, getCompletable, hasWork, toReplayBatch, type WorkIds } from './offlineWork'
import { getOperationId, waitForOperation } from './operations'
import { waitUntilSaved } from './saveNow'
import { IOperationStatus } from './taskQueue'
import type { AppThunk } from './types'

/** Sends the work taken without a connection. Whatever does not get through waits for the next report of one. */
export const syncOfflineData = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const snapshot = getState().offlineMode
  if (snapshot.loading || !hasWork(snapshot)) return
  const { owner } = snapshot
  const isOver = () => getState().offlineMode.owner !== owner || isBetweenSessions()
  const tellSent = (ids: WorkIds) => dispatch({ type: OFFLINE_MODE_SENT, payload: { owner, ids } })
  const tellFailure = (text: string) => {
    if (!isOver()) toast.error(text)
  }

  /** Sends one piece of work, and notes it when the service says no. */
  async function send<Reply>(ids: WorkIds, call: (signal: AbortSignal) => Promise<Reply>) {
    try {
      const reply = await guardRequest(call)
      throwUnsuccessful(reply)
      return reply
    } catch (error) {
      if (isRefusal(error)) dispatch({ type: OFFLINE_MODE_REFUSED, payload: { owner, ids } })
      throw error
    }
  }

  /** One call for each stock check, side by side; those still running when one fails are not waited for. */
  const sendEach = (kind: 'joined' | 'completed', ids: string[], call: (id: string) => Promise<unknown>) =>
    Promise.all(ids.map((id) => send({ [kind]: [id] }, () => call(id)).then(() => tellSent({ [kind]: [id] }))))

  /** Right after a sign-in the record is still on its way, and without it kits would be booked as ordinary goods. */
  async function getIsKitTopUpEnabled() {
    if (!snapshot.goodsInData.some(({ items }) => items.some(({ isKit }) => isKit))) return false
    const application = getState().application.data ?? (await guardRequest(fetchApplication))
    return !!application.enableKitTopUp
  }

  async function sendBatches({ key, batchIds }: GoodsInReplay, isKitTopUpEnabled: boolean) {
    // A key that is forgotten with the app would let a resend book the goods twice.
    await waitUntilSaved('offlineMode', isOver)
    if (isOver()) return
    const batches = snapshot.goodsInData
      .filter(({ id }) => batchIds.includes(id))
      .map((batch) => toReplayBatch(batch, isKitTopUpEnabled))
    const ids = { batches: batchIds }
    const reply = await send(ids, (signal) => syncOfflineItems(batches, { 'idempotency-key': key }, signal))
    const operationId = getOperationId(reply)
    const outcome = operationId ? await waitForOperation(operationId, isOver) : IOperationStatus.SUCCEEDED
    if (outcome === IOperationStatus.SUCCEEDED) tellSent(ids)
    if (outcome !== IOperationStatus.FAILED) return
    dispatch({ type: OFFLINE_MODE_FAILED, payload: { owner, ids } })
    throw new Error('')
  }

  async function sendGoodsIn() {
    const isKitTopUpEnabled = await getIsKitTopUpEnabled()
    // First what was sent before and never answered, as it was; then the rest of the snapshot.
    const unanswered = snapshot.goodsInReplay
    const rest = snapshot.goodsInData.filter(({ id, key }) => !key && !unanswered?.batchIds.includes(id))
    const triedKeys = new Set<string>()

    /** Fails unless the service has said no to these batches, now or before: those hold up no others. */
    async function tryBatches(replay: GoodsInReplay) {
      triedKeys.add(replay.key)
      try {
        await sendBatches(replay, isKitTopUpEnabled)
      } catch (error) {
        const { goodsInData, refused } = getState().offlineMode
        const [first = ''] = replay.batchIds
        const isSplit = goodsInData.some(({ id, key }) => id === first && key && key !== replay.key)
        if (isSplit) return // each of them gets an answer of its own
        if (!refused.batches?.includes(first)) throw error
        tellFailure(getFailureText(error))
      }
    }

    async function sendSetAside() {
      for (;;) {
        const replay = findSetAside(getState().offlineMode, triedKeys)
        if (!replay || isOver()) return
        await tryBatches(replay)
      }
    }

    await sendSetAside()
    for (const replay of [unanswered, rest.length ? { key: newId(), batchIds: rest.map(({ id }) => id) } : null]) {
      if (!replay || isOver()) continue
      dispatch({ type: START_GOODS_IN_REPLAY, payload: replay })
      await tryBatches(replay)
      await sendSetAside()
    }
  }

  async function sendReadings() {
    for (const { id, stockCheckId, locationTag, items } of snapshot.stockCheckData) {
      if (isOver()) return
      const readings = { locationTag, stockCheckItems: items }
      try {
        await send({ records: [id] }, (signal) =>
          saveStockCheckReadings(stockCheckId, readings, { 'idempotency-key': id }, signal),
        )
        tellSent({ records: [id] })
      } catch {
        tellFailure(globalIntl.formatMessage(storeMessages.errorUpdatingStockcheck))
      }
    }
  }

  async function sendCompletions() {
    const completable = getCompletable(getState().offlineMode)
    const ids = snapshot.stockCheckCompletedList.filter((id) => completable.includes(id))
    await sendEach('completed', ids, markStockCheckDone).catch(() =>
      tellFailure(globalIntl.formatMessage(storeMessages.errorSyncingStockCheckStatus)),
    )
  }

  dispatch({ type: OFFLINE_MODE_INIT })
  try {
    await sendGoodsIn()
    if (isOver()) return
    await sendEach('joined', snapshot.stockCheckJoinedList, joinStockCheck).catch(() => {})
    await sendReadings()
    if (isOver()) return
    await sendCompletions()
    if (!isOver()) dispatch({ type: OFFLINE_MODE_SUCCESS })
  } catch (error) {
    tellFailure(getFailureText(error))
    if (!isOver()) dispatch({ type: OFFLINE_MODE_ERROR, payload: getErrorText(error) })
  }
}

/** For a device on a steady network, which reports no new connection after a replay that failed. */
export const retryOfflineData = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!selectHasOfflineWork(getState())) return
  const { isConnected } = await getNetworkState()
  if (isConnected) await dispatch(syncOfflineData())
}
