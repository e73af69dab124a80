import type { FilterField, FilterSelection } from '@/Components/filterSelection'
import { OrderStatus } from '@/constants'

/** By order field, as the cloud order service takes it. It is sent and stored whole, whatever entries it has. */
export type StatusFilter = Record<string, unknown>

export const DEFAULT_FILTER: StatusFilter = { status: { in: [OrderStatus.pending, OrderStatus.processing] } }

/** Throws when the text holds no filter. */
export function readSavedFilter(text: string | null): StatusFilter {
  if (!text) return DEFAULT_FILTER
  const saved = JSON.parse(text)
  if (typeof saved !== 'object' || !saved || Array.isArray(saved)) throw new Error('Not a filter')
  return saved
}

/** What was chosen in the sheet; the default when that is nothing. */
export function toStatusFilter(selection: FilterSelection, fields: FilterField[]): StatusFilter {
  const entries = fields.flatMap(({ name, options }) => {
    const chosen = [selection[name] ?? []].flat().map(String)
    const values = chosen.map((one) => options?.find(({ label }) => label === one)?.value ?? one)
    return values.length ? [[name, { in: values }]] : []
  })
  return entries.length ? Object.fromEntries(entries) : DEFAULT_FILTER
}

/** What the sheet opens with. */
export function toSelection({ status }: StatusFilter): FilterSelection {
  const chosen = (status as { in?: unknown } | undefined)?.in ?? status ?? []
  return { status: [chosen].flat() }
}

/** Some status is always filtered for, so that alone does not mark the Filter button. */
export const hasOtherFilters = (filter: StatusFilter) => Object.keys(filter).some((name) => name !== 'status')
