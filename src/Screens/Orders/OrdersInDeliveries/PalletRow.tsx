/*
 * Draws one pallet as a tappable row with an optional flag, a mark comparing received with
 * expected quantity, its id and its number of records. The purchase order is taken from the first
 * record alone; a pallet without records shows none and counts 0.
 */
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import { FlagIcon } from '@/Components/VectorIcons/VectorIcons'
import type { DeliveryPallet } from '@/constants'
import { CircleCheck } from '@/Screens/Orders/ReceivingMarks'
import { NamedColors } from '@/theme'
import { messages } from './messages'

const { Container, BasicInfo, ItemCode, SecondaryInfo, Quantity } = OrderLineParts

/**
 * A component of its own, so the hook for its label runs only where a flag is drawn.
 */
const FlagComponent = () => (
  <View role="img" accessibilityLabel={useIntl().formatMessage(messages.flagged)}>
    <FlagIcon color={NamedColors.black} bordered />
  </View>
)

/** A pallet with its purchase order and the number of its lines. */
export const PalletRow = ({ item, onPress }: { item: DeliveryPallet; onPress: (pallet: DeliveryPallet) => void }) => (
  <Container onPress={() => onPress(item)} testID="pallet-row">
    {!!item.flag && <FlagComponent />}
    <CircleCheck received={item.totalReceivedQty} expected={item.totalQty} />
    <BasicInfo>
      <ItemCode>{item._id}</ItemCode>
      <SecondaryInfo>{item.records?.[0]?.PO}</SecondaryInfo>
    </BasicInfo>
    <Quantity>{item.records?.length ?? 0}</Quantity>
  </Container>
)
