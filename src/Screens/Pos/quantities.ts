/** Digits as their number; nothing for any other text, or for more digits than a number holds. */
function readDigits(text: string) {
  const value = Number(text)
  return /^\d+$/.test(text) && Number.isSafeInteger(value) ? value : undefined
}

const MOST_DIGITS = 6

/** Longer numbers are barcodes that were read into the wrong field. */
export const isQuantity = (value: number) => Math.abs(value) < 10 ** MOST_DIGITS

/** What an order gets for a typed count, which is negative on a return; nothing unless it is a whole number above 0. */
export function toOrderQuantity(typed: string, isReturn: boolean) {
  const count = readDigits(typed.trim())
  if (!count || !isQuantity(count)) return undefined
  return isReturn ? -count : count
}

/** What a line's quantity field shows after a keystroke; nothing when that is refused. A return keeps its minus. */
export function acceptQuantityText(text: string, isReturn: boolean) {
  const sign = isReturn ? '-' : ''
  if (text === sign) return text
  const count = text.startsWith(sign) ? readDigits(text.slice(sign.length)) : undefined
  return count === undefined || (isReturn && count === 0) ? undefined : `${sign}${count}`
}
