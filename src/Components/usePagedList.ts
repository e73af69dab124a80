import { useCallback, useEffect, useRef, useState } from 'react'
import { throwRefusal } from '@/api/throwRefusal'
import type { PagedContent, PagedData } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'

/** The forms in which the services answer a list. */
export type PagedResponse<Row> = PagedData<Row> | PagedContent<Row> | { data: Row[]; metaData?: { total: number } }

/** Why a page was loaded: the query changed (or the list opened), the user asked anew, or the end came near. */
type LoadCause = 'query' | 'reload' | 'more'

export interface PagedListOptions<Row, Query, Answer extends PagedResponse<Row> = PagedResponse<Row>> {
  /** What the rows depend on: plain data, compared by value. A change loads the first page. */
  query: Query
  fetchPage: (query: Query, page: { offset: number; signal: AbortSignal }) => Promise<Answer>
  /**
   * For a list without a total that is always read from its start: `fetchPage` asks for `offset` and this many rows
   * more, and each answer takes the place of all rows.
   */
  growsBy?: number
  /** Names a row; its `_id` unless given. A row that a later page repeats is shown once. */
  keyOf?: (row: Row) => unknown
  /** How long a changed query rests before it is sent, for texts that are being typed. */
  waitMs?: number
  /** Nothing is loaded while this is false. */
  isEnabled?: boolean
  /** The screen's focus. The first page is loaded anew each time it comes back. */
  isActive?: boolean
  onLoaded?: (answer: Answer, cause: LoadCause) => void
  onFailed?: (error: unknown, cause: LoadCause) => void
}

export interface PagedList<Row> {
  rows: Row[]
  /** All matching rows, as the service counts them; undefined before its first answer. */
  total: number | undefined
  isLoading: boolean
  /** The first page is being loaded: the refresh mark. */
  isReloading: boolean
  /** The latest load failed: tells "could not load" from "nothing there". The rows stay as they were. */
  hasFailed: boolean
  error: unknown
  /** For the end of the list, and to try a failed load again. Does nothing while a load runs or every row is there. */
  loadMore: () => void
  reload: () => void
  /** For rows that the user changed or deleted. */
  setRows: (update: (rows: Row[]) => Row[]) => void
}

interface Load {
  cause: LoadCause
  isSent: boolean
  abort: AbortController
  timer?: ReturnType<typeof setTimeout>
}

const idOf = (row: unknown) => (row as { _id?: string })._id

/** An empty answer does not say that there is nothing. */
const unreadable = () => new Error(globalIntl.formatMessage(commonMessages.somethingWentWrong))

function readAnswer<Row>(answer: PagedResponse<Row> | null) {
  if (!answer) throw unreadable()
  const rows = ('content' in answer ? answer.content : answer.data) ?? []
  if (!Array.isArray(rows)) throw unreadable()
  const total = 'metadata' in answer ? answer.metadata?.total : answer.metaData?.total
  return { rows, total }
}

function addUnseen<Row>(held: Row[], received: Row[], keyOf: (row: Row) => unknown) {
  const seen = new Set(held.map(keyOf))
  const isUnseen = (row: Row) => {
    const key = keyOf(row)
    if (key === undefined) return true
    return !seen.has(key) && !!seen.add(key)
  }
  return [...held, ...received.filter(isUnseen)]
}

/** Loads a list page by page. One load counts at a time: a newer one takes its place, and late answers are dropped. */
export function usePagedList<Row, Query, Answer extends PagedResponse<Row> = PagedResponse<Row>>(
  options: PagedListOptions<Row, Query, Answer>,
): PagedList<Row> {
  const { query, waitMs = 0, isEnabled = true, isActive = true } = options
  const [shown, setShown] = useState({
    rows: [] as Row[],
    total: undefined as number | undefined,
    isLoading: isEnabled,
    isReloading: isEnabled,
    hasFailed: false,
    error: undefined as unknown,
  })
  // `received` counts what the service has handed out, repeated rows included: that is where the next page starts.
  const held = useRef({
    rows: shown.rows,
    total: shown.total,
    received: 0,
    isComplete: false,
    failedCause: undefined as LoadCause | undefined,
  })
  const load = useRef<Load>(undefined)
  const latest = useRef(options)
  useEffect(() => {
    latest.current = options
  })

  const stop = useCallback(() => {
    clearTimeout(load.current?.timer)
    load.current?.abort.abort()
    load.current = undefined
  }, [])

  const send = useCallback(async (own: Load) => {
    if (load.current !== own) return
    own.isSent = true
    const { query, fetchPage, growsBy, keyOf = idOf } = latest.current
    const list = held.current
    const isFirst = own.cause !== 'more'
    const idle = { isLoading: false, isReloading: false }
    let answer: Answer
    try {
      answer = await fetchPage(query, { offset: isFirst ? 0 : list.received, signal: own.abort.signal })
      if (load.current !== own) return
      throwRefusal(answer)
      const { rows, total } = readAnswer(answer)
      if (growsBy) {
        list.received = rows.length
        // A view reports its end anew whenever it gets other rows: an answer without news must not start that round.
        if (JSON.stringify(rows) !== JSON.stringify(list.rows)) list.rows = addUnseen([], rows, keyOf)
        list.isComplete = rows.length < growsBy
      } else {
        list.received = (isFirst ? 0 : list.received) + rows.length
        list.rows = addUnseen(isFirst ? [] : list.rows, rows, keyOf)
        // An empty page ends the list whatever the total says, or its end would be asked for again and again.
        list.isComplete = !rows.length || list.received >= (total ?? 0)
      }
      list.total = total ?? list.received
    } catch (error) {
      if (load.current !== own) return
      load.current = undefined
      list.failedCause = own.cause
      setShown((before) => ({ ...before, ...idle, hasFailed: true, error }))
      latest.current.onFailed?.(error, own.cause)
      return
    }
    load.current = undefined
    list.failedCause = undefined
    setShown({ rows: list.rows, total: list.total, ...idle, hasFailed: false, error: undefined })
    latest.current.onLoaded?.(answer, own.cause)
  }, [])

  const start = useCallback(
    (cause: LoadCause, restMs = 0) => {
      // A changed query that still rests goes out with this load.
      const isQueryWaiting = load.current?.cause === 'query' && !load.current.isSent
      stop()
      const own: Load = { cause: isQueryWaiting ? 'query' : cause, isSent: false, abort: new AbortController() }
      load.current = own
      setShown((before) => ({ ...before, isLoading: true, isReloading: cause !== 'more' }))
      // Never sent at once: a screen that opens asks twice, for its query and for its focus.
      if (restMs) own.timer = setTimeout(() => send(own), restMs)
      else queueMicrotask(() => send(own))
    },
    [send, stop],
  )

  const queryKey = JSON.stringify(query)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the query counts by value, and the wait at its change
  useEffect(() => {
    if (isEnabled) start('query', waitMs)
    else setShown((before) => ({ ...before, isLoading: false, isReloading: false }))
    return stop
  }, [queryKey, isEnabled])

  const wasActive = useRef(isActive)
  useEffect(() => {
    if (isActive && !wasActive.current && latest.current.isEnabled !== false) start('reload')
    wasActive.current = isActive
  }, [isActive, start])

  const loadMore = useCallback(() => {
    const { received, isComplete, failedCause } = held.current
    if (load.current) return
    // The rows of a list whose first page failed may answer an older query: nothing is added to them.
    if (failedCause && failedCause !== 'more') start(failedCause)
    else if (received && !isComplete) start('more')
  }, [start])

  const reload = useCallback(() => {
    if (latest.current.isEnabled !== false) start('reload')
  }, [start])

  const setRows = useCallback(
    (update: (rows: Row[]) => Row[]) => {
      const list = held.current
      const rows = update(list.rows)
      if (rows === list.rows) return
      const added = rows.length - list.rows.length
      list.rows = rows
      // A row deleted here is gone from the service's list too: the next page starts one row earlier.
      list.received += added
      if (list.total !== undefined) list.total += added
      setShown((before) => ({ ...before, rows, total: list.total }))
      // An answer on its way may be from before or after the change: only a new one tells where its rows belong.
      if (load.current?.isSent) start(load.current.cause)
    },
    [start],
  )

  return { ...shown, loadMore, reload, setRows }
}
