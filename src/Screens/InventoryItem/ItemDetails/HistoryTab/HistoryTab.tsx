import type { ReactNode } from 'react'
import type { InventoryRecord } from '@/constants'
import { notBuiltYet } from '@/navigation/notBuiltYet'

export interface HistoryTabProps {
  item?: InventoryRecord
  /** goes up with every comment that the service accepted */
  refreshNonce: number
  initialFilters?: { serialNumber: string }
}

export const HistoryTab = notBuiltYet('HistoryTab') as unknown as (props: HistoryTabProps) => ReactNode
