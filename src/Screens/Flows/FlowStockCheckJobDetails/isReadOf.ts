import type { ListVariants } from '@/database/records'
import { sanitizeTID } from '@/scanning/codes/sanitizeTID'
import type { FlowJobScan } from './count'

/**
 * Whether a tag was counted on one of these deleted variants. What is sent already stays counted. Tags without a number
 * of their own can be told apart only by their code, so they are free again once the whole item is gone.
 */
export const isReadOf = (
  { tag, parsedGs1Fields: { tid, epc, serialNumber } }: FlowJobScan,
  variants: ListVariants[],
  isWholeItem: boolean,
) =>
  variants.some(
    (variant) =>
      !variant.isSubmitted &&
      ((!!tid && variant.tid === sanitizeTID(tid)) ||
        (!!epc && variant.epc === epc) ||
        (variant.tag === tag && (serialNumber ? variant.serialNumber === serialNumber : isWholeItem))),
  )
