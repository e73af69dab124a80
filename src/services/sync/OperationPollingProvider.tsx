import { createContext, type ReactNode, useCallback, useContext, useEffect, useMemo, useRef, useState } from 'react'
import { getPendingIds, startOperationPolling } from './operationPolling'

interface OperationPolling {
  /** A pull to refresh is under way. */
  refreshing: boolean
  onRefresh: () => Promise<void>
  /** As they are when read. Every chunk sent changes them, which must not draw the screens anew. */
  readonly operationIds: string[]
}

/** Follows the operations that the server accepted for later. */
export function useOperationPolling(isEnabled = true): OperationPolling {
  const [refreshing, setRefreshing] = useState(false)
  const polling = useRef<ReturnType<typeof startOperationPolling>>(undefined)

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

  return useMemo(
    () => ({
      refreshing,
      onRefresh,
      get operationIds() {
        return getPendingIds()
      },
    }),
    [refreshing, onRefresh],
  )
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
