/*
 * Holds the sheets that open over the screen for a single line: typing a quantity, viewing its
 * scans, its details, choosing between variants and printing labels. Most of them open when a
 * piece of the shared scan state is set and close when it is cleared, so no sheet needs a flag of
 * its own. The list of scans is a part of its own because it also leads on to locating a variant,
 * the one state kept locally.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { PrinterModal } from '@/Components/PrinterModal/PrinterModal'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import {
  StockCheckLocateVariantModal,
  type StockCheckLocateVariantModalProps,
} from '@/Components/StockCheckLocateVariantModal/StockCheckLocateVariantModal'
import type { FlowOrderEntry, FlowOrderItem } from '@/constants'
import { OrderItemEntriesModal } from '../OrderItemEntriesModal/OrderItemEntriesModal'
import { StockCheckItemDetailModal } from '../StockCheckItemDetailModal/StockCheckItemDetailModal'
import { VariantSelectionModal } from '../VariantSelectionModal/VariantSelectionModal'
import { ManualCompleteModal } from './ManualCompleteModal'
import { messages } from './messages'
import { toPrintItem } from './sections'
import type { FlowScan } from './useFlowScan'

/** The sheets that are about single lines and their scans. */
export function LineSheets(scan: FlowScan) {
  const { step, manual, itemActions, sending, isBusy, printItems, setPrintItems } = scan
  const { formatMessage } = useIntl()
  // Closing the printer sheet empties printItems. The labels and the count in the title are
  // therefore read through useLastShown and not from the state itself, which is already empty at
  // that moment.
  const labels = useLastShown(printItems.length > 0, printItems)
  return (
    <>
      <ManualCompleteModal
        data={manual.line}
        currentStep={step.step}
        scanData={manual.scanData}
        setScanData={manual.setScanData}
        isLoading={isBusy}
        onSubmit={manual.submit}
        onClose={manual.close}
      />
      <EntriesSheet {...scan} />
      <StockCheckItemDetailModal
        isVisible={!!itemActions.details}
        itemDetails={itemActions.details}
        loading={itemActions.isBusy}
        isAllowPrint={step.recordedSettings.isPrintingAllowed}
        onCommentSubmit={itemActions.addComment}
        onLabelsSubmit={itemActions.setLabels}
        onPhotoSubmit={itemActions.addPhotos}
        onPrintSubmit={(line) => setPrintItems([toPrintItem(line)])}
        onRequestClose={itemActions.close}
      />
      <VariantSelectionModal
        data={sending.ambiguous}
        isLoading={isBusy}
        handleSubmit={scan.submitVariants}
        onClose={sending.dropAmbiguous}
      />
      <PrinterModal
        isVisible={printItems.length > 0}
        isLocalPrinting
        localPrintItems={labels}
        title={formatMessage(messages.printingItems, { count: labels.length })}
        onRequestClose={() => setPrintItems([])}
      />
    </>
  )
}

/**
 * Builds what the locating sheet needs from a line and one of its scans. The line's own data goes
 * first and the scan fills the gaps; an empty tag or name counts as a gap. For an unordered item
 * the scan may be the one that knows the tag.
 */
const toLocateTarget = (line: FlowOrderItem, entry: FlowOrderEntry) => ({
  item: {
    tag: line.inventoryDetails?.tag || line.tag || entry.inventoryDetails?.tag || entry.tag,
    name: line.name || line.inventoryDetails?.name || entry.inventoryDetails?.name,
  },
  // A scan that is still on the device has no variant yet, but it has the tag that was read.
  variant: entry.productDetails ?? { ...entry.extraScanData },
})

/**
 * Lists the scans of one line. The state keeps the line that was chosen, but its entries are
 * looked up in the ledger by id on each render, so a removed or added scan appears while the sheet
 * is open. A line the ledger no longer has gives an empty list.
 */
function EntriesSheet({ step, ledger, entriesOf, setEntriesOf, itemActions, removal }: FlowScan) {
  const { formatMessage } = useIntl()
  // Set by the locate button of a scan. The locating sheet is a sibling of the list and does not
  // close it, so the list is still there afterwards.
  const [located, setLocated] = useState<StockCheckLocateVariantModalProps['itemDetails']>()
  const target = useLastShown(!!located, located)
  // The title and the selected item are still needed when entriesOf has been cleared, so they use
  // the last line and not the current one.
  const line = useLastShown(!!entriesOf, entriesOf)
  const close = () => setEntriesOf(undefined)
  return (
    <>
      <OrderItemEntriesModal
        isVisible={!!entriesOf}
        selectedItem={line}
        entries={(entriesOf && ledger.getLine(entriesOf._id)?.entries) || []}
        title={formatMessage(line?.isExtra ? messages.extrasTab : messages.completedTab)}
        handleItemDetailModal={(item, entry) => itemActions.open(item, entry.extraScanData ?? entry.productDetails)}
        onViewDetails={(item) => {
          // Viewing the line's details replaces this sheet: it is closed before the other opens.
          // The details of a single scan, opened by the handler above, leave the list open.
          close()
          itemActions.open(item)
        }}
        onDeleteEntry={removal.removeEntry}
        deleteDisabled={step.isFulfilled}
        onLocatePress={(item, entry) => setLocated(toLocateTarget(item, entry))}
        onRequestClose={close}
      />
      <StockCheckLocateVariantModal
        isVisible={!!located}
        itemDetails={target}
        onRequestClose={() => setLocated(undefined)}
      />
    </>
  )
}
