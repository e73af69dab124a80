import { createSelector } from '@reduxjs/toolkit'
import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useRef, useState } from 'react'
import { shallowEqual } from 'react-redux'
import { type RootState, useAppSelector } from '@/store'
import { startOperationPolling } from './operationPolling'
import { getPendingOperations } from './operationUpdates'

interface OperationPolling {
  /** A pull to refresh is under way. */
  refreshing: boolean
  onRefresh: () => Promise<void>
  operationIds: string[]
}

const selectOperationIds = createSelector(
  ({ backgroundSync }: RootState) => backgroundSync,
  (queue) => getPendingOperations(queue).map(({ operationId }) => operationId),
)

/** Follows the operations that the server accepted for later. */
export function useOperationPolling(isEnabled = true): OperationPolling {
  const [refreshing, setRefreshing] = useState(false)
  const polling = useRef<ReturnType<typeof startOperationPolling>>(undefined)
  const operationIds = useAppSelector(selectOperationIds, shallowEqual)

  useEffect(() => {
    if (!isEnabled) return
    polling.current = startOperationPolling()
    return () => polling.current?.stop()
  }, [isEnabled])

  const onRefresh = useCallback(async () => {
    setRefreshing(true)
    await polling.current?.refresh()
    setRefreshing(false)
  }, [])

  return useMemo(() => ({ refreshing, onRefresh, operationIds }), [refreshing, onRefresh, operationIds])
}

const OperationPollingContext = createContext<OperationPolling | undefined>(undefined)

export function OperationPollingProvider({ children }: { children: ReactNode }) {
  return <OperationPollingContext value={useOperationPolling()}>{children}</OperationPollingContext>
}

export function useOperationPollingContext() {
  const polling = useContext(OperationPollingContext)
  if (!polling) throw new Error('useOperationPollingContext must be used inside <OperationPollingProvider>')
  return polling
}
