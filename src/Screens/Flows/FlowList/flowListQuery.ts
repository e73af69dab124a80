import { type FilterSelection, getActiveFilters, type RangeFilter } from '@/Components/filterSelection'

/** A status, several, or the bounds of a range. */
type ServiceFilter = string | { in?: string[]; gte?: string; lte?: string }

/** As it is sent to the service and kept on the device; the order of its members is that of the request. */
export interface ListQuery {
  offset: number
  limit: number
  search: string
  sort: string
  order: 1 | -1
  filters: Record<string, ServiceFilter>
}

export const DEFAULT_QUERY: ListQuery = {
  offset: 0,
  limit: 20,
  search: '',
  sort: '',
  order: -1,
  filters: { status: { in: ['processing', 'pending'] } },
}

const mapValues = <From, To>(record: Record<string, From>, convert: (value: From) => To) =>
  Object.fromEntries(Object.entries(record).map(([name, value]) => [name, convert(value)]))

export const toServiceFilters = (selection: FilterSelection) =>
  mapValues(getActiveFilters(selection), (value): ServiceFilter => {
    if (Array.isArray(value)) return value.length === 1 ? value[0] : { in: value }
    const { from, to } = value as RangeFilter
    return { ...(from && { gte: from }), ...(to && { lte: to }) }
  })

/** The filters in the form that the filter sheet edits. */
export const toSelection = (filters: ListQuery['filters']): FilterSelection =>
  mapValues(filters, (filter) => {
    if (typeof filter === 'string') return [filter]
    return filter?.gte || filter?.lte ? { from: filter.gte ?? '', to: filter.lte ?? '' } : filter?.in
  })

/** Filters and sort come back; the search does not. */
export function readSavedQuery(text: string | null): ListQuery {
  const saved: Partial<ListQuery> | null = text ? JSON.parse(text) : null
  return saved ? { ...DEFAULT_QUERY, ...saved, filters: saved.filters ?? {}, search: '', offset: 0 } : DEFAULT_QUERY
}
