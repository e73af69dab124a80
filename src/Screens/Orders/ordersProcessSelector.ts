import { ProcessName } from '@/constants'
import { findProcess } from '@/scanning/findProcess'
import type { RootState } from '@/store'

/** The tenant's settings for goods-out orders. */
export const ordersProcessSelector = (state: RootState) =>
  findProcess(state.application.data?.processes, { name: ProcessName.Orders })
