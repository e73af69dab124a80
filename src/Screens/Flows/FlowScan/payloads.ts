import type { FlowAddItemResult, FlowOrder, FlowOrderEntry, FlowScanPayload, Gs1Fields } from '@/constants'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import { getFilledQuantity } from '../ScanFlowRow/describeFlowItem'
import type { ExtraInfo, StepLocations } from './stepRules'

/** A code after decoding, from whichever source. */
export interface Scan {
  tag: string
  parsedGs1Fields: Gs1Fields
}

export const isRfidRead = (fields?: Gs1Fields) => !!(fields?.tid || fields?.epc)

/** The tag that was read for an entry, where one was. */
export const getEntryRead = ({ extraScanData, product, epc, tid }: FlowOrderEntry): Gs1Fields => ({
  epc: extraScanData?.epc ?? product?.epc ?? epc,
  tid: extraScanData?.tid ?? product?.tid ?? tid,
})

/** Makers number their products each for themselves: a serial number names a unit only together with its tag. */
export const getSerialKey = (tag: string, serialNumber: string) => `${tag}\n${serialNumber}`

export const toPayload = (
  { tag, parsedGs1Fields }: Scan,
  stepKey: string,
  { from, to }: StepLocations,
  extraInfo?: ExtraInfo,
): FlowScanPayload => ({
  productBarCode: tag,
  quantity: 1,
  fromLocationBarCode: from?.name ?? '',
  toLocationBarCode: to?.name ?? '',
  stepKey,
  product: formatGs1Dates(parsedGs1Fields),
  extraInfo,
})

/** Equal scans become one with their quantities added up; a unit with a serial number goes once, after the others. */
export function consolidatePayloads(payloads: FlowScanPayload[]) {
  const merged = new Map<string, FlowScanPayload>()
  const units = new Map<string, FlowScanPayload>()
  for (const payload of payloads) {
    const { productBarCode, fromLocationBarCode, toLocationBarCode, stepKey, product, extraInfo } = payload
    if (product.serialNumber) {
      const key = `${stepKey}|${getSerialKey(productBarCode, product.serialNumber)}`
      if (!units.has(key)) units.set(key, { ...payload })
      continue
    }
    const key = JSON.stringify([productBarCode, fromLocationBarCode, toLocationBarCode, stepKey, product, extraInfo])
    const first = merged.get(key)
    if (first) first.quantity += payload.quantity
    else merged.set(key, { ...payload })
  }
  return [...merged.values(), ...units.values()]
}

/** The order of an add answer, whose lines may come without their product and its stock. */
export function mergeOrder(before: FlowOrder, answer: FlowOrder): FlowOrder {
  const linesBefore = new Map(before.orderItems.map((line) => [line._id, line]))
  const orderItems = (answer.orderItems ?? before.orderItems).map((line) => {
    const old = linesBefore.get(line._id)
    if (!old) return line
    const { productDetails, inventoryDetails } = line
    return {
      ...line,
      productDetails: productDetails ?? old.productDetails,
      inventoryDetails: inventoryDetails ?? old.inventoryDetails,
    }
  })
  return { ...before, ...answer, orderItems }
}

export const isStepFilled = ({ orderItems }: FlowOrder, stepKey: string) =>
  !!orderItems?.length && orderItems.every((line) => getFilledQuantity(line, stepKey) >= line.quantity)

/** What became of the items of one add call. */
export function sortResponses(responses: FlowAddItemResult[] = []) {
  const refused = responses.filter(({ isSuccess }) => !isSuccess)
  // A reader picks up whatever lies near: what the order does not want of that is no news.
  const isRfidChunk = responses.some(({ item }) => isRfidRead(item?.product))
  return {
    entries: responses.flatMap(({ isSuccess, inventoryItem }) => (isSuccess && inventoryItem ? [inventoryItem] : [])),
    ambiguous: refused.filter(({ variants }) => variants?.length),
    toReport: isRfidChunk ? [] : refused.filter(({ variants }) => !variants?.length),
  }
}

/** The refused scans again, each pinned to the variant chosen for it. */
export const pinToVariants = (
  refused: FlowAddItemResult[],
  choices: Record<number, number | undefined>,
  extraInfo: ExtraInfo,
): FlowScanPayload[] =>
  refused.map(({ item, variants }, page) => ({
    ...item,
    product: { ...item.product, ...variants?.[choices[page] ?? -1] },
    extraInfo,
  }))
