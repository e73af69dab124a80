import type { ImageSourcePropType } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, scale } from '@/theme'

const { BatchButtonShadow, BatchButton, BatchButtonImage } = ProcessScanParts

interface PictureButtonProps {
  picture?: ImageSourcePropType
  /** a glyph, where there is no picture */
  iconName?: string
  label: string
  onPress: () => void
  disabled?: boolean
}

/** A small white button of an order screen's action row. It gives way when the row is full. */
export const PictureButton = ({ picture, iconName, label, ...button }: PictureButtonProps) => (
  <BatchButtonShadow style={narrowing}>
    <BatchButton {...button} accessibilityLabel={label} style={withinHolder}>
      {iconName ? (
        <Icon name={iconName} size={scale(20)} color={NamedColors.Gray} />
      ) : (
        <BatchButtonImage source={picture} />
      )}
    </BatchButton>
  </BatchButtonShadow>
)

const narrowing = { flexShrink: 1, marginRight: 8 }
const withinHolder = { maxWidth: '100%' } as const

interface ScanButtonsProps {
  onCamera: () => void
  onManual: () => void
  disabled?: boolean
}

/** Camera and typed entry, for a `BatchButtonContainer`. */
export function ScanButtons({ onCamera, onManual, disabled }: ScanButtonsProps) {
  const nameAction = useActionName()
  return (
    <>
      <PictureButton picture={Images.CameraGrey} label={nameAction('camera')} onPress={onCamera} disabled={disabled} />
      <PictureButton picture={Images.Edit} label={nameAction('typeCode')} onPress={onManual} disabled={disabled} />
    </>
  )
}
