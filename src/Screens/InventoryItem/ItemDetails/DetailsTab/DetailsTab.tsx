import type { ReactNode } from 'react'
import type { InventoryRecord } from '@/constants'
import { notBuiltYet } from '@/navigation/notBuiltYet'

export interface DetailsTabProps {
  item?: InventoryRecord
  onItemUpdated: (item: InventoryRecord) => void
}

export const DetailsTab = notBuiltYet('DetailsTab') as unknown as (props: DetailsTabProps) => ReactNode
