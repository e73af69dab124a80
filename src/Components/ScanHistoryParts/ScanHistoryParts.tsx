import type { ComponentProps } from 'react'
import { Image, Pressable } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { withLook } from '@/Components/withLook'
import { NamedColors, scale } from '@/theme'

const { Container, HeadingText, Subheading, SubheadingRight, CompletedIndicator, NoResultsText, AddingWrapper } =
  OrderDetailsParts

const Heading = ({ color = NamedColors.Orange, ...rest }: ComponentProps<typeof OrderDetailsParts.Heading>) => (
  <OrderDetailsParts.Heading color={color} {...rest} />
)

/** The scan histories: as the order screens, with a band that can be closed. */
export const ScanHistoryParts = {
  Container,
  Heading,
  HeadingText,
  CloseButton: withLook(
    Pressable,
    { padding: scale(12), marginRight: scale(-12) },
    { role: 'button', accessibilityLabel: 'close' },
  ),
  CloseIcon: withLook(Image, { width: scale(21), height: scale(21) }, { source: Images.CancelWhite }),
  Subheading,
  SubheadingRight,
  CompletedIndicator,
  NoResultsText,
  AddingWrapper,
}
