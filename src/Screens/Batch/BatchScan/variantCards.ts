/*
 * Turns the scan entries of one row into the data that summary cards show. Each entry yields one
 * card, in the same order; the rules object brings the settings and callbacks that hold for the
 * whole row. A card's actions lead back to the caller: a quantity change becomes a list action,
 * while locating and removing hand over the entry itself.
 */
import type { VariantSummaryItem } from '@/Components/VariantSummaryCard/VariantSummaryCard'
import type { WarningAlertConfig } from '@/constants'
import { getDisposalWarning, getDisposalWarningMessage } from './disposal'
import { firstUnit, isKept, isOpen, type ScanEntry } from './scanEntry'
import type { ScanListAction } from './scanList'
import { getAvailableQuantity } from './tagGroups'

interface CardRules {
  isMove: boolean
  /** only while disposal dates are checked */
  disposalConfig?: WarningAlertConfig
  variantNotFoundText: string
  dispatch: (action: ScanListAction) => void
  removeEntry: (entry: ScanEntry) => void
  onLocate: (entry: ScanEntry) => void
}

/**
 * An entry with neither tag nor name is titled by its place, counted from one: position 0 gives
 * "#1".
 */
const getTitle = ({ tag, name }: ScanEntry, position: number) =>
  [tag, name].filter(Boolean).join(' - ') || `#${position + 1}`

/** The cards of one row: an entry each, with what can be done about it. */
export const toVariantCards = (entries: ScanEntry[], rules: CardRules): VariantSummaryItem[] =>
  entries.map((entry, position) => {
    const { tag, variantData, quantityChange } = entry
    const gs1 = firstUnit(entry)
    const disposalTone = rules.disposalConfig && getDisposalWarning(entry, rules.disposalConfig)
    // Locating is offered only along with a disposal warning, and only if the variant carries at
    // least one of these ids.
    const canLocate = !!disposalTone && !!(variantData?.tid || variantData?.epc || variantData?._epc)
    return {
      id: `${tag}_${position}_${JSON.stringify(gs1)}`,
      title: getTitle(entry, position),
      count: quantityChange || 1,
      gs1: { ...gs1, ...(tag && { tag }) },
      errorMessage:
        entry.moveError || entry.variantError || (variantData === null ? rules.variantNotFoundText : undefined),
      disposalTone,
      disposalMessage: disposalTone && getDisposalWarningMessage(entry),
      onLocate: canLocate ? () => rules.onLocate(entry) : undefined,
      quantityDisabled: !!entry.isAsset || !!gs1.serialNumber || !isOpen(entry),
      // The action names the entry by its tag and the fields of its first unit, not by its
      // position.
      onQuantityChange: (quantity) => rules.dispatch({ type: 'SET_VARIANT_QUANTITY', tag, gs1, quantity }),
      onRemove: isKept(entry) ? undefined : () => rules.removeEntry(entry),
      availableQuantity: rules.isMove ? getAvailableQuantity(entry) : undefined,
    }
  })
