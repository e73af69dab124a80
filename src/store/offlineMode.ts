/*
 * Keeps the work taken offline apart for each user: the current owner's in the top-level lists,
 * everybody else's in `parked`. Sign-in and sign-out swap these two, and all other actions go
 * through `reduce`. Hand-overs and replay reports carry their owner, so `changeWork` can apply the
 * rules of `offlineWork` to the right lists even if the session has changed meanwhile. The
 * selectors tell screens and the sign-out what still waits.
 */
import type { UnknownAction } from '@reduxjs/toolkit'
import { JoinStockCheckStatus } from '@/constants'
import { newId } from './newId'
import {
  countWork,
  getUnrefused,
  hasWork,
  markFailed,
  markRefused,
  noOfflineWork,
  type OfflineGoodsInBatch,
  type OfflineStockCheckRecord,
  type OfflineWork,
  removeSent,
} from './offlineWork'
import { getLoginOwner, isLogin, isLogout, isSameOwner, type WorkOwner } from './workOwner'

export type { OfflineGoodsInBatch, OfflineStockCheckRecord } from './offlineWork'

export const OFFLINE_MODE_INIT = 'offlineMode/OFFLINE_MODE_INIT'
export const OFFLINE_MODE_SUCCESS = 'offlineMode/OFFLINE_MODE_SUCCESS'
export const OFFLINE_MODE_ERROR = 'offlineMode/OFFLINE_MODE_ERROR'
export const OFFLINE_MODE_SENT = 'offlineMode/OFFLINE_MODE_SENT'
export const OFFLINE_MODE_REFUSED = 'offlineMode/OFFLINE_MODE_REFUSED'
export const OFFLINE_MODE_FAILED = 'offlineMode/OFFLINE_MODE_FAILED'
export const START_GOODS_IN_REPLAY = 'offlineMode/START_GOODS_IN_REPLAY'
export const OFFLINE_MODE_SAVE_GOODS_IN_DATA = 'offlineMode/OFFLINE_MODE_SAVE_GOODS_IN_DATA'
export const OFFLINE_MODE_SAVE_STOCK_CHECK_DATA = 'offlineMode/OFFLINE_MODE_SAVE_STOCK_CHECK_DATA'

/** The signed-in user's work, and beside it what other users left on this device. */
interface OfflineModeState extends OfflineWork {
  /**
   * Also the lock of the replay: `syncOfflineData` returns at once while this is true.
   */
  loading: boolean
  error: string | null
  /**
   * Both counts are derived from the lists by `setWork` and should not be set by hand.
   */
  goodsInItemCount: number
  stockCheckItemCount: number
  /** A new record at each sign-in, by which a replay notices that its session is over. */
  owner: WorkOwner | null
  /**
   * An entry leaves this list when its owner signs in, or when the last of its work is gone.
   */
  parked: { owner: WorkOwner; work: OfflineWork }[]
}

const offlineModeInitialState: OfflineModeState = {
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
  payload: { owner, record: { ...record, id: record.id ?? newId() } },
})

/**
 * Names the fields one by one, because callers pass the whole state: spreading it would put
 * `owner` and `parked` inside each parked entry. A new field of `OfflineWork` has to be added here
 * too.
 */
const getWork = ({
  goodsInData,
  stockCheckData,
  stockCheckJoinedList,
  stockCheckCompletedList,
  goodsInReplay,
  refused,
}: OfflineWork): OfflineWork => ({
  goodsInData,
  stockCheckData,
  stockCheckJoinedList,
  stockCheckCompletedList,
  goodsInReplay,
  refused,
})

/**
 * Counts after merging, so a partial change is enough. Two batches of 2 and 3 items give a
 * `goodsInItemCount` of 5.
 */
const setWork = (state: OfflineModeState, work: Partial<OfflineWork>): OfflineModeState => {
  const next = { ...state, ...work }
  return { ...next, ...countWork(next) }
}

/** The state in which this owner's work stands in the lists and everybody else's is parked. */
function setOfflineOwner(state: OfflineModeState, owner: WorkOwner | null): OfflineModeState {
  const parked = [...state.parked]
  // Parking comes before the search for `mine`, so that a user who signs in again without signing
  // out finds the work just parked and gets it back.
  if (state.owner && hasWork(state)) parked.push({ owner: state.owner, work: getWork(state) })
  const mine = parked.find((entry) => isSameOwner(entry.owner, owner))
  // The lists stay as they are here, so work taken while nobody was signed in passes to the next
  // owner.
  if (!state.owner && !mine) return { ...state, owner }
  // Starting from the initial state also clears `loading`, so a replay of the previous session
  // does not block the first one of this session.
  return setWork(
    { ...offlineModeInitialState, owner, parked: parked.filter((entry) => entry !== mine) },
    mine?.work ?? noOfflineWork,
  )
}

/** Changes this owner's work, also when they have signed out meanwhile. */
function changeWork(state: OfflineModeState, owner: WorkOwner | null, change: (work: OfflineWork) => OfflineWork) {
  // Work without an owner belongs to the lists at hand.
  if (!owner || isSameOwner(owner, state.owner)) return setWork(state, change(getWork(state)))
  const theirs = state.parked.find((entry) => isSameOwner(entry.owner, owner))
  const work = change(getWork(theirs?.work ?? noOfflineWork))
  const others = state.parked.filter((entry) => entry !== theirs)
  // With batches a and b parked, a report that a was sent leaves an entry with b; once b is sent
  // as well, the entry goes. An owner without an entry gets one as soon as there is work.
  return { ...state, parked: hasWork(work) ? [...others, { owner, work }] : others }
}

// biome-ignore lint/suspicious/noExplicitAny: the action type tells the payload
function reduce(state: OfflineModeState, { type, payload }: { type: string; payload?: any }): OfflineModeState {
  switch (type) {
    case OFFLINE_MODE_INIT:
      return { ...state, error: null, loading: true }
    // Success and error both release `loading`; a replay that ended without either would block the
    // next one in this session.
    case OFFLINE_MODE_SUCCESS:
      return { ...state, error: null, loading: false }
    case OFFLINE_MODE_ERROR:
      return { ...state, error: payload, loading: false }
    case OFFLINE_MODE_SENT:
      return changeWork(state, payload.owner, (work) => removeSent(work, payload.ids))
    case OFFLINE_MODE_REFUSED:
      return changeWork(state, payload.owner, (work) => markRefused(work, payload.ids))
    // Differs from a refusal when several batches went together: under key k, failed batches a and
    // b both keep k, while refused ones get their own ids as keys and go separately.
    case OFFLINE_MODE_FAILED:
      return changeWork(state, payload.owner, (work) => markFailed(work, payload.ids))
    // Stored before the request leaves, so that the same batches can go again under the same key
    // if no answer comes.
    case START_GOODS_IN_REPLAY:
      return { ...state, goodsInReplay: payload }
    // The id is already in the payload, made by the action creator, which keeps the reducer free
    // of random values.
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
    // The counts need no update here, since they cover goods-in items and stock check units but
    // not joins or completions.
    case 'stockCheck/STOCK_CHECK_SET_STATUS':
      // An id may be in the list more than once; `removeSent` takes out one occurrence for each
      // call that got through.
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

type State = { offlineMode: OfflineModeState }

/** Tags and units taken offline that still wait to be sent. */
export const selectOfflineItemCount = ({ offlineMode }: State) =>
  offlineMode.goodsInItemCount + offlineMode.stockCheckItemCount
export const selectIsReplaying = ({ offlineMode }: State) => offlineMode.loading
/** Work that must reach the server before its user may sign out. */
export const selectHasOfflineWork = ({ offlineMode }: State) => hasWork(getUnrefused(offlineMode))
/**
 * Refused batches do not count, so this can be false while `goodsInData` still holds some.
 */
export const selectHasOfflineGoodsIn = ({ offlineMode }: State) => getUnrefused(offlineMode).goodsInData.length > 0
