/*
 * Draws one line of a pallet as a row with its flag, progress mark, product, supplier and count,
 * and gives the line back when pressed.
 */
import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import type { PalletLine } from '@/constants'
import { CircleCheck, FlagMark } from '@/Screens/Orders/ReceivingMarks'
import { toQuantity } from '@/Screens/Orders/receiving'

const { Container, BasicInfo, ItemCode, SecondaryInfo, Quantity } = OrderLineParts

/** One product on a pallet: how many have come, of how many. */
export function PalletLineRow({ item, onPress }: { item: PalletLine; onPress: (line: PalletLine) => void }) {
  // Text and marks share this one number: 3 received of 12 reads 3/12. The container counts as
  // completed from the first unit on, while CircleCheck gets both numbers.
  const received = toQuantity(item.totalReceivedQty)
  const count = `${received}/${item.Quantity}`
  const flag = item.hasScannedException
  return (
    <Container completed={!!received} onPress={() => onPress(item)} testID="pallet-line">
      {!!flag?.flagColourCode && <FlagMark flag={flag} />}
      <CircleCheck received={received} expected={item.Quantity} />
      <BasicInfo>
        <ItemCode>{item.SKU}</ItemCode>
        <SecondaryInfo>{item.Supplier}</SecondaryInfo>
      </BasicInfo>
      <Quantity>{count}</Quantity>
    </Container>
  )
}
