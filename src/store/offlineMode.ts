import type { UnknownAction } from '@reduxjs/toolkit'
import { fetchApplication } from '@/api/application'
import { getErrorText } from '@/api/errors'
import { syncOfflineItems } from '@/api/inventory'
import { joinStockCheck, markStockCheckDone, saveStockCheckReadings } from '@/api/stockCheck'
import { JoinStockCheckStatus } from '@/constants'
import { commonMessages, globalIntl, storeMessages } from '@/i18n'
import { toast } from '@/platform/toast'
import { guardRequest } from './guardRequest'
import { newId } from './newId'
import {
  countWork,
  getCompletable,
  hasWork,
  noOfflineWork,
  type OfflineGoodsInBatch,
  type OfflineStockCheckRecord,
  type OfflineWork,
  removeSent,
  type SentWork,
  toReplayBatch,
} from './offlineWork'
import { getOperationId, waitForOperation } from './operations'
import { saveNow } from './saveNow'
import type { AppThunk } from './types'
import { getLoginOwner, isLogin, isLogout, isSameOwner, type WorkOwner } from './workOwner'

export type { OfflineGoodsInBatch, OfflineStockCheckRecord } from './offlineWork'

export const OFFLINE_MODE_INIT = 'offlineMode/OFFLINE_MODE_INIT'
export const OFFLINE_MODE_SUCCESS = 'offlineMode/OFFLINE_MODE_SUCCESS'
export const OFFLINE_MODE_ERROR = 'offlineMode/OFFLINE_MODE_ERROR'
export const OFFLINE_MODE_SENT = 'offlineMode/OFFLINE_MODE_SENT'
export const OFFLINE_MODE_SAVE_GOODS_IN_DATA = 'offlineMode/OFFLINE_MODE_SAVE_GOODS_IN_DATA'
export const OFFLINE_MODE_SAVE_STOCK_CHECK_DATA = 'offlineMode/OFFLINE_MODE_SAVE_STOCK_CHECK_DATA'

/** The signed-in user's work, and beside it what other users left on this device. */
export interface OfflineModeState extends OfflineWork {
  loading: boolean
  error: string | null
  goodsInItemCount: number
  stockCheckItemCount: number
  /** A new record at each sign-in, by which a replay notices that its session is over. */
  owner: WorkOwner | null
  parked: { owner: WorkOwner; work: OfflineWork }[]
}

export const offlineModeInitialState: OfflineModeState = {
  loading: false,
  error: null,
  ...noOfflineWork,
  goodsInItemCount: 0,
  stockCheckItemCount: 0,
  owner: null,
  parked: [],
}

/** Screens use `offlineModeSaveGoodsInData` of `useHandOver`, which knows the owner. */
export const goodsInHandedOver = (owner: WorkOwner | null, batch: OfflineGoodsInBatch) => ({
  type: OFFLINE_MODE_SAVE_GOODS_IN_DATA,
  payload: { owner, batch: { ...batch, id: newId() } },
})
/** Screens use `offlineModeSaveStockCheckData` of `useHandOver`, which knows the owner. */
export const readingsHandedOver = (owner: WorkOwner | null, record: OfflineStockCheckRecord) => ({
  type: OFFLINE_MODE_SAVE_STOCK_CHECK_DATA,
  payload: { owner, record: { ...record, id: newId() } },
})

const getWork = ({
  goodsInData,
  stockCheckData,
  stockCheckJoinedList,
  stockCheckCompletedList,
  goodsInReplay,
}: OfflineWork): OfflineWork => ({
  goodsInData,
  stockCheckData,
  stockCheckJoinedList,
  stockCheckCompletedList,
  goodsInReplay,
})

const setWork = (state: OfflineModeState, work: Partial<OfflineWork>): OfflineModeState => {
  const next = { ...state, ...work }
  return { ...next, ...countWork(next) }
}

/** The state in which this owner's work stands in the lists and everybody else's is parked. */
export function setOfflineOwner(state: OfflineModeState, owner: WorkOwner | null): OfflineModeState {
  const parked = [...state.parked]
  if (state.owner && hasWork(state)) parked.push({ owner: state.owner, work: getWork(state) })
  const mine = parked.find((entry) => isSameOwner(entry.owner, owner))
  if (!state.owner && !mine) return { ...state, owner }
  return setWork(
    { ...offlineModeInitialState, owner, parked: parked.filter((entry) => entry !== mine) },
    mine?.work ?? noOfflineWork,
  )
}

/** Changes this owner's work, also when they have signed out meanwhile. */
function changeWork(state: OfflineModeState, owner: WorkOwner | null, change: (work: OfflineWork) => OfflineWork) {
  if (!owner || isSameOwner(owner, state.owner)) return setWork(state, change(getWork(state)))
  const theirs = state.parked.find((entry) => isSameOwner(entry.owner, owner))
  const work = change(theirs?.work ?? noOfflineWork)
  const others = state.parked.filter((entry) => entry !== theirs)
  return { ...state, parked: hasWork(work) ? [...others, { owner, work }] : others }
}

// biome-ignore lint/suspicious/noExplicitAny: the action type tells the payload
function reduce(state: OfflineModeState, { type, payload }: { type: string; payload?: any }): OfflineModeState {
  switch (type) {
    case OFFLINE_MODE_INIT:
      return { ...state, error: null, loading: true }
    case OFFLINE_MODE_SUCCESS:
      return { ...state, error: null, loading: false }
    case OFFLINE_MODE_ERROR:
      return { ...state, error: payload, loading: false }
    case OFFLINE_MODE_SENT:
      return changeWork(state, payload.owner, (work) => removeSent(work, payload.sent))
    case 'offlineMode/START_GOODS_IN_REPLAY':
      return { ...state, goodsInReplay: payload }
    case OFFLINE_MODE_SAVE_GOODS_IN_DATA:
      return changeWork(state, payload.owner, (work) => ({
        ...work,
        goodsInData: [...work.goodsInData, payload.batch],
      }))
    case OFFLINE_MODE_SAVE_STOCK_CHECK_DATA:
      return changeWork(state, payload.owner, (work) => ({
        ...work,
        stockCheckData: [...work.stockCheckData, payload.record],
      }))
    case 'stockCheck/STOCK_CHECK_SET_STATUS':
      if (payload.status === JoinStockCheckStatus.JOINED)
        return { ...state, stockCheckJoinedList: [...state.stockCheckJoinedList, payload.stockCheckId] }
      if (payload.status === JoinStockCheckStatus.COMPLETED)
        return { ...state, stockCheckCompletedList: [...state.stockCheckCompletedList, payload.stockCheckId] }
      return state
    default:
      return state
  }
}

export function offlineModeReducer(state = offlineModeInitialState, action: UnknownAction): OfflineModeState {
  if (isLogin(action)) return setOfflineOwner(state, getLoginOwner(action))
  if (isLogout(action)) return setOfflineOwner(state, null)
  return reduce(state, action)
}

/** Sends the work taken without a connection. Whatever does not get through waits for the next report of one. */
export const syncOfflineData = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const snapshot = getState().offlineMode
  if (snapshot.loading || !hasWork(snapshot)) return
  const { owner } = snapshot
  const isOver = () => getState().offlineMode.owner !== owner
  const tellSent = (sent: SentWork) => dispatch({ type: OFFLINE_MODE_SENT, payload: { owner, sent } })
  /** One call for each id, side by side; those still running when one fails are not waited for. */
  const callEach = (ids: string[], call: (id: string) => Promise<unknown>, toSent: (id: string) => SentWork) =>
    Promise.all(ids.map((id) => guardRequest(() => call(id)).then(() => tellSent(toSent(id)))))

  /** Right after a sign-in the record is still on its way, and without it kits would be booked as ordinary goods. */
  async function getIsKitTopUpEnabled() {
    if (!snapshot.goodsInData.some(({ items }) => items.some(({ isKit }) => isKit))) return false
    const application = getState().application.data ?? (await guardRequest(fetchApplication))
    return !!application.enableKitTopUp
  }

  async function sendGoodsIn() {
    const isKitTopUpEnabled = await getIsKitTopUpEnabled()
    const waiting = snapshot.goodsInData.map(({ id }) => id)
    // First what was sent before and never answered, as it was; then the rest of the snapshot.
    const unanswered = snapshot.goodsInReplay
    const rest = waiting.filter((id) => !unanswered?.batchIds.includes(id))
    for (const replay of [unanswered, rest.length ? { key: newId(), batchIds: rest } : null]) {
      if (!replay || isOver()) continue
      dispatch({ type: 'offlineMode/START_GOODS_IN_REPLAY', payload: replay })
      await saveNow('offlineMode') // a key that is forgotten with the app would let a resend book the goods twice
      if (isOver()) return
      const batches = snapshot.goodsInData
        .filter(({ id }) => replay.batchIds.includes(id))
        .map((batch) => toReplayBatch(batch, isKitTopUpEnabled))
      const reply = await guardRequest((signal) => syncOfflineItems(batches, { 'idempotency-key': replay.key }, signal))
      const operationId = getOperationId(reply)
      if (operationId && !(await waitForOperation(operationId, isOver))) return
      tellSent({ batches: replay.batchIds })
    }
  }

  async function sendReadings() {
    for (const { id, stockCheckId, locationTag, items } of snapshot.stockCheckData) {
      if (isOver()) return
      try {
        await guardRequest(() => saveStockCheckReadings(stockCheckId, { locationTag, stockCheckItems: items }))
        tellSent({ records: [id] })
        await saveNow('offlineMode') // the service books readings again when they come again
      } catch {
        if (!isOver()) toast.error(globalIntl.formatMessage(storeMessages.errorUpdatingStockcheck))
      }
    }
  }

  async function sendCompletions() {
    const completable = getCompletable(getState().offlineMode)
    const ids = snapshot.stockCheckCompletedList.filter((id) => completable.includes(id))
    try {
      await callEach(ids, markStockCheckDone, (id) => ({ completed: [id] }))
    } catch {
      if (!isOver()) toast.error(globalIntl.formatMessage(storeMessages.errorSyncingStockCheckStatus))
    }
  }

  dispatch({ type: OFFLINE_MODE_INIT })
  try {
    await sendGoodsIn()
    if (isOver()) return
    await callEach(snapshot.stockCheckJoinedList, joinStockCheck, (id) => ({ joined: [id] })).catch(() => {})
    await sendReadings()
    if (isOver()) return
    await sendCompletions()
    if (!isOver()) dispatch({ type: OFFLINE_MODE_SUCCESS })
  } catch (error) {
    if (isOver()) return
    const text = getErrorText(error)
    toast.error(text || globalIntl.formatMessage(commonMessages.somethingWentWrong))
    dispatch({ type: OFFLINE_MODE_ERROR, payload: text })
  }
}

type State = { offlineMode: OfflineModeState }

/** Tags and units taken offline that still wait to be sent. */
export const selectOfflineItemCount = ({ offlineMode }: State) =>
  offlineMode.goodsInItemCount + offlineMode.stockCheckItemCount
export const selectIsReplaying = ({ offlineMode }: State) => offlineMode.loading
/** Work that must reach the server before its user may sign out. */
export const selectHasOfflineWork = ({ offlineMode }: State) => hasWork(offlineMode)
