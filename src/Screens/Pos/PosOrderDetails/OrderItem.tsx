/*
 * Draws one order line: code and name beside a quantity field and, while the order is open, Delete
 * behind a swipe. It keeps no state of its own: focus, text and delete go up through the
 * callbacks, and the text being typed comes back down as `typed`. `memo` skips a row whose props
 * are unchanged, which works only while the caller hands in the same callbacks from render to
 * render.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { Image, StyleSheet } from 'react-native'
import { BottomSwipeContainer } from '@/Components/BottomSwipeContainer/BottomSwipeContainer'
import { Images } from '@/Components/Images/Images'
import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import { QuantityTextInput } from '@/Components/QuantityTextInput/QuantityTextInput'
import { type OpenRowRef, SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import { useActionName } from '@/Components/useActionName'
import type { CustomerOrderItem } from '@/constants'
import { scale } from '@/theme'
import { messages } from './messages'

const { Container, BasicInfo, ItemCode, SecondaryInfo } = OrderLineParts

interface OrderItemProps {
  item: CustomerOrderItem
  /** stands in the field in place of the line's quantity */
  typed?: string
  isOrderClosed: boolean
  canEditQuantity: boolean
  openRowRef: OpenRowRef
  onItemDelete: (line: CustomerOrderItem) => void
  onQuantityFocus: (lineId: string) => void
  onQuantityChange: (lineId: string, text: string) => void
  /**
   * Carries no line id, so the receiver has to know from the focus or change before it which line
   * was edited.
   */
  onQuantityBlur: () => void
}

/** A line of a sale or a return, with its quantity to correct and Delete behind a swipe. */
export const OrderItem = memo(function OrderItem({
  item,
  typed,
  isOrderClosed,
  canEditQuantity,
  openRowRef,
  onItemDelete,
  onQuantityFocus,
  onQuantityChange,
  onQuantityBlur,
}: OrderItemProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const isEditable = canEditQuantity && !isOrderClosed
  // Built ahead of the branch so that open and closed orders show the same row. `typed ??` lets a
  // field that the user has just emptied stay empty; with `||` the old quantity would jump back
  // in.
  const line = (
    <Container testID="order-line">
      <BasicInfo>
        <ItemCode>{item.productCode || item.kitCode}</ItemCode>
        <SecondaryInfo>{item.productName}</SecondaryInfo>
      </BasicInfo>
      <QuantityTextInput
        accessibilityLabel={`${nameAction('quantity')}, ${item.productName}`}
        value={typed ?? String(item.quantity)}
        editable={isEditable}
        // The number pad has no minus to type again.
        selectTextOnFocus={item.quantity >= 0}
        onFocus={() => onQuantityFocus(item._id)}
        onChangeText={(text) => onQuantityChange(item._id, text)}
        onBlur={onQuantityBlur}
      />
    </Container>
  )
  // Without the swipe around it, a closed order's line offers no Delete.
  if (isOrderClosed) return line
  return (
    <SwipeRow
      openRowRef={openRowRef}
      renderActions={(row, translation) => (
        <BottomSwipeContainer
          row={row}
          translation={translation}
          icon={<Image source={Images.CancelWhite} style={styles.cross} />}
          label={formatMessage(messages.delete)}
          rowName={item.productName}
          onPress={() => onItemDelete(item)}
        />
      )}
    >
      {line}
    </SwipeRow>
  )
})

const styles = StyleSheet.create({ cross: { width: scale(21), height: scale(21) } })
