/*
 * Turns the ledger's items into the sections on display. Items are sorted first, then looked up as
 * ledger lines, then grouped under the alert filter. The sort is kept on the device per flow,
 * while the filter lasts only as long as the screen. Each stage is memoized, so a filter change
 * doesn't sort again.
 */
import { useEffect, useMemo, useRef, useState } from 'react'
import { getData, setData } from '@/scanning/keyValueAccess'
import { useAppSelector } from '@/store'
import type { StepLedger } from './StepLedger'
import { type AlertFilter, buildSections, createAlertCounter, type SortOrder, sortByLocation } from './sections'
import type { Step } from './useStep'

const logFailure = (error: unknown) => console.log('[useSortOrder]', error)

/** The sort of a flow's lines, which the device remembers. */
function useSortOrder(flowId: string) {
  const key = `${flowId}-sortBy`
  const [sortOrder, setSortOrder] = useState<SortOrder | null>(null)
  // Storage answers late: without this flag, a stored sort could overwrite one that the user has
  // picked in the meantime.
  const isChosen = useRef(false)
  useEffect(() => {
    getData(key).then((stored) => {
      // Only the two known orders are accepted; any other stored value leaves the list unsorted.
      if (!isChosen.current && (stored === 'asc' || stored === 'desc')) setSortOrder(stored)
    }, logFailure)
  }, [key])
  const choose = (order: SortOrder | null) => {
    isChosen.current = true
    setSortOrder(order)
    setData(key, order ?? '').catch(logFailure)
  }
  return [sortOrder, choose] as const
}

/** The lines as the tabs list them, with the filter and the sort that the user has chosen. */
export function useSections({ flowId, settings }: Step, ledger: StepLedger) {
  const alertConfig = useAppSelector((state) => state.application.data?.warningAlertConfig)
  const [filter, setFilter] = useState<AlertFilter>({ critical: false, warning: false })
  const [sortOrder, chooseSortOrder] = useSortOrder(flowId)
  const { items, version } = ledger
  // A remembered sort has no effect while the flow doesn't show preferred locations, but it is
  // kept for when it does.
  const appliedOrder = settings.showPreferredStorageLocation ? sortOrder : null

  const sorted = useMemo(() => sortByLocation(items, appliedOrder), [items, appliedOrder])
  const withAlerts = useMemo(() => createAlertCounter(alertConfig), [alertConfig])
  // biome-ignore lint/correctness/useExhaustiveDependencies: the version stands for what the ledger holds
  const sections = useMemo(() => {
    // An item for which the ledger has no line is left out.
    const lines = sorted.map(({ _id }) => ledger.getLine(_id)).filter((line) => !!line)
    return buildSections(lines, filter, withAlerts)
  }, [sorted, version, filter, withAlerts])

  return {
    sections,
    filter,
    canFilter: !!alertConfig?.expiryAlertEnabled,
    // Built on the previous state, so two quick taps both count and the other flag stays as it is.
    toggleFilter: (flag: keyof AlertFilter) => setFilter((before) => ({ ...before, [flag]: !before[flag] })),
    sortOrder,
    chooseSortOrder,
  }
}
