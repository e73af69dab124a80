import type { ReactNode } from 'react'
import { Image } from 'react-native'
import { ScanHistoryParts } from '@/Components/ScanHistoryParts/ScanHistoryParts'
import { OrderInProgressIcon } from '@/Components/VectorIcons/VectorIcons'
import { withLook } from '@/Components/withLook'
import { scale } from '@/theme'

const { Heading, HeadingText, CloseButton, CloseIcon } = ScanHistoryParts

/** A picture for the band's `icon`. */
export const HeadingPicture = withLook(Image, { width: scale(24), height: scale(24) }, { resizeMode: 'contain' })

export interface OrderHeadingProps {
  title: string
  /** orange unless given */
  color?: string
  /** the cart unless given */
  icon?: ReactNode
  /** adds the white cross */
  onClose?: () => void
  /** after the title */
  children?: ReactNode
}

/** The tinted band at the top of an order's screens. */
export const OrderHeading = ({
  title,
  color,
  icon = <OrderInProgressIcon />,
  onClose,
  children,
}: OrderHeadingProps) => (
  <Heading color={color}>
    {icon}
    <HeadingText role="heading" numberOfLines={2}>
      {title}
    </HeadingText>
    {children}
    {onClose && (
      <CloseButton onPress={onClose}>
        <CloseIcon />
      </CloseButton>
    )}
  </Heading>
)
