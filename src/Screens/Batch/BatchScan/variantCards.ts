import type { WarningAlertConfig } from '@/constants'
import type { VariantSummaryItem } from '@/Screens/Batch/VariantsSummarySheet/VariantsSummarySheet'
import { getDisposalWarning, getDisposalWarningMessage } from './disposal'
import { firstUnit, type ScanEntry } from './scanEntry'
import type { ScanListAction } from './scanList'
import { getAvailableQuantity } from './tagGroups'

interface CardRules {
  isMove: boolean
  /** only while disposal dates are checked */
  disposalConfig?: WarningAlertConfig
  variantNotFoundText: string
  dispatch: (action: ScanListAction) => void
  onLocate: (entry: ScanEntry) => void
}

const getTitle = ({ tag, name }: ScanEntry, position: number) =>
  [tag, name].filter(Boolean).join(' - ') || `#${position + 1}`

/** The cards of one row: an entry each, with what can be done about it. */
export const toVariantCards = (entries: ScanEntry[], rules: CardRules): VariantSummaryItem[] =>
  entries.map((entry, position) => {
    const { tag, variantData, quantityChange, success } = entry
    const gs1 = firstUnit(entry)
    const disposalTone = rules.disposalConfig && getDisposalWarning(entry, rules.disposalConfig)
    const canLocate = !!disposalTone && !!(variantData?.tid || variantData?.epc || variantData?._epc)
    return {
      id: `${tag}_${position}_${JSON.stringify(gs1)}`,
      title: getTitle(entry, position),
      count: quantityChange || 1,
      gs1: { ...gs1, ...(tag && { tag }) },
      errorMessage: entry.variantError || (variantData === null ? rules.variantNotFoundText : undefined),
      disposalTone,
      disposalMessage: disposalTone && getDisposalWarningMessage(entry),
      onLocate: canLocate ? () => rules.onLocate(entry) : undefined,
      quantityDisabled: !!entry.isAsset || !!gs1.serialNumber,
      onQuantityChange: (quantity) => rules.dispatch({ type: 'SET_VARIANT_QUANTITY', tag, gs1, quantity }),
      onRemove: () => rules.dispatch({ type: 'REMOVE', tag, gs1, success }),
      availableQuantity: rules.isMove ? getAvailableQuantity(entry) : undefined,
    }
  })
