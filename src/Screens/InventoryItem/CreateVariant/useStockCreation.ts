import { useState } from 'react'
import { createVariants } from '@/api/inventory'
import type { PrinterModalProps } from '@/Components/PrinterModal/PrinterModal'
import { commonMessages } from '@/i18n'
import type { StockParams } from './params'
import { useSubmission } from './useSubmission'
import { useVariantForm } from './useVariantForm'
import { useVariantLocation } from './useVariantLocation'
import { toCountedValues, toSentValues } from './variantValues'

/** Puts variants of an item into stock, and hands their labels to the printer sheet. */
export function useStockCreation({ inventoryItem, onCreated }: Partial<StockParams>) {
  const form = useVariantForm()
  const location = useVariantLocation()
  const submission = useSubmission(commonMessages.somethingWentWrong, onCreated)
  const [toPrint, setToPrint] = useState<Pick<PrinterModalProps, 'data' | 'printVariantData'>>()

  const create = (shouldPrint: boolean) =>
    submission.run(async () => {
      if (!inventoryItem || toPrint) return
      const body = {
        inventoryId: inventoryItem._id,
        ...toCountedValues(form.fields, form.values, form.count),
        location: location.locationId,
      }
      const data = await submission.book(createVariants(body))
      if (shouldPrint) setToPrint({ data: Array.isArray(data) ? data : [] })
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
  }
}
