import { useMemo } from 'react'
import { type Application, type FieldDefinition, type Process, ProcessName } from '@/constants'
import { findProcess } from '@/scanning/findProcess'
import { useAppSelector } from '@/store'
import type { BatchScanParams } from './BatchScan'
import { findSibling } from './scanList'
import type { ScanList } from './useScanList'

/** The process that the screen serves, and what the tenant set for it. */
export interface BatchProcess {
  title?: string
  name?: string
  processId?: string
  captureLocation: boolean
  isGoodsIn: boolean
  isGoodsOut: boolean
  isMove: boolean
  /** Goods in without a connection: nothing is looked up, and the batch waits on the device. */
  isOfflineGoodsIn: boolean
  isOnline: boolean
  canCreateItems: boolean
  /** Absent when the tenant has none of that name. */
  record?: Process
  application: Application | null
  fields: FieldDefinition[]
}

/** What the location step is told, whichever location it asks for. */
export const toLocationStep = (
  { title, name, processId, captureLocation }: BatchProcess,
  getList: ScanList['getList'],
) => ({
  title,
  name,
  returnScreen: 'BatchScan' as const,
  captureLocation,
  isBatch: true,
  isRFID: false,
  isLocation: true,
  gs1Fields: {},
  processId,
  // One of the goods scanned once more would become a place, and all of them would go there.
  isItemTag: (tag: string) => !!findSibling(getList(), tag),
})

const noFields: FieldDefinition[] = []

export function useBatchProcess({ title, name, processId, captureLocation }: Partial<BatchScanParams>): BatchProcess {
  const application = useAppSelector((state) => state.application.data)
  const fields = useAppSelector((state) => state.application.settings) ?? noFields
  const isOnline = useAppSelector((state) => state.application.connectivity)
  return useMemo(() => {
    const record = findProcess(application?.processes, { processId, name })
    const isGoodsIn = name === ProcessName.GoodsIn
    return {
      title,
      name,
      processId,
      captureLocation: !!captureLocation,
      isGoodsIn,
      isGoodsOut: name === ProcessName.GoodsOut,
      isMove: name === ProcessName.MoveAB,
      isOfflineGoodsIn: isGoodsIn && !!record?.useOffine && !isOnline,
      isOnline,
      canCreateItems: record?.allowCreateItemsNew !== false,
      record,
      application,
      fields,
    }
  }, [application, fields, isOnline, title, name, processId, captureLocation])
}
