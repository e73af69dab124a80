import { useIntl } from 'react-intl'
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
  /** the customer or supplier; without one the date stands alone */
  party?: string
  date?: string
  /** blue while new, orange while in progress, green when complete; the picture goes with it */
  color: OrderColor
  isEven: boolean
  onPress: () => void
}

/** An order or a delivery in its list. */
export function OrderCard({ code, party, date, color, isEven, onPress }: OrderCardProps) {
  const { formatDate } = useIntl()
  const day = date ? formatDate(date) : ''
  const tint = { color: NamedColors[color] }
  return (
    <Container isEven={isEven} onPress={onPress} testID="order-card">
      <BasicInfo>
        <OrderCode style={tint}>{code}</OrderCode>
        <SecondaryInfo style={tint}>{party === undefined ? day : `${party} | ${day}`}</SecondaryInfo>
      </BasicInfo>
      <ProgressIcon source={pictures[color]} />
    </Container>
  )
}
