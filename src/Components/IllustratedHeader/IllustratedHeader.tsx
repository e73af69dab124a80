import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'

interface IllustratedHeaderProps {
  title?: string
  /** leaves the title band alone, where the screen needs the room */
  hideImage?: boolean
}

/** The top of the older scan steps: what to do, over a picture that takes the free height. */
export function IllustratedHeader({ title, hideImage = false }: IllustratedHeaderProps) {
  const Frame = hideImage ? ScanStepParts.HeaderWithoutBackground : ScanStepParts.Header
  return (
    <Frame>
      <ScanStepParts.TitleWrapper>
        <ScanStepParts.AttentionIcon />
        <ScanStepParts.Title role="heading">{title}</ScanStepParts.Title>
      </ScanStepParts.TitleWrapper>
    </Frame>
  )
}
