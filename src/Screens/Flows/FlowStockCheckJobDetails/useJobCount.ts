import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import { updateFlowStockCheckJobWithLocation } from '@/api/flows'
import { isBetweenSessions } from '@/api/session'
import { useReload } from '@/Components/useReload'
import { RFIDIdentificationMethod } from '@/constants'
import {
  type ExpiryFilter,
  type FieldFilter,
  getEmptyAggregates,
  getListItemsWithAggregates,
} from '@/database/aggregates'
import { handleScanStockcheck, recountAgainst } from '@/database/handleScanStockcheck'
import { type ExpectedStock, saveStockCheckJob, takeUnsentUnits } from '@/database/jobStore'
import { filterAlreadyCompletedItems, saveEnteries } from '@/database/recordedEntries'
import { toast } from '@/platform/toast'
import { store, useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import { useIsMounted } from '@/utils/useIsMounted'
import { countDelivered, isBeingSent } from '../FlowScan/queuedWork'
import type { Count } from './count'
import { type Counted, fetchCounted, sumUp } from './fetchCounted'
import { messages } from './messages'
import { describeServerError, requireAnswer } from './serverFailures'
import { useExtrasLookup } from './useExtrasLookup'

/** Between two parts of a long count nothing is being sent for a moment. */
const SETTLE_MS = 500

interface Tables {
  load: object
  isFilled: boolean
  isOfLocation: boolean
  location: string
  /** What they hold of earlier counts, at all locations. */
  counted?: Counted
}

/** A count against the expected stock of a location, kept in the local database. */
export function useJobCount(flowId: string, jobId: string) {
  const { formatMessage } = useIntl()
  const isTidMode = useAppSelector(
    (state) => state.application.data?.rfidIdentification === RFIDIdentificationMethod.TID,
  )
  const alerts = useAppSelector((state) => state.application.data?.warningAlertConfig)
  const [progress, setProgress] = useState<Pick<Count, 'status' | 'error'>>({ status: 'loading' })
  const [aggregates, setAggregates] = useState(getEmptyAggregates)
  const [isFiltering, setIsFiltering] = useState(false)
  const [filters, setFilters] = useState<{ expiry: ExpiryFilter; fields: FieldFilter }>({
    expiry: { critical: false, warning: false },
    fields: {},
  })

  // The tables serve every job: only the newest load of a screen that is still there may write them, and they are
  // read only once they hold its location.
  const tables = useRef<Tables>({ load: {}, isFilled: false, isOfLocation: false, location: '' }).current
  /** The expected stock as last loaded, for a location that is laid out anew without a connection. */
  const known = useRef<{ location?: string; stock?: ExpectedStock }>({})
  const isMounted = useIsMounted()
  const lastRead = useRef(aggregates)

  const readTables = useReload(async () => {
    const { load, isFilled } = tables
    if (!isFilled) return
    const read = await getListItemsWithAggregates(filters.expiry, filters.fields, alerts)
    if (load !== tables.load) return
    lastRead.current = read
    setAggregates(read)
  })
  const fetchAndUpdateItemsFromDB = useEvent(() => {
    readTables()
      .catch((error) => console.log('[fetchAndUpdateItemsFromDB]', error))
      .finally(() => setIsFiltering(false))
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: the tables are read again for other filters
  useEffect(fetchAndUpdateItemsFromDB, [filters, alerts])

  const lookUp = useExtrasLookup({ flowId, jobId, isTidMode, onResolved: fetchAndUpdateItemsFromDB })

  /** A count on its way has arrived, or failed: what the service has recorded by now takes its place. */
  const refreshCounted = useReload(async () => {
    const { load, isFilled, location, counted: before } = tables
    if (!isFilled || !before) return
    const counted = await fetchCounted(flowId, jobId)
    const isStale = () => !isMounted() || load !== tables.load
    if (isStale()) return
    await saveEnteries(counted)
    tables.counted = counted
    // Rows laid out anew would close the sheet of the one that is open.
    if (isStale() || sumUp(counted.content, location) === sumUp(before.content, location)) return
    const stock = known.current.location === location ? known.current.stock : undefined
    lookUp(await recountAgainst(stock, location, isTidMode))
    await readTables()
  })
  const delivered = useAppSelector((state) => countDelivered(state, { flowId, orderId: jobId }))
  const isSending = useAppSelector((state) => isBeingSent(state.backgroundSync, { flowId, orderId: jobId }))
  useEffect(() => {
    const deliveredBefore = tables.counted?.delivered
    if (progress.status !== 'ready' || deliveredBefore === undefined || deliveredBefore === delivered) return
    // Once for all parts: each time the whole count is fetched and stored, and scans wait for that.
    if (isSending) return
    const refresh = () => refreshCounted().catch((error) => console.log('[refreshCounted]', error))
    const timer = setTimeout(refresh, SETTLE_MS)
    return () => clearTimeout(timer)
  }, [delivered, isSending, progress.status, tables, refreshCounted])

  async function getStockCheckItemForLocation(location: string, isStale: () => boolean, keepsCounted: boolean) {
    let error: string | undefined
    const goOnWithout = (failure: unknown) => {
      const isKnown = known.current.location === location
      if (!isKnown || store.getState().application.connectivity) error = describeServerError(failure)
      return isKnown ? known.current.stock : undefined
    }
    async function layOut(stock: ExpectedStock) {
      if (keepsCounted) return lookUp(await recountAgainst(stock, location, isTidMode))
      await saveStockCheckJob(stock)
      if (!isStale()) await filterAlreadyCompletedItems(location, isTidMode)
    }
    const [loaded, counted] = await Promise.all([
      updateFlowStockCheckJobWithLocation(flowId, jobId, location).then(requireAnswer).catch(goOnWithout),
      tables.counted ?? fetchCounted(flowId, jobId),
    ])
    if (isStale()) return
    if (!tables.counted) await saveEnteries(counted)
    tables.counted ??= counted
    if (isStale()) return
    let expected = loaded
    await layOut(expected).catch((failure) => {
      expected = goOnWithout(failure)
      return layOut(expected)
    })
    if (isStale()) return
    if (!error) known.current = { location, stock: expected }
    Object.assign(tables, { isFilled: true, isOfLocation: true, location })
    await readTables()
    if (!isStale()) setProgress({ status: 'ready', error })
  }

  const load = useEvent((location?: string, isRetry?: boolean) => {
    const mine = {}
    const keepsCounted = !!isRetry && tables.isFilled
    Object.assign(tables, { load: mine, isFilled: false, isOfLocation: keepsCounted })
    const isStale = () => !isMounted() || tables.load !== mine
    setProgress({ status: 'loading' })
    if (!keepsCounted) setAggregates(getEmptyAggregates())
    if (!location) return
    getStockCheckItemForLocation(location, isStale, keepsCounted).catch((error) => {
      if (!isStale()) setProgress({ status: 'failed', error: describeServerError(error) })
    })
  })

  /** Shows what a removal has left, whether or not it worked. */
  const showAfter = useEvent((removal: Promise<unknown>) => {
    removal
      .catch((error) => toast.error(formatMessage(messages.somethingWentWrongLower), getErrorText(error)))
      .finally(fetchAndUpdateItemsFromDB)
  })

  const { complete, extra, archive } = aggregates.totalToSubmit
  const hasUnsent = complete + extra + archive > 0
  const count: Count = {
    ...progress,
    isFiltering,
    hasUnsent,
    canSubmit: hasUnsent,
    isKeptOnMove: false,
    isItemTag(tag) {
      const { incomplete, complete, extra } = lastRead.current
      // An extra that is no known item may be a location's label, scanned too early.
      return [incomplete, complete, extra].some((rows) => rows.some((row) => row.tag === tag && !!row.inventoryId))
    },
    load,
    clear: load,
    retry: (location) => load(location, true),
    async take(scans) {
      // Whoever has left may have another job in the tables by now; not so at the end of a session.
      if (!isMounted() && !isBetweenSessions()) return
      // When the session ends while the stock is loading, the tables still hold what another count has left.
      if (!tables.isOfLocation) await saveStockCheckJob()
      tables.isOfLocation = true
      lookUp(await handleScanStockcheck(scans, isTidMode))
      fetchAndUpdateItemsFromDB()
    },
    async takeUnsent(location) {
      const { isFilled } = tables
      // From now on no refresh may replace the entries that these units join.
      Object.assign(tables, { load: {}, isFilled: false })
      const items = await takeUnsentUnits(location).catch((error) => {
        tables.isFilled = isFilled
        throw error
      })
      setAggregates((before) => ({ ...before, incomplete: [], complete: [], extra: [] }))
      return items
    },
  }
  const filterByExpiry = (expiry: ExpiryFilter) => setFilters({ ...filters, expiry })
  const filterByFields = (fields: FieldFilter) => {
    setIsFiltering(true)
    setFilters({ ...filters, fields })
  }
  return {
    count,
    aggregates,
    expiryFilter: filters.expiry,
    filterByExpiry,
    filterByFields,
    showAfter,
    hasExpiryAlerts: !!alerts?.expiryAlertEnabled,
  }
}
