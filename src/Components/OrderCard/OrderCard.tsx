import { Images } from '@/Components/Images/Images'
import { NamedColors } from '@/theme'
import { OrderCardParts } from './OrderCardParts'
import { AlertColors, type OrderColor } from './orderColor'

const { Container, BasicInfo, OrderCode, SecondaryInfo, ProgressIcon } = OrderCardParts

const pictures = {
  [AlertColors.Blue]: Images.OrderNew,
  [AlertColors.Orange]: Images.OrderInProgress,
  [AlertColors.Green]: Images.OrderComplete,
}

interface OrderCardProps {
  code: string
  /** the second line: who it is for, and a date */
  details: string
  /** blue while new, orange while in progress, green when complete; the picture goes with it */
  color: OrderColor
  isEven: boolean
  onPress: () => void
}

/** An order or a delivery in its list. */
export function OrderCard({ code, details, color, isEven, onPress }: OrderCardProps) {
  const tint = { color: NamedColors[color] }
  return (
    <Container isEven={isEven} onPress={onPress} testID="order-card">
      <BasicInfo>
        <OrderCode style={tint}>{code}</OrderCode>
        <SecondaryInfo style={tint}>{details}</SecondaryInfo>
      </BasicInfo>
      <ProgressIcon source={pictures[color]} />
    </Container>
  )
}
