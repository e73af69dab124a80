import { ProcessName } from '@/constants'
import type { RootState } from '@/store'
import { findProcess } from './findProcess'

export const stockCheckProcessSelector = ({ application }: RootState) =>
  findProcess(application.data?.processes, { name: ProcessName.StockCheck })

/** There is no connection, and the tenant lets stock checks go on without one. */
export const selectIsOfflineMode = (state: RootState) =>
  !state.application.connectivity && !!stockCheckProcessSelector(state)?.useOffine
