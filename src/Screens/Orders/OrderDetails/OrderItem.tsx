/*
 * Draws one picklist row as a pressable container: code and name, pallets and locations on the
 * left, the counts on the right. A single tint, derived from how far the line is picked, colours
 * the texts, while getQuantityParts decides whether one count or several pack counts appear. The
 * row holds no state, so a change shows once the parent passes a new item.
 */
import { useIntl } from 'react-intl'
import { Image, StyleSheet, Text, View } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import { type CustomerOrderItem, EOrderItem } from '@/constants'
import { isLineComplete } from '@/Screens/Orders/picking'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { OrderDetailsMessages as messages } from './messages'
import { getPalletNumber } from './pallets'
import { getQuantityParts, LOOSE_ITEM, type QuantityPart, type UnitLabels } from './quantityParts'

const { Container, BasicInfo, ItemCode, SecondaryInfo, Quantity } = OrderLineParts

interface OrderItemProps {
  item: CustomerOrderItem
  onPress?: (line: CustomerOrderItem) => void
  /** With them the quantity shows in packs. */
  bulkInputLabels?: UnitLabels
  showsPallets?: boolean
  showsLocations?: boolean
}

/** A line of the picklist: blue until begun, orange while picked, green when complete. */
export function OrderItem({ item, onPress, bulkInputLabels, showsPallets, showsLocations }: OrderItemProps) {
  const { formatMessage } = useIntl()
  const isComplete = isLineComplete(item)
  // Completeness is tested first, because a complete line normally has a filled quantity too. A
  // filled quantity of 0 or none gives undefined, which leaves the parts their own colour. The
  // counts use this tint for whole numbers; a fractional value is orange regardless.
  const tint = isComplete ? styles.complete : item.filledQuantity ? styles.begun : undefined
  const palletIds = showsPallets && item.pallets?.map(({ palletId }) => getPalletNumber(palletId ?? '')).join(', ')
  // Nameless locations drop out through the empty array, so no stray commas appear. A complete
  // line shows none, as nothing is left to fetch.
  const locations = showsLocations && !isComplete && item.locations?.flatMap(({ name }) => name || []).join(', ')
  // With 5 of 12 filled and the label "box" this gives "5/12 box"; with 0 filled, just "12 box".
  // Without a label, trim removes the trailing space.
  const textOf = ({ filled, value, label = '' }: QuantityPart) =>
    `${filled ? `${filled}/` : ''}${value} ${label === LOOSE_ITEM ? formatMessage(messages.looseItem) : label}`.trim()
  return (
    <Container completed={isComplete} onPress={onPress && (() => onPress(item))} testID="order-line">
      <BasicInfo>
        <ItemCode style={tint}>{item.productCode || item.kitCode || item.tag}</ItemCode>
        <SecondaryInfo style={tint}>{item.productName}</SecondaryInfo>
        {!!palletIds && (
          <SecondaryInfo style={tint}>{formatMessage(messages.palletLabel, { palletIds })}</SecondaryInfo>
        )}
        {!!locations && <Text style={styles.locations}>{locations}</Text>}
      </BasicInfo>
      {item.category === EOrderItem.Kit && <Image source={Images.DownArrow} style={styles.kitMarker} />}
      <View>
        {getQuantityParts(item, bulkInputLabels).map((part, index) => (
          <Quantity key={index} style={Number.isInteger(part.value) ? tint : styles.begun}>
            {textOf(part)}
          </Quantity>
        ))}
      </View>
    </Container>
  )
}

const styles = StyleSheet.create({
  begun: { color: NamedColors.Orange },
  complete: { color: NamedColors.Green_1 },
  locations: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Orange },
  kitMarker: { width: scale(18), height: scale(18), resizeMode: 'contain', transform: [{ rotate: '-90deg' }] },
})
