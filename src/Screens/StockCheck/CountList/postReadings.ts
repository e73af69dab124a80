import { saveStockCheckReadings } from '@/api/stockCheck'
import type { StockCheckReadings } from '@/constants'

/** The service books the readings of one key once. */
export const postReadings = (stockCheckId: string, readings: StockCheckReadings, key: string) =>
  saveStockCheckReadings(stockCheckId, readings, { 'idempotency-key': key })
