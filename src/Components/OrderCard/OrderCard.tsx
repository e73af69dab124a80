import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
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
        <View style={styles.line}>
          {party !== undefined && <SecondaryInfo style={[tint, styles.party]}>{party}</SecondaryInfo>}
          {/* Kept to one line, it would lose the blank at its start. */}
          <SecondaryInfo numberOfLines={undefined} style={[tint, styles.day]}>
            {party === undefined ? day : ` | ${day}`}
          </SecondaryInfo>
        </View>
      </BasicInfo>
      <ProgressIcon source={pictures[color]} />
    </Container>
  )
}

// A long name gives way to the date.
const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  party: { flexShrink: 1 },
  day: { flexShrink: 0 }, // the browser would wrap it
})
