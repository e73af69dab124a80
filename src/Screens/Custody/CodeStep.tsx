import type { ReactNode } from 'react'
import { AlertPopup, type AlertPopupProps } from '@/Components/AlertPopup/AlertPopup'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ArrowBar } from '@/Components/ScanPrompt/ArrowBar'
import { ScanWays } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { navigateTo } from '@/navigation/navigate'
import type { CodeScreenParams } from '@/navigation/routeParams'
import { FormBody } from './FormParts'

interface CodeStepProps {
  title: string
  /** for the camera and the manual entry */
  codeParams: CodeScreenParams
  hasCode: boolean
  /** the children need the header picture's room, and scroll */
  isTall?: boolean
  onNext: () => void
  isBusy: boolean
  invalidCodePopup: AlertPopupProps
  children: ReactNode
}

/** A screen that asks for one code; once it has that, it shows its children and the arrow that goes on. */
export function CodeStep({
  title,
  codeParams,
  hasCode,
  isTall,
  onNext,
  isBusy,
  invalidCodePopup,
  children,
}: CodeStepProps) {
  const isScrolling = hasCode && isTall
  const Body = isScrolling ? FormBody : ScanStepParts.Body
  return (
    <ScanStepParts.Container>
      <IllustratedHeader title={title} hideImage={isScrolling} />
      <Body>
        {hasCode ? (
          children
        ) : (
          <ScanWays
            onManual={() => navigateTo('ManualScan', codeParams)}
            onCamera={() => navigateTo('CameraScan', codeParams)}
          />
        )}
      </Body>
      {hasCode && <ArrowBar onPress={onNext} disabled={isBusy} />}
      {isBusy && <BusyLayer />}
      <AlertPopup {...invalidCodePopup} />
    </ScanStepParts.Container>
  )
}
