import type { FlowStockCheckSubmitItem, Gs1Fields } from '@/constants'

export interface FlowJobScan {
  tag: string
  parsedGs1Fields: Gs1Fields
}

/** What the screen asks of a count, whether it is against expected stock or a free list. */
export interface Count {
  /** Scans wait until it is "ready". */
  status: 'loading' | 'ready' | 'failed'
  /** What went wrong while loading. A count that is "ready" all the same goes on without expected stock. */
  error?: string
  /** The rows are being read for another filter. */
  isFiltering?: boolean
  hasUnsent: boolean
  canSubmit: boolean
  /** The list outlives a change of location. */
  isKeptOnMove: boolean
  /** Whether it has met this item, here or at an earlier location. */
  isItemTag: (tag: string) => boolean
  /** Begins at a location; without one, waits for one. */
  load: (location?: string) => void
  /** Loads once more what failed; what was counted meanwhile stays. */
  retry: (location: string) => void
  /** Drops all that is not sent. */
  clear: (location: string) => void
  take: (scans: FlowJobScan[]) => Promise<void>
  /** Gives what is not sent, and lets go of it. */
  takeUnsent: (location: string) => Promise<FlowStockCheckSubmitItem[]>
}
