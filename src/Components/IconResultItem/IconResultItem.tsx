/*
 * Draws one list row from the shared order card parts: two texts and a picture, all in a single
 * tint chosen by a colour key. The remaining props (isEven, onPress, disabled, testID) go to the
 * container untouched.
 */
import type { ImageSourcePropType } from 'react-native'
import { OrderCardParts } from '@/Components/OrderCard/OrderCardParts'
import { iconResulItemColorMapping, ResultItemColors } from '@/constants'
import { NamedColors } from '@/theme'

const { Container, BasicInfo, OrderCode, SecondaryInfo, ProgressIcon } = OrderCardParts

interface IconResultItemProps {
  primaryText: string
  secondaryText: string
  icon: ImageSourcePropType
  color?: ResultItemColors
  isEven: boolean
  onPress?: () => void
  disabled?: boolean
  testID?: string
}

/** A stock check or an event in its list, texts and picture in one tint. */
export function IconResultItem({
  primaryText,
  secondaryText,
  icon,
  color = ResultItemColors.Blue,
  ...row
}: IconResultItemProps) {
  // Two lookups: the colour key gives the name of a theme colour, and that name gives the colour
  // value. A new ResultItemColors member therefore needs an entry in the mapping.
  const tint = NamedColors[iconResulItemColorMapping[color]]
  return (
    <Container {...row}>
      <BasicInfo>
        <OrderCode style={{ color: tint }}>{primaryText}</OrderCode>
        <SecondaryInfo style={{ color: tint }}>{secondaryText}</SecondaryInfo>
      </BasicInfo>
      <ProgressIcon source={icon} tintColor={tint} />
    </Container>
  )
}
