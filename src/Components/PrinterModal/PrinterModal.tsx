import { useMemo } from 'react'
import { useIntl } from 'react-intl'
import { PrintSheet } from '@/Components/Print/PrintSheet'
import type { CreatedVariants } from '@/constants'
import { showAlert } from '@/dialogs'
import { commonMessages } from '@/i18n'
import type { LocalPrintEntry } from '@/printing/localPrinting'
import { printMessages } from '@/printing/messages'
import { type PrintSelection, selectIsLocalPrinting } from '@/printing/printChoices'
import { readPrintFailure } from '@/printing/printFailure'
import { printWebVariants } from '@/printing/webPrinting'
import { encodeGTIN } from '@/scanning/codes/encodeGTIN'
import { useAppSelector } from '@/store'
import { useBusy } from '@/utils/useBusy'

export interface PrinterModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /** The printer has taken the labels. */
  onPrinted?: () => void
  /** the item's */
  tag?: string
  name?: string
  /** What is printed is the first of these three that is given: ready labels, … */
  localPrintItems?: LocalPrintEntry[]
  /** … one variant's values, … */
  printVariantData?: LocalPrintEntry
  /** … the variants just created. */
  data?: CreatedVariants[][]
  /** offers discovered printers whatever the tenant's printing type */
  isLocalPrinting?: boolean
  title?: string
  subtitle?: string
  /** prints in the sheet's place, on printers of either kind, and reports its own success */
  customPrintHandler?: (selection: PrintSelection) => unknown
  /** the owner's own work for a print is running */
  isBusy?: boolean
}

const listCreated = (groups: CreatedVariants[][] = []) =>
  groups
    .filter(Array.isArray)
    .flat()
    .flatMap(({ inventoryItem, products }: CreatedVariants) =>
      (products ?? []).map((product) => ({ ...product, tag: inventoryItem?.tag })),
    )

/** The sheet that prints the labels of several things at once. */
export function PrinterModal({
  isVisible,
  onRequestClose,
  onPrinted,
  tag = '',
  name,
  localPrintItems,
  printVariantData,
  data,
  isLocalPrinting = false,
  title,
  subtitle,
  customPrintHandler,
  isBusy,
}: PrinterModalProps) {
  const { formatMessage } = useIntl()
  const allowLocalPrinting = useAppSelector(selectIsLocalPrinting) || isLocalPrinting
  const [isPrinting, whilePrinting] = useBusy()

  const labels = useMemo(() => {
    if (localPrintItems?.length) return localPrintItems
    const variants = printVariantData ? [{ ...printVariantData, tag }] : listCreated(data)
    return variants.map((variant) => encodeGTIN({ ...variant, name }))
  }, [localPrintItems, printVariantData, data, tag, name])

  async function printByService(selection: PrintSelection) {
    await printWebVariants(selection, data && listCreated(data).map(({ _id }) => _id))
    onPrinted?.()
    showAlert({
      title: formatMessage(commonMessages.success),
      message: formatMessage(printMessages.success),
      onSuccessPress: onRequestClose,
    })
  }

  const print = (selection: PrintSelection) =>
    whilePrinting(async () => (customPrintHandler ?? printByService)(selection)).catch((error) =>
      showAlert({ title: formatMessage(commonMessages.error), message: readPrintFailure(error).message }),
    )

  return (
    <PrintSheet
      {...{ isVisible, onRequestClose, onPrinted, subtitle, tag, name, allowLocalPrinting }}
      isBusy={isBusy || isPrinting}
      title={title ?? formatMessage(printMessages.printVariants)}
      localPrintData={labels}
      onPrintPress={allowLocalPrinting && !customPrintHandler ? undefined : print}
    />
  )
}
