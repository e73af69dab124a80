/*
 * Draws the print panel from what `usePrint` returns: the choices of printer and template, a
 * footer that cancels or prints, and an overlay while the panel's own print runs. `Print` keeps no
 * state of its own; each choice goes back through the hook's setters, and the next render shows
 * the result. The two helper components read the store themselves, `PrinterSearch` for the
 * progress of the printer search and `PrintedVariant` for the fields to show.
 */
import { useIntl } from 'react-intl'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppDropdown } from '@/Components/AppDropdown/AppDropdown'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { StyledText } from '@/Components/StyledText/StyledText'
import { TreeDropdownSelector } from '@/Components/TreeDropdownSelector/TreeDropdownSelector'
import { useColors, useStyles } from '@/Components/useColors'
import { selectVariantFields } from '@/Components/VariantItem/selectVariantFields'
import { VariantItem } from '@/Components/VariantItem/VariantItem'
import type { Variant } from '@/constants'
import { printMessages } from '@/printing/messages'
import { useAppSelector } from '@/store'
import { SPACING, type ThemeColors } from '@/theme'
import { type PrintOrder, usePrint } from './usePrint'

/**
 * `Print` takes out `close` and hands all the rest to `usePrint`, so a field added to `PrintOrder`
 * reaches the hook without a change here.
 */
export interface PrintProps extends PrintOrder {
  /** Cancel */
  close: () => void
}

/** The panel through which every label is printed. It fills its parent. */
export function Print({ close, ...order }: PrintProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The rest object `order` is new on each render. `usePrint` takes its fields apart and keeps the
  // object itself out of its effect's dependencies; listed there, it would run the effect on every
  // render.
  const panel = usePrint(order)
  // Shared by the two template selectors below, which differ only in how they take the list: plain
  // values for the tree, options for the dropdown. `value` is undefined when the remembered
  // template is not among the choices. Print can still be pressed then, and `handlePrint` answers
  // with an alert that names the template.
  const templateChoice = {
    label: formatMessage(printMessages.template),
    value: panel.template,
    onChange: panel.setTemplate,
  }
  // The search row stands outside the loading branch, so it stays in place while the lists load.
  // The overlay comes last in order to be drawn over the scroll area and the footer.
  return (
    <View style={styles.panel} testID="print-panel">
      <ScrollView contentContainerStyle={styles.content}>
        {order.allowLocalPrinting && <PrinterSearch onRefresh={panel.refreshPrinters} />}
        {panel.isLoading ? (
          <ActivityIndicator size="large" color={colors.PRIMARY} />
        ) : (
          <>
            {order.printVariant && <PrintedVariant variant={order.printVariant} />}
            <AppDropdown
              label={formatMessage(printMessages.printer)}
              options={panel.printers}
              value={panel.printer}
              onChange={panel.setPrinter}
            />
            {panel.hasTemplateTree ? (
              <TreeDropdownSelector {...templateChoice} templates={panel.templates.map(({ value }) => value)} />
            ) : (
              <AppDropdown {...templateChoice} options={panel.templates} />
            )}
          </>
        )}
      </ScrollView>
      <ScanFooterButtons
        style={styles.bar}
        outlineButton={{ label: formatMessage(printMessages.cancel), onPress: close }}
        solidButton={{
          label: formatMessage(printMessages.print),
          icon: 'printer',
          disabled: !panel.canPrint,
          onPress: panel.handlePrint,
        }}
      />
      {panel.isPrinting && <BusyOverlay />}
    </View>
  )
}

/**
 * `onRefresh` clears the remembered printer and template before it starts the search, so pressing
 * the button also drops the user's present choice.
 */
function PrinterSearch({ onRefresh }: { onRefresh: () => void }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { isLoading, searchString, devices } = useAppSelector((state) => state.localPrinter)
  // Zero selects both the warning colour and the text for no printers; with 3 devices the muted
  // text is given the count 3.
  const count = devices.length
  // While a search runs, its status text takes the place of the button, so a second search cannot
  // be started from here.
  return isLoading ? (
    <View style={styles.search}>
      <StyledText type="sm" color={colors.MUTED_FOREGROUND} style={styles.searchText}>
        {searchString}
      </StyledText>
      <ActivityIndicator size="small" color={colors.PRIMARY} />
    </View>
  ) : (
    <View style={styles.search}>
      <AppButton
        look="plain"
        icon="refresh-cw"
        label={formatMessage(printMessages.refreshPrinters)}
        onPress={onRefresh}
        style={styles.refresh}
      />
      <StyledText
        type="sm"
        textAlign="right"
        color={count ? colors.MUTED_FOREGROUND : colors.DESTRUCTIVE}
        style={styles.searchText}
      >
        {count ? formatMessage(printMessages.foundPrinters, { count }) : formatMessage(printMessages.noPrintersFound)}
      </StyledText>
    </View>
  )
}

/**
 * Drawn only when the order names a variant, and only after the lists have loaded.
 */
function PrintedVariant({ variant }: { variant: Variant }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const fields = useAppSelector(selectVariantFields)
  return (
    <View style={styles.variant}>
      <StyledText role="heading" variant="SEMIBOLD" type="base" color={colors.FOREGROUND}>
        {formatMessage(printMessages.printingVariant)}
      </StyledText>
      <VariantItem variant={variant} fields={fields} />
    </View>
  )
}

/**
 * One factory serves the three components above. It stays at module level so that `useStyles` gets
 * the same function on every render. The search row keeps a minimum height of 44 in both its
 * states, so what lies beneath it moves little when the button gives way to the spinner.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    panel: { flex: 1, backgroundColor: colors.BACKGROUND },
    content: { padding: SPACING[4], gap: SPACING[4] },
    search: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: SPACING[3] },
    searchText: { flex: 1 },
    refresh: { paddingHorizontal: 0 },
    variant: { gap: SPACING[2] },
    bar: {
      paddingHorizontal: SPACING[4],
      paddingVertical: SPACING[3],
      borderTopWidth: 1,
      borderTopColor: colors.BORDER,
    },
  })
