import type { RouteTable } from '@/navigation/routes'
import { PosBatchScanDetails } from './PosBatchScanDetails/PosBatchScanDetails'
import { StockCheckBatchScan } from './StockCheckBatchScan/StockCheckBatchScan'
import { StockChecks } from './StockChecks/StockChecks'

export const stockCheckRoutes = {
  StockCheck: { screen: () => StockChecks },
  StockCheckBatchScan: { screen: () => StockCheckBatchScan },
  // Nothing opens it: a stock check is counted in StockCheckBatchScan or RFIDScanner.
  PosBatchScanDetails: { screen: () => PosBatchScanDetails },
} satisfies RouteTable
