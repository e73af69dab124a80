/*
 * Shows the variants of one item as cards in a sheet, and opens a details view or a locate view
 * from a card. The parent owns the selection and closes the sheet by clearing selectedItem; the
 * opened view is local state. Each variant is turned into card data by describeVariant, and the
 * optional callbacks decide what a card lets the user do. Until variants are there, a spinner
 * takes the place of the list.
 */
import { FlashList } from '@shopify/flash-list'
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import { StockCheckLocateVariantModal } from '@/Components/StockCheckLocateVariantModal/StockCheckLocateVariantModal'
import { useColors } from '@/Components/useColors'
import { selectVariantFields } from '@/Components/VariantItem/selectVariantFields'
import { VariantSummaryCard } from '@/Components/VariantSummaryCard/VariantSummaryCard'
import type { InventoryRecord } from '@/constants'
import { useAppSelector } from '@/store'
import { SPACING } from '@/theme'
import { StockCheckItemDetailModal } from '../StockCheckItemDetailModal/StockCheckItemDetailModal'
import { messages } from './messages'
import { describeVariant, type SelectedItem, type SheetVariant } from './variantCards'

interface StockCheckVariantsModalProps<Unit> {
  /** The sheet is open while there is one. */
  selectedItem?: SelectedItem
  /** the item's details, where the row does not carry them */
  record?: InventoryRecord
  /**
   * Falls back to the general summary title.
   */
  title?: string
  /** absent while they are being read */
  variants?: Unit[]
  onRequestClose: () => void
  /**
   * Without it, the cards get no remove action.
   */
  onRemovePress?: (variant: Unit) => void
  onQuantityChange?: (variant: Unit, quantity: number) => void
  /**
   * Asked for each variant; where it says true, the card gets no quantity callback, the same as
   * when onQuantityChange is absent.
   */
  quantityDisabled?: (variant: Unit) => boolean
}

/** The variants of one item of the count, and the two views that a card opens: its details, and the search for it. */
export function StockCheckVariantsModal<Unit extends SheetVariant>(props: StockCheckVariantsModalProps<Unit>) {
  const isVisible = !!props.selectedItem
  // The contents are read from here, but visibility and closing from the current props. On
  // closing, selectedItem is already undefined, so contents taken from the props would turn into
  // the spinner.
  const shown = useLastShown(isVisible, props)
  const { selectedItem: item, record, title, variants, onRemovePress, onQuantityChange, quantityDisabled } = shown
  const { formatMessage } = useIntl()
  const colors = useColors()
  const fields = useAppSelector(selectVariantFields)
  const application = useAppSelector((state) => state.application.data)
  // One state serves both views, so they can't be open together. It keeps the item beside the
  // variant, so an open view does not depend on the current selection.
  const [opened, setOpened] = useState<{ view: 'details' | 'locate'; item: SelectedItem; variant: Unit }>()
  // Feeds the locate view, which still gets its item and variant after opened is cleared. The
  // details view reads opened itself and gets undefined then.
  const lastOpened = useLastShown(!!opened, opened)
  const closeView = () => setOpened(undefined)

  // Combines the display fields with actions bound to this variant. The item is a parameter
  // because the one outside may be undefined; the list is drawn only when it is there.
  const toCard = (item: SelectedItem, variant: Unit) => ({
    ...describeVariant(item, variant, { fields, application, tagLabel: formatMessage(messages.fieldTag) }),
    onPress: () => setOpened({ view: 'details', item, variant }),
    onLocate: () => setOpened({ view: 'locate', item, variant }),
    onRemove: onRemovePress && (() => onRemovePress(variant)),
    onQuantityChange:
      onQuantityChange && !quantityDisabled?.(variant)
        ? (quantity: number) => onQuantityChange(variant, quantity)
        : undefined,
  })

  return (
    <>
      <Sheet
        isVisible={isVisible}
        onRequestClose={props.onRequestClose}
        title={title ?? formatMessage(messages.summary)}
        height={0.9}
        isScrollable={false}
        testID="stockcheck-variants"
      >
        {item && variants ? (
          <FlashList
            data={variants}
            keyExtractor={({ id }) => id}
            renderItem={({ item: variant }) => (
              <VariantSummaryCard key={variant.id} look="stockCheck" item={toCard(item, variant)} />
            )}
            contentContainerStyle={styles.list}
            showsVerticalScrollIndicator={false}
            keyboardShouldPersistTaps="handled"
          />
        ) : (
          <ActivityIndicator color={colors.PRIMARY} style={styles.list} />
        )}
      </Sheet>
      <StockCheckItemDetailModal
        isVisible={opened?.view === 'details'}
        itemDetails={opened && { ...opened, inventoryDetails: record }}
        onRequestClose={closeView}
      />
      <StockCheckLocateVariantModal
        isVisible={opened?.view === 'locate'}
        itemDetails={lastOpened && { item: lastOpened.item, variant: { ...(lastOpened.variant as object) } }}
        onRequestClose={closeView}
      />
    </>
  )
}

const styles = StyleSheet.create({ list: { paddingHorizontal: SPACING[4], paddingTop: SPACING[2] } })
