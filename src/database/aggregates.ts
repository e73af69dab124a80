import type { WarningAlertConfig } from '@/constants'
import { DAY_MS, formatCalendarDay } from '@/utils/formatGs1Dates'
import { inTransaction } from './DBHandler'
import { type ExpiryClass, getExpiryThresholds, getNoExpiryClass } from './expiryClass'
import type { ListItems, ListRowType, ListVariants } from './records'

/** Only what is critical, only what is a warning, either when both are set, everything when neither is. */
export type ExpiryFilter = Record<ExpiryClass, boolean>

/** The accepted values of the item field "type"; none accepts all. */
export interface FieldFilter {
  type?: string[]
}

/** An item in a tab. Its details are read when asked for: they are long, and the list is read after every scan. */
export interface StockCheckListRow extends Pick<ListItems, 'id' | 'type' | 'inventoryId' | 'tag'> {
  name: string
  _sku: string
  totalQuantity: number
  variantCount: number
  criticalQuantity: number
  warningQuantity: number
}

type RowTypeTotals = Record<ListRowType, number>
const TOTALS = ['total', 'critical', 'warning', 'allCritical', 'allWarning', 'totalToSubmit'] as const
type Totals<Value> = Record<(typeof TOTALS)[number], Value>

/**
 * `total.incomplete` is all that the location should hold, counted or not. `allCritical` and `allWarning` disregard
 * the expiry filter, and `totalToSubmit` both filters: a submit sends what they hide too.
 */
export type StockCheckAggregates = Record<ListRowType, StockCheckListRow[]> & Totals<RowTypeTotals>

const getInitState = (): RowTypeTotals => ({ incomplete: 0, complete: 0, extra: 0, archive: 0 })

export const getEmptyAggregates = (): StockCheckAggregates => ({
  incomplete: [],
  complete: [],
  extra: [],
  archive: [],
  ...(Object.fromEntries(TOTALS.map((name) => [name, getInitState()])) as Totals<RowTypeTotals>),
})

// The statements below share their first values, as `getExpiryValues` lists them.
const EXPIRY_CLASS = `CASE WHEN NOT ?1 THEN NULL WHEN expirationDate IS NULL THEN ?2
  WHEN date(expirationDate) <= ?3 THEN 'critical' WHEN date(expirationDate) <= ?4 THEN 'warning' END`
const isSelected = (isCritical: string, isWarning: string) =>
  `(NOT (?5 OR ?6) OR ?5 AND ${isCritical} OR ?6 AND ${isWarning})`
const IS_OF_TYPE = `(?7 IS NULL OR inventoryFieldType IN (SELECT value FROM json_each(?7)))`
const IS_KEPT = `_status IS NOT 'deleted'`

function getExpiryValues(filter?: ExpiryFilter, config?: WarningAlertConfig) {
  const isOn = !!config?.expiryAlertEnabled
  const { criticalDays, warningDays } = getExpiryThresholds(config)
  const dayIn = (days: number) => formatCalendarDay(new Date(Date.now() + days * DAY_MS))
  return [
    Number(isOn),
    getNoExpiryClass(config) ?? null,
    dayIn(criticalDays),
    dayIn(warningDays),
    Number(isOn && !!filter?.critical),
    Number(isOn && !!filter?.warning),
  ]
}

// "LIMIT -1" keeps the inner query apart, so that each date is read once and not once for each sum.
const sumsByItem = (columns: string) => `
  SELECT tag, type, ${columns} total(quantity) AS quantity, count(*) AS variantCount,
    max(class IS 'critical') AS isCritical, total(quantity * (class IS 'critical')) AS criticalQuantity,
    max(class IS 'warning') AS isWarning, total(quantity * (class IS 'warning')) AS warningQuantity,
    total(quantity * (isSubmitted IS NOT TRUE)) AS unsentQuantity
  FROM (SELECT tag, type, ${columns} quantity, isSubmitted, ${EXPIRY_CLASS} AS class
        FROM variant_items WHERE ${IS_KEPT} ORDER BY tag, type LIMIT -1)
  GROUP BY ${columns} tag, type`

const LIST = `
  SELECT id, item.type, inventoryId, item.tag, coalesce(name, '') AS name,
    coalesce(nullif(inventoryDetails, '') ->> 'sku', '') AS _sku,
    coalesce(quantity, 0) AS totalQuantity, coalesce(variantCount, 0) AS variantCount,
    coalesce(criticalQuantity, 0) AS criticalQuantity, coalesce(warningQuantity, 0) AS warningQuantity
  FROM list_items item LEFT JOIN (${sumsByItem('')}) sums ON sums.tag = item.tag AND sums.type = item.type
  WHERE ${IS_KEPT} AND ${IS_OF_TYPE} AND ${isSelected('isCritical', 'isWarning')}
  ORDER BY isCritical IS TRUE DESC, isWarning IS TRUE DESC, inventoryId, item.rowid`

// The expiry filter takes an item's units in all tabs or in none, so that its progress stays whole.
const TOTALS_BY_TYPE = `
  SELECT type, total(quantity * isShown) AS total,
    total(criticalQuantity * isShown) AS critical, total(criticalQuantity * isOfType) AS allCritical,
    total(warningQuantity * isShown) AS warning, total(warningQuantity * isOfType) AS allWarning,
    iif(type = 'incomplete', 0, total(unsentQuantity)) AS totalToSubmit
  FROM (
    SELECT *, isOfType AND ${isSelected('max(isCritical AND isOfType) OVER item', 'max(isWarning AND isOfType) OVER item')} AS isShown
    FROM (SELECT *, ${IS_OF_TYPE} IS TRUE AS isOfType FROM (${sumsByItem('inventoryFieldType,')}))
    WINDOW item AS (PARTITION BY tag))
  GROUP BY type`

/** The rows of all tabs and their totals, in two queries. */
export const getListItemsWithAggregates = (
  expiryFilter?: ExpiryFilter,
  fieldFilter?: FieldFilter,
  config?: WarningAlertConfig,
) =>
  inTransaction(async (db) => {
    const types = fieldFilter?.type?.length ? JSON.stringify(fieldFilter.type) : null
    const values = [...getExpiryValues(expiryFilter, config), types]
    const aggregates = getEmptyAggregates()
    for (const row of await db.all<StockCheckListRow>(LIST, ...values)) aggregates[row.type]?.push(row)
    for (const sums of await db.all<Totals<number> & { type: ListRowType }>(TOTALS_BY_TYPE, ...values)) {
      for (const name of TOTALS) aggregates[name][sums.type] = sums[name]
    }
    aggregates.total.incomplete += aggregates.total.complete
    return aggregates
  })

export type ItemVariant = ListVariants & {
  /** the TIDs that may stand for it, joined by ", " */
  availableIds: string | null
}

/** The variants of an item in one tab, the most urgent first. */
export const getVariantsForItem = (
  tag: string,
  type: ListRowType,
  filter?: ExpiryFilter,
  config?: WarningAlertConfig,
) =>
  inTransaction((db) =>
    db.all<ItemVariant>(
      `SELECT *, (SELECT group_concat(tid, ', ') FROM variant_available_ids WHERE variantId = v.id) AS availableIds
       FROM (SELECT *, ${EXPIRY_CLASS} AS class FROM variant_items WHERE tag = ?7 AND type = ?8 AND ${IS_KEPT}) v
       WHERE ${isSelected(`class IS 'critical'`, `class IS 'warning'`)}
       ORDER BY class IS 'critical' DESC, class IS 'warning' DESC, expirationDate, id`,
      ...getExpiryValues(filter, config),
      tag,
      type,
    ),
  )

/** The inventory details of a listed item as JSON text; an extra that was scanned here has none. */
export const getInventoryDetails = (rowId: string) =>
  inTransaction(async (db) => {
    const row = await db.first<Pick<ListItems, 'inventoryDetails'>>(
      'SELECT inventoryDetails FROM list_items WHERE id = ?',
      rowId,
    )
    return row?.inventoryDetails || undefined
  })
