import { ProcessName } from '@/constants'
import { findProcess } from '@/scanning/findProcess'
import type { RootState } from '@/store'

/** The tenant's settings for the point of sale. */
export const posProcessSelector = (state: RootState) =>
  findProcess(state.application.data?.processes, { name: ProcessName.POS })
