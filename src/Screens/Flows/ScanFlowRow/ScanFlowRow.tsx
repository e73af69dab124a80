import { memo, type ReactNode, useMemo } from 'react'
import { DeleteAction, type OpenRowRef, SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import { ScanLineItem } from '../ScanLineItem/ScanLineItem'
import { describeFlowItem, type FlowRowItem, type FlowRowView, getFilledQuantity } from './describeFlowItem'

export interface ScanFlowRowProps<Item extends FlowRowItem> extends FlowRowView {
  item: Item
  /** the last row of its list has no divider */
  isLast?: boolean
  /** written after the quantity */
  unitName?: string
  rfidLabel?: string
  notFoundLabel?: string
  /** dims the row; it can still be pressed */
  disabled?: boolean
  bottomSlot?: ReactNode
  /** The item is that of the row's latest redraw: take what the row does not show from the list. */
  onPress: (item: Item, sectionType?: string) => void
  onInfoPress?: (item: Item) => void
  onDelete?: (item: Item, sectionType?: string) => void
  deleteLabel?: string
  swipeEnabled?: boolean
  openSwipeRef?: OpenRowRef
  /** in a list that reuses its rows: see `SwipeRow` */
  itemKey?: string
  testID?: string
}

function Row<Item extends FlowRowItem>({
  item,
  isLast,
  sectionType,
  isOrders,
  currentStepKey,
  unitName,
  rfidLabel,
  notFoundLabel,
  disabled,
  bottomSlot,
  onPress,
  onInfoPress,
  onDelete,
  deleteLabel,
  swipeEnabled = true,
  openSwipeRef,
  itemKey,
  tapToSelect,
  testID,
}: ScanFlowRowProps<Item>) {
  const line = useMemo(
    () => describeFlowItem(item, { sectionType, isOrders, currentStepKey, tapToSelect }),
    [item, sectionType, isOrders, currentStepKey, tapToSelect],
  )
  const content = (
    <ScanLineItem
      {...line}
      qtyUnit={unitName}
      rfidLabel={item.itemDetails?.epc ? rfidLabel : undefined}
      notFoundLabel={notFoundLabel}
      disabled={disabled}
      bottomSlot={bottomSlot}
      hideDivider={isLast}
      onPress={() => onPress(item, sectionType)}
      onInfoPress={onInfoPress && (() => onInfoPress(item))}
      testID={testID}
    />
  )
  // The gesture costs more to draw than the row itself.
  if (!swipeEnabled) return content
  return (
    <SwipeRow
      itemKey={itemKey}
      openRowRef={openSwipeRef}
      renderActions={({ openRight }) => (
        <DeleteAction
          label={deleteLabel}
          rowName={line.tag ?? line.name}
          onPress={() => onDelete?.(item, sectionType)}
          onFocus={openRight}
        />
      )}
    >
      {content}
    </SwipeRow>
  )
}

const shownInputs = [
  'isLast',
  'sectionType',
  'isOrders',
  'currentStepKey',
  'unitName',
  'rfidLabel',
  'notFoundLabel',
  'disabled',
  'bottomSlot',
  'onPress',
  'onInfoPress',
  'onDelete',
  'deleteLabel',
  'swipeEnabled',
  'openSwipeRef',
  'itemKey',
  'tapToSelect',
] as const

const shownFields = [
  '_id',
  'tag', // all that tells two unresolved extras apart
  'inventoryId',
  'warningQuantity',
  'criticalQuantity',
  'totalQuantity',
  'quantity',
  '_quantityOut',
  '_filledQuantityOut',
] as const

type AnyRow = ScanFlowRowProps<FlowRowItem>

/** Lists are put together anew at each scan: only rows whose figures changed are drawn again. */
export function isSameRow(before: AnyRow, after: AnyRow) {
  const [old, item] = [before.item, after.item]
  return (
    shownInputs.every((name) => before[name] === after[name]) &&
    (old === item ||
      (shownFields.every((name) => old[name] === item[name]) &&
        old.inventoryDetails?.tag === item.inventoryDetails?.tag &&
        old.originalInventoryDetails?.tag === item.originalInventoryDetails?.tag &&
        old.inventoryDetails?.sku === item.inventoryDetails?.sku &&
        old.itemDetails?.epc === item.itemDetails?.epc &&
        getFilledQuantity(old, before.currentStepKey) === getFilledQuantity(item, after.currentStepKey)))
  )
}

/** One line of an order step or of a stock check; a swipe to the left offers to delete it. */
export const ScanFlowRow = memo(Row, isSameRow as never) as typeof Row
