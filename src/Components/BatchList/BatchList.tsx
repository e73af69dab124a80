/*
 * Builds a whole screen from what the caller passes: an optional location bar and offline notice,
 * the scan buttons, the caller's extra content, the list of rows, and a title with its buttons. It
 * keeps no state of its own; the rows, the busy flag and the handlers belong to the caller. While
 * isBusy is set, the title's buttons are disabled and a layer is drawn after all the rest.
 */
import { FlashList, type ListRenderItem } from '@shopify/flash-list'
import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { OfflineBar } from '@/Components/OfflineBar/OfflineBar'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { ScanButtons } from '@/Components/ScanButtons/ScanButtons'
import { ScanHint } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, scale } from '@/theme'
import { batchListMessages as messages } from './messages'

/**
 * The name picks the label from the list's messages, so a new name needs an entry there too. The
 * colour and the handler go on to ScreenTitle unchanged.
 */
export interface BatchListButton extends Pick<TitleButton, 'color' | 'onPress'> {
  name: 'clear' | 'enter' | 'repeat' | 'done'
}

interface BatchListProps<Row> {
  /** the orange bar at the top */
  location?: { text: string; onClose: () => void }
  offlineText?: string
  onCamera: () => void
  onManual: () => void
  /**
   * Tags have to differ from one another, as they are the keys of the list. An empty array shows
   * the scan hint instead.
   */
  rows: Row[]
  /** Rows are reused while scrolling: give the `BatchScanListItem` its tag as key. */
  renderRow: ListRenderItem<Row>
  title?: string
  buttons: BatchListButton[]
  isBusy: boolean
  /** between the scan buttons and the rows */
  children?: ReactNode
}

/**
 * Stands outside the component, so the list gets the same function on each render.
 */
const keyOf = ({ tag }: { tag: string }) => tag

/** The whole screen of a named-palette list with one row for each scanned code. */
export function BatchList<Row extends { tag: string }>(props: BatchListProps<Row>) {
  const { location, offlineText, rows, isBusy } = props
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  // Swaps each name for its translated label: { name: 'done', onPress } becomes { onPress, label,
  // disable }, with the label from messages.done.
  const buttons = props.buttons.map(({ name, ...button }) => ({
    ...button,
    label: formatMessage(messages[name]),
    disable: isBusy,
  }))
  // The list draws rows up to 800 beyond the visible part, so fast scrolling meets fewer blanks.
  // Holding the visible rows in place is switched off, so a row added on top comes into view when
  // the list stands at its start. "handled" lets a press on a button within a row work while the
  // keyboard is open, instead of only closing it.
  return (
    <ScanStepParts.Container>
      {location && (
        <ScanStepParts.HeaderRow>
          <ScanStepParts.DispatchIcon />
          <ScanStepParts.HeaderTitle numberOfLines={1}>{location.text}</ScanStepParts.HeaderTitle>
          <ScanStepParts.CloseButton accessibilityLabel={nameAction('close')} onPress={location.onClose}>
            <ScanStepParts.CloseIcon />
          </ScanStepParts.CloseButton>
        </ScanStepParts.HeaderRow>
      )}
      {!!offlineText && <OfflineBar>{offlineText}</OfflineBar>}
      <OrderDetailsParts.Subheading>
        <ProcessScanParts.BatchButtonContainer>
          <ScanButtons onCamera={props.onCamera} onManual={props.onManual} />
        </ProcessScanParts.BatchButtonContainer>
        <ProcessScanParts.QuantityHeader style={styles.quantity}>
          {formatMessage(messages.quantity)}
        </ProcessScanParts.QuantityHeader>
      </OrderDetailsParts.Subheading>
      {props.children}
      <View style={styles.list}>
        <FlashList
          data={rows}
          keyExtractor={keyOf}
          renderItem={props.renderRow}
          drawDistance={800}
          maintainVisibleContentPosition={{ disabled: true }}
          keyboardShouldPersistTaps="handled"
          renderScrollComponent={KeyboardScrollView}
          ListEmptyComponent={
            <ScanStepParts.Body>
              <ScanHint />
            </ScanStepParts.Body>
          }
        />
      </View>
      <ScreenTitle buttons={buttons}>{props.title}</ScreenTitle>
      {isBusy && <BusyLayer />}
    </ScanStepParts.Container>
  )
}

/**
 * flex 1 gives the list a bounded height, from which it works out which rows to draw.
 */
const styles = StyleSheet.create({
  quantity: { minWidth: scale(68), textAlign: 'center' },
  list: { flex: 1, backgroundColor: NamedColors.white },
})
