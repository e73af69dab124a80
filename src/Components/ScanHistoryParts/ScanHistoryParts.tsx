/*
 * Puts together the parts of the scan history screens from those of the order details. Some are
 * passed on untouched, the heading gets a default colour, and a close button with its icon is
 * added.
 */
import type { ComponentProps } from 'react'
import { Image, Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { useActionName } from '@/Components/useActionName'
import { withLook } from '@/Components/withLook'
import { NamedColors, scale } from '@/theme'

const { Container, HeadingText, Subheading, SubheadingRight, CompletedIndicator, NoResultsText, AddingWrapper } =
  OrderDetailsParts

/**
 * Orange applies only where the caller gives no color.
 */
const Heading = ({ color = NamedColors.Orange, ...rest }: ComponentProps<typeof OrderDetailsParts.Heading>) => (
  <OrderDetailsParts.Heading color={color} {...rest} />
)

/**
 * The negative margin cancels the right padding, so the icon sits flush with the edge while its
 * touch area stays larger. Role and label come before the rest props, so a caller can replace
 * them.
 */
const CloseButton = ({ style, ...rest }: PressableProps & { style?: StyleProp<ViewStyle> }) => (
  <Pressable
    role="button"
    accessibilityLabel={useActionName()('close')}
    {...rest}
    style={[{ padding: scale(12), marginRight: scale(-12) }, style]}
  />
)

/** The scan histories: as the order screens, with a band that can be closed. */
export const ScanHistoryParts = {
  Container,
  Heading,
  HeadingText,
  CloseButton,
  CloseIcon: withLook(Image, { width: scale(21), height: scale(21) }, { source: Images.CancelWhite }),
  Subheading,
  SubheadingRight,
  CompletedIndicator,
  NoResultsText,
  AddingWrapper,
}
