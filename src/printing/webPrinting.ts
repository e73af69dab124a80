import { printProducts, printTemplate } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import type { PrintSelection } from './printChoices'

const printWith =
  (send: typeof printTemplate) =>
  async ({ printerName, templateName, tag }: PrintSelection, productIds?: string[]) => {
    throwUnsuccessful(await send({ printerName, FilePath: templateName, Quantity: 1, tag, productIds }))
  }

/** One label from the print service: of a tag, or of the one variant whose id is given. */
export const printWebLabel = printWith(printTemplate)

/** A label for each of an item's variants from the print service. */
export const printWebVariants = printWith(printProducts)
