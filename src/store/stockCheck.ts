/*
 * Keeps the list of stock checks, loaded page by page, and shows joins and completions made
 * offline before they are sent. One load runs at a time: a request made meanwhile only changes the
 * wanted query, and the running load compares that with its own query when its answer comes. If
 * they differ, it drops the answer and starts again from the first page. Answers that outlive
 * their session are dropped as well.
 */
import { createAction, createReducer } from '@reduxjs/toolkit'
import { getErrorText } from '@/api/errors'
import { rememberSession } from '@/api/session'
import { getStockCheckByTenantId } from '@/api/stockCheck'
import { JoinStockCheckStatus, type StockCheck } from '@/constants'
import { LOGOUT } from './auth'
import { saveOrWarn } from './saveNow'
import type { AppThunk } from './types'

interface StockCheckState {
  loading: boolean
  error: string | null
  data: StockCheck[]
}

const stockCheckInitialState: StockCheckState = { loading: false, error: null, data: [] }

interface StatusChange {
  stockCheckId: string
  stockCheck: StockCheck
  status: JoinStockCheckStatus
}

const STOCK_CHECK_INIT = createAction('stockCheck/STOCK_CHECK_INIT')
const STOCK_CHECK_ERROR = createAction<string>('stockCheck/STOCK_CHECK_ERROR')
/**
 * A plain type instead of an action creator, because the action carries `reset` beside its
 * payload.
 */
const STOCK_CHECK_SUCCESS = 'stockCheck/STOCK_CHECK_SUCCESS'
/** Joined or completed without a connection; the replay sends it later. */
export const STOCK_CHECK_SET_STATUS = createAction<StatusChange>('stockCheck/STOCK_CHECK_SET_STATUS')

interface PageLoaded {
  type: typeof STOCK_CHECK_SUCCESS
  payload: StockCheck[]
  reset: boolean
}

export const stockCheckReducer = createReducer(stockCheckInitialState, (builder) =>
  builder
    .addCase(STOCK_CHECK_INIT, (state) => ({ ...state, error: null, loading: true }))
    .addCase(STOCK_CHECK_ERROR, (state, { payload }) => ({ ...state, error: payload, loading: false }))
    .addCase(STOCK_CHECK_SUCCESS, (state, { payload, reset }: PageLoaded) => ({
      loading: false,
      error: null,
      data: reset ? payload : [...state.data, ...payload],
    }))
    .addCase(STOCK_CHECK_SET_STATUS, (state, { payload }) => ({
      ...state,
      data: state.data.map((check) => (check._id === payload.stockCheckId ? payload.stockCheck : check)),
    }))
    .addCase(LOGOUT, () => stockCheckInitialState),
)

export const STOCK_CHECK_PAGE_SIZE = 10

interface StockCheckQuery {
  search: string
  sort: string
}

/**
 * The query asked for last. It lives outside the state, where a load under way can see that it has
 * changed.
 */
let wanted: StockCheckQuery = { search: '', sort: '' }
/**
 * The load under way or the last one, so that callers who come during a load wait for the same
 * end.
 */
let running: Promise<void> = Promise.resolve()

const loadPage =
  (reset: boolean): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Has to be taken before the first await, while the session is still the one that asked.
    const isSameSession = rememberSession()
    const { search, sort } = wanted
    const isStillWanted = () => wanted.search === search && wanted.sort === sort
    dispatch(STOCK_CHECK_INIT())
    try {
      const offset = reset ? 0 : getState().stockCheck.data.length
      const answer = await getStockCheckByTenantId({ offset, limit: STOCK_CHECK_PAGE_SIZE, search, sort, order: -1 })
      // When the query has changed, nothing is dispatched here: `loading` stays true, so no second
      // load can start before the reload below.
      if (isSameSession() && isStillWanted())
        dispatch({ type: STOCK_CHECK_SUCCESS, payload: answer?.data ?? [], reset } satisfies PageLoaded)
    } catch (error) {
      if (isSameSession() && isStillWanted()) dispatch(STOCK_CHECK_ERROR(getErrorText(error)))
    }
    // Awaited, so `running` settles only after the last reload. A search changed from 'a' to 'ab'
    // and back during the load compares as equal, and the answer is kept.
    if (isSameSession() && !isStillWanted()) await dispatch(loadPage(true))
  }

/** Loads the next page, or with `reset` the first. During a load only a changed search or sort counts: it loads anew. */
export const fetchStockCheck =
  ({ search, sort }: StockCheckQuery, reset = false): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    // Set before the load starts, since `loadPage` reads it at once.
    wanted = { search, sort }
    if (!getState().stockCheck.loading) running = dispatch(loadPage(reset))
    return running
  }

/**
 * Makes a new check and leaves the one in the state untouched. A completion marks only the entries
 * of this user; without a list of users it has nothing to mark.
 */
const withUser = ({ users, ...check }: StockCheck, userId: string, status: JoinStockCheckStatus): StockCheck => {
  if (status === JoinStockCheckStatus.JOINED)
    return { ...check, users: [...(users ?? []), { user: { _id: userId }, isComplete: false }] }
  if (status === JoinStockCheckStatus.COMPLETED)
    return {
      ...check,
      users: users?.map((entry) => (entry.user?._id === userId ? { ...entry, isComplete: true } : entry)),
    }
  return { ...check, users }
}

/** Records a join or completion made without a connection; the list shows it at once. */
export const setStockCheckStatus =
  (stockCheckId: string, userId: string, status: JoinStockCheckStatus): AppThunk =>
  (dispatch, getState) => {
    const check = getState().stockCheck.data.find(({ _id }) => _id === stockCheckId)
    if (!check || !userId || !status) return
    dispatch(STOCK_CHECK_SET_STATUS({ stockCheckId, stockCheck: withUser(check, userId, status), status }))
    // Comes after the dispatch, so that the save finds the change in the state.
    void saveOrWarn('offlineMode')
  }
