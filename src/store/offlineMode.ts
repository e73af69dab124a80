import type { UnknownAction } from '@reduxjs/toolkit'
import { syncOfflineItems } from '@/api/inventory'
import { joinStockCheck, markStockCheckDone, saveStockCheckReadings } from '@/api/stockCheck'
import { JoinStockCheckStatus, type StockCheck } from '@/constants'
import type { AppThunk } from '@/store'
import { newId } from './newId'
import {
  countWork,
  hasWork,
  noOfflineWork,
  type OfflineGoodsInBatch,
  type OfflineStockCheckRecord,
  type OfflineWork,
  removeSent,
  type SentWork,
} from './offlineWork'
import { getLoginOwner, isLogin, isLogout, isSameOwner, type WorkOwner } from './workOwner'

export type { OfflineGoodsInBatch, OfflineStockCheckRecord } from './offlineWork'

export const OFFLINE_MODE_INIT = 'offlineMode/OFFLINE_MODE_INIT'
export const OFFLINE_MODE_SUCCESS = 'offlineMode/OFFLINE_MODE_SUCCESS'
export const OFFLINE_MODE_ERROR = 'offlineMode/OFFLINE_MODE_ERROR'
export const OFFLINE_MODE_SAVE_GOODS_IN_DATA = 'offlineMode/OFFLINE_MODE_SAVE_GOODS_IN_DATA'
export const OFFLINE_MODE_SAVE_STOCK_CHECK_DATA = 'offlineMode/OFFLINE_MODE_SAVE_STOCK_CHECK_DATA'

/** The signed-in user's work, and beside it what other users left on this device. */
export interface OfflineModeState extends OfflineWork {
  loading: boolean
  error: string | null
  goodsInItemCount: number
  stockCheckItemCount: number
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

export const offlineModeSaveGoodsInData = (batch: OfflineGoodsInBatch) => ({
  type: OFFLINE_MODE_SAVE_GOODS_IN_DATA,
  payload: { ...batch, id: newId() },
})
export const offlineModeSaveStockCheckData = (record: OfflineStockCheckRecord) => ({
  type: OFFLINE_MODE_SAVE_STOCK_CHECK_DATA,
  payload: { ...record, id: newId() },
})

export function offlineModeReducer(state = offlineModeInitialState, action: UnknownAction): OfflineModeState {
  return state
}

export const syncOfflineData = (): AppThunk<Promise<void>> => async (dispatch, getState) => {}

type State = { offlineMode: OfflineModeState }

/** Units and tags taken offline that still wait to be sent. */
export const selectOfflineItemCount = ({ offlineMode }: State) =>
  offlineMode.goodsInItemCount + offlineMode.stockCheckItemCount
export const selectIsReplaying = ({ offlineMode }: State) => offlineMode.loading
/** Work that must reach the server before its user may sign out. */
export const selectHasOfflineWork = ({ offlineMode }: State) => hasWork(offlineMode)
