import { notBuiltYet } from '@/navigation/notBuiltYet'

export const StockCheckBatchScan = notBuiltYet('StockCheckBatchScan')
