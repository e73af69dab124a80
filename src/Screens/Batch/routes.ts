import type { RouteTable } from '@/navigation/routes'
import { BatchScan } from './BatchScan/BatchScan'
import { PosBatchScan } from './PosBatchScan/PosBatchScan'
import { RFIDScanner } from './RFIDScanner/RFIDScanner'

export const batchRoutes = {
  BatchScan: { screen: () => BatchScan, ownHeader: true },
  RFIDScanner: { screen: () => RFIDScanner },
  // Nothing opens it: the batch processes go to BatchScan.
  PosBatchScan: { screen: () => PosBatchScan },
} satisfies RouteTable
