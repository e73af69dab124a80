import { useIntl } from 'react-intl'
import { Button } from '@/Components/Button/Button'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { DOTS } from '@/Components/Property/PropertyParts'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { useActionName } from '@/Components/useActionName'
import { messages } from './messages'

interface ScanWaysProps {
  onManual: () => void
  onCamera: () => void
}

/** Says to press the scan button. */
export function ScanHint() {
  const { formatMessage } = useIntl()
  return (
    <>
      <ScanStepParts.Information>
        <ScanStepParts.InfoIcon />
        <ScanStepParts.InformationText>{formatMessage(messages.info)}</ScanStepParts.InformationText>
      </ScanStepParts.Information>
      <ScanStepParts.DashContainer>{DOTS}</ScanStepParts.DashContainer>
    </>
  )
}

/** The three ways to give a code, for a `ScanStepParts.Body`. */
export function ScanWays({ onManual, onCamera }: ScanWaysProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  return (
    <>
      <ScanHint />
      <ScanStepParts.Buttons>
        <Button onPress={onManual}>{formatMessage(messages.enterManually)}</Button>
        <ScanStepParts.PhotoButton accessibilityLabel={nameAction('camera')} onPress={onCamera}>
          <ScanStepParts.CameraIcon />
        </ScanStepParts.PhotoButton>
      </ScanStepParts.Buttons>
    </>
  )
}

interface ScanPromptProps extends ScanWaysProps {
  /** what to scan */
  heading: string
  /** the process, at the bottom */
  title?: string
}

/** Fills a `ScanStepParts.Container` while its screen waits for a code. The screen listens to the scanners. */
export const ScanPrompt = ({ heading, title, ...ways }: ScanPromptProps) => (
  <>
    <IllustratedHeader title={heading} />
    <ScanStepParts.Body>
      <ScanWays {...ways} />
    </ScanStepParts.Body>
    <ScreenTitle>{title}</ScreenTitle>
  </>
)
