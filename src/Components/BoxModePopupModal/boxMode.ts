export interface BoxModeInfo {
  barcode?: string
  /** units in a pack */
  defaultQuantity?: number
  defaultUnitName?: string
  /** units in the other pack, if there is one */
  defaultSecondaryQuantity?: number
  secondaryUnitName?: string
  /** units still needed */
  requiredQuantity?: number
}

export interface BoxModeOption {
  key: 'defaultQuantity' | 'defaultSecondaryQuantity'
  label: string
  unitName: string
  /** units in the pack */
  value: number
  /** A pack too large for what is still needed. */
  disabled: boolean
}

type PackSizes = Pick<BoxModeInfo, 'defaultQuantity' | 'defaultSecondaryQuantity' | 'secondaryUnitName'>

/** What the sheet asks about a scan; nothing for an item without two packs to choose from. */
export function toBoxModeInfo(barcode: string, item: PackSizes & { unitName?: string }): BoxModeInfo | undefined {
  const { defaultQuantity, defaultSecondaryQuantity, unitName: defaultUnitName, secondaryUnitName } = item
  if (!defaultQuantity || !defaultSecondaryQuantity) return undefined
  return { barcode, defaultQuantity, defaultSecondaryQuantity, defaultUnitName, secondaryUnitName }
}

const isGiven = (quantity: number | undefined) => quantity !== undefined && quantity !== null

/** A pack without a size counts as a single unit. */
export const getPackSize = (option: BoxModeOption | undefined) => option?.value || 1

/** The packs to choose from; `labels` holds those of the tenant's fields by name. */
export function getBoxModeOptions(info: BoxModeInfo = {}, labels = new Map<string, string>()): BoxModeOption[] {
  const { requiredQuantity: required } = info
  const toOption = (key: BoxModeOption['key'], unitName = ''): BoxModeOption => {
    const value = info[key] ?? 0
    const size = value || 1
    const isFitting = !isGiven(required) || required! % size === 0 || required! > size
    return { key, label: labels.get(key) ?? '', unitName, value, disabled: !isFitting }
  }
  const options = [toOption('defaultQuantity', info.defaultUnitName)]
  if (info.defaultSecondaryQuantity) options.push(toOption('defaultSecondaryQuantity', info.secondaryUnitName))
  return options
}

/** How many packs cover what is still needed, which may be part of a pack; nothing when any number will do. */
export function getPackLimit(required: number | undefined, option: BoxModeOption | undefined) {
  if (!isGiven(required)) return undefined
  const packs = required! / getPackSize(option)
  const rounded = Math.round(packs * 100) / 100
  // Rounding up to a whole pack would let the user take one too many.
  return rounded > packs && Number.isInteger(rounded) ? Math.floor(packs * 100) / 100 : rounded
}

/** The number of packs that a typed text stands for, within the limit. */
export function readPackCount(text: string, limit = Number.POSITIVE_INFINITY) {
  const count = Number(text) || 1
  return count > limit ? Math.max(1, Math.floor(limit)) : count
}
