import type { ImageSourcePropType } from 'react-native'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'

interface IllustratedHeaderProps {
  title?: string
  /** the barcode unless given */
  picture?: ImageSourcePropType
  /** leaves the title band alone, where the screen needs the room */
  hideImage?: boolean
}

/** The top of the older scan steps: what to do, over a picture that takes the free height. */
export function IllustratedHeader({ title, picture, hideImage = false }: IllustratedHeaderProps) {
  const band = (
    <ScanStepParts.TitleWrapper>
      <ScanStepParts.AttentionIcon />
      <ScanStepParts.Title role="heading">{title}</ScanStepParts.Title>
    </ScanStepParts.TitleWrapper>
  )
  if (hideImage) return <ScanStepParts.HeaderWithoutBackground>{band}</ScanStepParts.HeaderWithoutBackground>
  return <ScanStepParts.Header source={picture}>{band}</ScanStepParts.Header>
}
