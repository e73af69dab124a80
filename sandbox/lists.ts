/*
 * Filters, searches, sorts and cuts lists of records as the query of a request asks. `listPage`
 * counts the total before it cuts the page, and `pagedData` and `pagedContent` wrap its result
 * under different keys. Filtering rests on `matches`, which calls itself to take lists, ranges and
 * objects apart until single values are compared.
 */
import type { FieldDefinition } from '../src/constants/records'

type Row = Record<string, unknown> | object
type Query = Record<string, string | undefined>

/** The keys under which records carry their codes and names: what a search looks at. */
const SEARCHED = [
  'tag',
  'name',
  'sku',
  'description',
  'orderCode',
  'customerName',
  'customerCode',
  'stockCheckName',
  'deliveryNumber',
  'Supplier',
  'serialNumber',
  'batchNumber',
]
/**
 * In order of preference: the first of these that holds a value counts as the time of the last
 * change.
 */
const LATEST = ['updatedAt', 'createdAt', 'createDate', 'time']

const fieldOf = (row: Row, key: string) => (row as Record<string, unknown>)[key]
const lower = (value: unknown) => String(value).toLowerCase()
/**
 * `Number` turns an empty text and null into 0, so both are ruled out first.
 */
const isNumeric = (value: unknown) => value !== '' && value !== null && !Number.isNaN(Number(value))
const isIsoDate = (value: unknown): value is string => typeof value === 'string' && /^\d{4}-\d\d-\d\d(T|$)/.test(value)
const dayOf = (date: string) => date.slice(0, 10)

const changedAt = (row: Row) => String(LATEST.map((key) => fieldOf(row, key)).find(Boolean) ?? '')

/**
 * Numeric texts compare as numbers, so "9" comes before "10". Other texts ignore case and still
 * count digits as numbers: `A2` comes before `A10`. A missing value counts as an empty text.
 */
function compare(a: unknown, b: unknown) {
  if (isNumeric(a) && isNumeric(b)) return Number(a) - Number(b)
  return String(a ?? '').localeCompare(String(b ?? ''), 'en', { sensitivity: 'base', numeric: true })
}

/** Latest change first, or by the key given; a key that no row has changes nothing. */
function sorted<T extends Row>(rows: T[], { sort, order }: Query): T[] {
  // Sorts a copy, so the stored list keeps its order. Rows without a time come last.
  const latestFirst = [...rows].sort((a, b) => (changedAt(a) < changedAt(b) ? 1 : changedAt(a) > changedAt(b) ? -1 : 0))
  if (!sort || !rows.some((row) => fieldOf(row, sort) !== undefined)) return latestFirst
  // Only `1` sorts upwards; without an order the highest value comes first.
  const direction = Number(order) === 1 ? 1 : -1
  // Sorting is stable, so rows with equal keys stay latest first.
  return latestFirst.sort((a, b) => direction * compare(fieldOf(a, sort), fieldOf(b, sort)))
}

/**
 * Looks all the way down: `[]` and `{ from: '', to: null }` ask for nothing, whereas 0 and false
 * are real wishes.
 */
function isEmpty(wanted: unknown): boolean {
  if (wanted === undefined || wanted === null || wanted === '') return true
  if (Array.isArray(wanted)) return wanted.every(isEmpty)
  return typeof wanted === 'object' && Object.values(wanted).every(isEmpty)
}

interface FilterOptions {
  /** Field definitions: a choice matches by its label or its value. */
  fields?: FieldDefinition[]
  /** Texts match any part of the value. */
  isPartial?: boolean
}

/**
 * The order of the cases matters: lists are taken apart first, then ranges, then objects, and what
 * is left is compared as single values. Where either side is a list, one fitting pair is enough.
 */
function matches(value: unknown, wanted: unknown, field: FieldDefinition | undefined, isPartial: boolean): boolean {
  if (isEmpty(wanted)) return true
  if (Array.isArray(value)) return value.some((part) => matches(part, wanted, field, isPartial))
  if (Array.isArray(wanted)) return wanted.some((one) => !isEmpty(one) && matches(value, one, field, isPartial))
  if (typeof wanted === 'object') {
    const range = wanted as { in?: unknown; gte?: unknown; lte?: unknown; from?: unknown; to?: unknown }
    if (range.in !== undefined) return matches(value, range.in, field, isPartial)
    const from = range.gte ?? range.from
    const to = range.lte ?? range.to
    if (isEmpty(value)) return false
    // Two ISO dates compare by day, so a range up to `2024-05-03` still includes
    // `2024-05-03T18:00`. Both limits belong to the range.
    const against = (limit: unknown) =>
      isIsoDate(value) && isIsoDate(limit) ? compare(dayOf(value), dayOf(limit)) : compare(value, limit)
    return (isEmpty(from) || against(from) >= 0) && (isEmpty(to) || against(to) <= 0)
  }
  if (value && typeof value === 'object') {
    // Looks one level deep: values that are objects themselves are skipped.
    return Object.values(value).some((part) => typeof part !== 'object' && matches(part, wanted, field, isPartial))
  }
  if (isEmpty(value)) return false
  if (isIsoDate(wanted) && isIsoDate(value)) return dayOf(value) === dayOf(wanted)
  const option = field?.options?.find(
    ({ label, value: code }) => lower(label) === lower(wanted) || lower(code) === lower(wanted),
  )
  // For an option with the label "Red" and the value "r", either word finds rows that hold either
  // one. A wish that names an option is compared whole, even when partial matches are allowed.
  const accepted = [wanted, option?.label, option?.value].filter((one) => one !== undefined)
  if (isPartial && !option) return lower(value).includes(lower(wanted))
  return accepted.some((one) => lower(one) === lower(value))
}

export function filterRows<T extends Row>(
  rows: T[],
  filters: Record<string, unknown>,
  { fields = [], isPartial = false }: FilterOptions = {},
): T[] {
  // Blank filters drop out here; a row has to fit all that remain.
  const wanted = Object.entries(filters).filter(([, value]) => !isEmpty(value))
  if (!wanted.length) return rows
  return rows.filter((row) =>
    wanted.every(([key, value]) => {
      const field = fields.find(({ name }) => name === key)
      return matches(fieldOf(row, key), value, field, isPartial)
    }),
  )
}

export function parseFilters(query: Query): Record<string, unknown> {
  try {
    // Broken JSON, or JSON that is no object, filters nothing instead of failing the request.
    const filters = JSON.parse(query.filters || '{}')
    return filters && typeof filters === 'object' ? filters : {}
  } catch {
    return {}
  }
}

/** One page of the rows that fit the query, and how many fit in all. */
export function listPage<T extends Row>(
  rows: T[],
  query: Query,
  { limit = 25, filters = parseFilters(query), ...options }: FilterOptions & { limit?: number; filters?: object } = {},
): { rows: T[]; total: number } {
  const search = lower(query.search ?? '').trim()
  const found = filterRows(rows, filters as Record<string, unknown>, options).filter(
    (row) => !search || SEARCHED.some((key) => lower(fieldOf(row, key) ?? '').includes(search)),
  )
  const offset = Number(query.offset) || 0
  // A limit of 0 or one that is no number falls back to the default. Offset 50 and limit 25 give
  // the rows at positions 50 to 74, counted from 0.
  const size = Number(query.limit) || limit
  return { rows: sorted(found, query).slice(offset, offset + size), total: found.length }
}

export function pagedData<T extends Row>(...args: Parameters<typeof listPage<T>>) {
  const { rows, total } = listPage<T>(...args)
  return { data: rows, metadata: { total } }
}

export function pagedContent<T extends Row>(...args: Parameters<typeof listPage<T>>) {
  const { rows, total } = listPage<T>(...args)
  return { content: rows, metadata: { total } }
}
