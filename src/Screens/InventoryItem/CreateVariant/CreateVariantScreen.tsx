/*
 * Picks one of two ways of creating units by the route's mode, and renders each as the shared form
 * layout with a printer sheet beside it. Each half gets its state and actions from one hook,
 * passes the form and submission down to the layout, and shows the sheet while the hook's
 * `toPrint` is set. The order of steps differs: the stock half books first and then opens the
 * sheet on the result, while the flow half opens the sheet first and books when a printer has been
 * chosen there.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AppDropdown } from '@/Components/AppDropdown/AppDropdown'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { PrinterModal } from '@/Components/PrinterModal/PrinterModal'
import { useActionName } from '@/Components/useActionName'
import type { ScreenProps } from '@/navigation/routes'
import { SPACING } from '@/theme'
import { CreationLayout } from './CreationLayout'
import { messages } from './messages'
import type { FlowParams, StockParams } from './params'
import { useFlowCreation } from './useFlowCreation'
import { useStockCreation } from './useStockCreation'

/** Creates variants of an item, or units of a flow order's line, and prints their labels. */
export function CreateVariantScreen({ route: { params } }: ScreenProps<StockParams & FlowParams>) {
  // The halves are separate components because their hooks differ, and React needs the same hooks
  // in the same order on every render. A route without params falls through to the stock half,
  // which accepts a missing item.
  return params?.mode === 'flow-tap-to-select' ? (
    <FlowCreation {...(params as FlowParams)} />
  ) : (
    <StockCreation {...params} />
  )
}

/**
 * At a count of 0 there is nothing to book, so the plain button goes and the other one only opens
 * the sheet. The params are partial: without an item the hook books nothing.
 */
function StockCreation(params: Partial<StockParams>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const { form, submission, location, isPrintOnly, toPrint, ...actions } = useStockCreation(params)
  const item = params.inventoryItem
  const locationLabel = formatMessage(messages.location)
  return (
    <>
      <CreationLayout
        {...{ item, form, submission }}
        title={formatMessage(messages.generateVariants)}
        isBusy={submission.isBusy || location.isBusy}
        onGenerate={isPrintOnly ? undefined : actions.generate}
        printLabel={formatMessage(isPrintOnly ? messages.printOnly : messages.generateAndPrint)}
        onPrint={isPrintOnly ? actions.printOnly : actions.generateAndPrint}
      >
        <View style={styles.locationRow}>
          <AppDropdown
            label={locationLabel}
            options={location.options}
            value={location.selected}
            onChange={location.select}
            containerStyle={styles.location}
          />
          <AppIconButton
            icon="plus"
            accessibilityLabel={nameAction('add', locationLabel)}
            onPress={location.add}
            style={styles.add}
          />
        </View>
      </CreationLayout>
      <PrinterModal
        {...toPrint}
        isVisible={!!toPrint}
        onRequestClose={actions.closeSheet}
        onPrinted={actions.notePrinted}
        tag={item?.tag}
        name={item?.name}
      />
    </>
  )
}

/**
 * The order line stands in for the item in the header. Two label counts are in play: the note
 * follows the form as it changes, while the sheet's subtitle keeps the count from the moment the
 * sheet was opened.
 */
function FlowCreation(params: FlowParams) {
  const { formatMessage } = useIntl()
  const { line, form, submission, labelCount, toPrint, ...actions } = useFlowCreation(params)
  // Rows without a value are left out below. The quantity is turned into text first, so 0 becomes
  // "0", which is truthy and still gets its row.
  const facts = [
    [messages.flowFromLocationLabel, params.fromLocation?.name],
    [messages.flowToLocationLabel, params.toLocation?.name],
    [messages.flowTrackByLabel, line.trackBy],
    [messages.flowDefaultQuantityLabel, line.defaultQuantity?.toString()],
  ] as const
  return (
    <>
      <CreationLayout
        {...{ form, submission }}
        title={formatMessage(messages.flowHeaderTitle)}
        item={line}
        isBusy={submission.isBusy}
        stepper={{
          maxQuantity: line.remaining,
          captionFormatter: (value, total) => formatMessage(messages.flowOfTotal, { value, total }),
        }}
        note={formatMessage(messages.flowLabelCount, { count: labelCount })}
        onGenerate={actions.generate}
        printLabel={formatMessage(messages.flowSubmitAndPrint)}
        onPrint={actions.openSheet}
      >
        {facts.map(
          ([label, value]) =>
            !!value && <AppTextInput key={label.id} label={formatMessage(label)} value={value} disabled />,
        )}
      </CreationLayout>
      <PrinterModal
        isVisible={!!toPrint}
        onRequestClose={actions.closeSheet}
        tag={line.tag}
        name={line.name}
        subtitle={toPrint && formatMessage(messages.flowLabelCount, { count: toPrint.labelCount })}
        customPrintHandler={actions.print}
        isBusy={submission.isBusy}
      />
    </>
  )
}

const styles = StyleSheet.create({
  locationRow: { flexDirection: 'row', alignItems: 'flex-end', gap: SPACING[2] },
  location: { flex: 1 },
  // As high as the field beside it; its touch area reaches further.
  add: { height: 36 },
})
