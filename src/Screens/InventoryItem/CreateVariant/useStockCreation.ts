/*
 * Books variants and keeps the reply until its labels are printed, so that closing the sheet and
 * trying again reuses it instead of booking twice. Every creation passes through `book`, which
 * compares the form with the last unprinted booking; printing alone skips both that and the
 * submission.
 */
import { useRef, useState } from 'react'
import { createVariants } from '@/api/inventory'
import type { PrinterModalProps } from '@/Components/PrinterModal/PrinterModal'
import type { InventoryRecord } from '@/constants'
import { commonMessages } from '@/i18n'
import type { StockParams } from './params'
import { useSubmission } from './useSubmission'
import { useVariantForm } from './useVariantForm'
import { useVariantLocation } from './useVariantLocation'
import { toCountedValues, toSentValues } from './variantValues'

/** Puts variants of an item into stock, and hands their labels to the printer sheet. */
export function useStockCreation({ inventoryItem, onCreated }: Partial<StockParams>) {
  const form = useVariantForm()
  const location = useVariantLocation(inventoryItem?.tag)
  const submission = useSubmission(commonMessages.somethingWentWrong, onCreated)
  const [toPrint, setToPrint] = useState<Pick<PrinterModalProps, 'data' | 'printVariantData'>>()

  // What is in stock already while its labels are still to be printed. A form that says something else means other units.
  const unprinted = useRef<{ booked: string; data: PrinterModalProps['data'] }>(undefined)

  async function book(item: InventoryRecord) {
    const { fields, values, count } = form
    const body = { inventoryId: item._id, ...toCountedValues(fields, values, count), location: location.locationId }
    // Sorted, so that the order of the keys plays no part in the comparison.
    const booked = JSON.stringify(Object.entries(body).sort())
    if (unprinted.current?.booked !== booked) {
      const data = await submission.book(createVariants(body))
      // Set only after the booking succeeded; a reply that is no list yields no labels.
      unprinted.current = { booked, data: Array.isArray(data) ? data : [] }
    }
    return unprinted.current.data
  }

  const create = (shouldPrint: boolean) =>
    submission.run(async () => {
      // While the sheet is open, a further call is ignored.
      if (!inventoryItem || toPrint) return
      const data = await book(inventoryItem)
      if (shouldPrint) setToPrint({ data })
      else submission.leave()
    })

  return {
    form,
    location,
    submission,
    toPrint,
    isPrintOnly: form.count === 0,
    generate: () => create(false),
    generateAndPrint: () => create(true),
    printOnly: () => setToPrint({ printVariantData: toSentValues(form.values) }),
    closeSheet: () => setToPrint(undefined),
    // From here on the same entries count as a new booking. Closing the sheet alone doesn't do
    // this.
    notePrinted: () => {
      unprinted.current = undefined
    },
  }
}
