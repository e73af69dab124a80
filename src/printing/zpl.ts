import { formatCalendarDay } from '@/utils/formatGs1Dates'

export interface ZplLabelData {
  barcode?: string
  productName?: string
  batchNumber?: string
  serialNumber?: string
  /** "YYYY-MM-DD", with or without a time after it */
  expirationDate?: string
}

/** A value as it may stand in a label: a printer would take "^" and "~" for the start of a command. */
export const toLabelText = (value: unknown) => String(value ?? '').replace(/[\^~]/g, '')

const toGs1Date = (date = '') => formatCalendarDay(date.slice(0, 10)).replaceAll('-', '').slice(2)

/** One label. Values go in literally: what looks like a variable in one of them is not filled in turn. */
export function replaceZPLVariables(template = '', data: ZplLabelData = {}) {
  const values = new Map([
    ['<<Barcode>>', data.barcode],
    ['<<Product Name>>', data.productName],
    ['<<Batch Number>>', data.batchNumber],
    ['<<Serial Number>>', data.serialNumber],
    ['<<Expiration Date>>', data.expirationDate],
    ['<<17YYMMDD>>', toGs1Date(data.expirationDate ?? '')],
  ])
  return template.replace(/<<[^<>]+>>/g, (variable) =>
    values.has(variable) ? toLabelText(values.get(variable)) : variable,
  )
}
