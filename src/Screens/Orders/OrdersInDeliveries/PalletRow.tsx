import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import { FlagIcon } from '@/Components/VectorIcons/VectorIcons'
import type { DeliveryPallet } from '@/constants'
import { CircleCheck } from '@/Screens/Orders/ReceivingMarks'
import { NamedColors } from '@/theme'

const { Container, BasicInfo, ItemCode, SecondaryInfo, Quantity } = OrderLineParts

/** A pallet with its purchase order and the number of its lines. */
export const PalletRow = ({ item, onPress }: { item: DeliveryPallet; onPress: (pallet: DeliveryPallet) => void }) => (
  <Container onPress={() => onPress(item)} testID="pallet-row">
    {!!item.flag && <FlagIcon color={NamedColors.black} bordered testID="pallet-flag" />}
    <CircleCheck received={item.totalReceivedQty} expected={item.totalQty} />
    <BasicInfo>
      <ItemCode>{item._id}</ItemCode>
      <SecondaryInfo>{item.records?.[0]?.PO}</SecondaryInfo>
    </BasicInfo>
    <Quantity>{item.records?.length ?? 0}</Quantity>
  </Container>
)
