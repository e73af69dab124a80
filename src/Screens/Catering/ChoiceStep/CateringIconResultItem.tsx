/*
 * Draws one row of a choice list as a radio button with two texts, a check mark and a count. It
 * keeps no state: the parent decides what is checked and reacts to the press, and isEven and
 * onPress go straight through to the container.
 */
import { Images } from '@/Components/Images/Images'
import { OrderCardParts } from '@/Components/OrderCard/OrderCardParts'
import { NamedColors } from '@/theme'

const { Container, BasicInfo, OrderCode, SecondaryInfo, ProgressIcon } = OrderCardParts
const blue = { color: NamedColors.Blue_1 }

interface CateringIconResultItemProps {
  primaryText: string
  secondaryText: string
  checked: boolean
  /**
   * Neither undefined nor 0 is drawn. The row turns the count into a boolean first, because a bare
   * 0 would otherwise be rendered as a child outside any text element.
   */
  count?: number
  isEven: boolean
  onPress: () => void
}

/** A day or a sitting to choose. */
export const CateringIconResultItem = ({
  primaryText,
  secondaryText,
  checked,
  count,
  ...row
}: CateringIconResultItemProps) => (
  <Container {...row} role="radio" aria-checked={checked}>
    {checked && <ProgressIcon source={Images.CheckCircleOutlineGreen} tintColor={NamedColors.Green_1} />}
    <BasicInfo>
      <OrderCode style={blue}>{primaryText}</OrderCode>
      <SecondaryInfo style={blue}>{secondaryText}</SecondaryInfo>
    </BasicInfo>
    {!!count && (
      <OrderCode style={blue} testID="meal-count">
        {count}
      </OrderCode>
    )}
  </Container>
)
