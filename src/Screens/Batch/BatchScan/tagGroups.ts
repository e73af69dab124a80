import { ProcessName, type WarningAlertConfig } from '@/constants'
import { getDisposalWarning, lacksDisposalDate, type WarningLevel } from './disposal'
import { isFound, type ScanEntry } from './scanEntry'

/** What the process makes of the entries. */
export interface ListRules {
  processName?: string
  /** Only while disposal dates are checked. */
  disposalConfig?: WarningAlertConfig
}

/** What the entries add up to: those of one tag, or all of them. */
export interface ListCounts {
  entryCount: number
  /** Units. */
  totalQty: number
  notFoundCount: number
  unidentifiedCount: number
  /** The item is there, but not the variant that was scanned. */
  variantNotFoundCount: number
  variantErrorCount: number
  /** More units than lie at the location of a move. */
  overQuantityCount: number
  disposalWarningCount: number
  noDisposalDateCount: number
  movedCount: number
}

/** One row of the list: the entries of one tag, newest first. */
export interface TagGroup {
  tag: string
  items: ScanEntry[]
  counts: ListCounts
  /** Gives the row its name and photo. */
  primary: ScanEntry
  disposalSeverity?: WarningLevel
  notFoundError?: string
  moveError?: string
}

interface ListView {
  groups: TagGroup[]
  counts: ListCounts
}

const noCounts: ListCounts = {
  entryCount: 0,
  totalQty: 0,
  notFoundCount: 0,
  unidentifiedCount: 0,
  variantNotFoundCount: 0,
  variantErrorCount: 0,
  overQuantityCount: 0,
  disposalWarningCount: 0,
  noDisposalDateCount: 0,
  movedCount: 0,
}

/** Adds what an entry counts for, or takes it away. */
function count(sum: ListCounts, counts: ListCounts, sign: 1 | -1) {
  sum.entryCount += sign * counts.entryCount
  sum.totalQty += sign * counts.totalQty
  sum.notFoundCount += sign * counts.notFoundCount
  sum.unidentifiedCount += sign * counts.unidentifiedCount
  sum.variantNotFoundCount += sign * counts.variantNotFoundCount
  sum.variantErrorCount += sign * counts.variantErrorCount
  sum.overQuantityCount += sign * counts.overQuantityCount
  sum.disposalWarningCount += sign * counts.disposalWarningCount
  sum.noDisposalDateCount += sign * counts.noDisposalDateCount
  sum.movedCount += sign * counts.movedCount
}

/** The stock at the location of a move, when it is known. */
export const getAvailableQuantity = ({ variantData }: ScanEntry) =>
  typeof variantData?.quantity === 'number' ? variantData.quantity : undefined

const oneIf = (isCounted: boolean) => (isCounted ? 1 : 0)

function countEntry(entry: ScanEntry, { processName, disposalConfig }: ListRules): ListCounts {
  const isMove = processName === ProcessName.MoveAB
  const isVariantNeeded = isMove || processName === ProcessName.GoodsOut
  const available = getAvailableQuantity(entry)
  const hasWarning = !!disposalConfig && !!getDisposalWarning(entry, disposalConfig)
  return {
    entryCount: 1,
    totalQty: entry.quantityChange,
    notFoundCount: oneIf(!!entry.notFound),
    unidentifiedCount: oneIf(!entry.isFetched),
    variantNotFoundCount: oneIf(entry.variantData === null),
    variantErrorCount: oneIf(isVariantNeeded && (!!entry.variantError || (isFound(entry) && !entry.variantData))),
    overQuantityCount: oneIf(isMove && !entry.notFound && available !== undefined && available < entry.quantityChange),
    disposalWarningCount: oneIf(hasWarning),
    noDisposalDateCount: oneIf(hasWarning && lacksDisposalDate(entry)),
    movedCount: oneIf(!!entry.success),
  }
}

/** From so many changes on, grouping the whole list anew is quicker. */
const MANY_CHANGES = 50

/** Gives the rows of the list as it changes. One more scan costs the same, however long the list is. */
export function createTagGroups(rules: ListRules) {
  const byTag = new Map<string, TagGroup>()
  let entries: ScanEntry[] = []
  let newestFirst: TagGroup[] = []
  let totals = noCounts

  const isCritical = (entry: ScanEntry) => getDisposalWarning(entry, rules.disposalConfig) === 'critical'

  const takeIn = (counts: ListCounts, entry: ScanEntry, sign: 1 | -1) => {
    const own = countEntry(entry, rules)
    count(counts, own, sign)
    count(totals, own, sign)
  }

  /** The group of these items, counted from what it was before. */
  function setGroup(tag: string, items: ScanEntry[], added: ScanEntry[], gone: ScanEntry[] = []) {
    const before = byTag.get(tag)
    const counts = { ...(before?.counts ?? noCounts) }
    for (const entry of added) takeIn(counts, entry, 1)
    for (const entry of gone) takeIn(counts, entry, -1)
    const isAnyFound = counts.notFoundCount + counts.unidentifiedCount < items.length
    const isNowhere = counts.notFoundCount === items.length
    const group: TagGroup = {
      tag,
      items,
      counts,
      primary: (isAnyFound && items.find(isFound)) || items[0]!,
      disposalSeverity: counts.disposalWarningCount ? (items.some(isCritical) ? 'critical' : 'warning') : undefined,
      notFoundError: isNowhere ? items.find((entry) => entry.notFoundError)?.notFoundError : undefined,
      moveError: (items.find((entry) => entry.isUnanswered) ?? items.find((entry) => entry.moveError))?.moveError,
    }
    byTag.set(tag, group)
    return group
  }

  function groupAnew() {
    byTag.clear()
    totals = { ...noCounts }
    const itemsByTag = new Map<string, ScanEntry[]>()
    for (const entry of [...entries].reverse()) {
      const items = itemsByTag.get(entry.tag)
      if (items) items.push(entry)
      else itemsByTag.set(entry.tag, [entry])
    }
    newestFirst = [...itemsByTag].map(([tag, items]) => setGroup(tag, items, items))
  }

  /** Takes over the changes when they are few and no entry has gone; false when there is more to do. */
  function takeChanges(next: ScanEntry[]) {
    const added = next.slice(entries.length)
    if (added.length > MANY_CHANGES) return false
    const replaced = new Map<ScanEntry, ScanEntry>()
    for (let position = 0; position < entries.length; position++) {
      const entry = entries[position]!
      const now = next[position]
      if (now === entry) continue
      if (now?.tag !== entry.tag || replaced.size === MANY_CHANGES) return false
      replaced.set(entry, now)
    }

    totals = { ...totals }
    newestFirst = [...newestFirst]
    for (const tag of new Set([...replaced.keys()].map((entry) => entry.tag))) {
      const before = byTag.get(tag)!
      const gone = before.items.filter((entry) => replaced.has(entry))
      const items = before.items.map((entry) => replaced.get(entry) ?? entry)
      const group = setGroup(
        tag,
        items,
        gone.map((entry) => replaced.get(entry)!),
        gone,
      )
      newestFirst[newestFirst.indexOf(before)] = group
    }
    for (const entry of added) {
      const before = byTag.get(entry.tag)
      if (before) newestFirst.splice(newestFirst.indexOf(before), 1)
      newestFirst.unshift(setGroup(entry.tag, [entry, ...(before?.items ?? [])], [entry]))
    }
    return true
  }

  return (next: ScanEntry[]): ListView => {
    const isTaken = takeChanges(next)
    entries = next
    if (!isTaken) groupAnew()
    if (!totals.disposalWarningCount) return { groups: newestFirst, counts: totals }
    // What should not go out yet stands on top.
    const isWarned = (group: TagGroup) => group.counts.disposalWarningCount > 0
    return {
      groups: [...newestFirst.filter(isWarned), ...newestFirst.filter((group) => !isWarned(group))],
      counts: totals,
    }
  }
}
