/*
 * Draws the step in which a bag is scanned and shown to its owner before signing.
 * `useConfirmProperty` holds the code, the photo that was looked up and the busy state; the screen
 * turns them into the props of `CodeStep`, which offers the ways to scan until there is a code and
 * then shows the children with the arrow to the signature.
 */
import { useIntl } from 'react-intl'
import { CodeBox } from '@/Components/ScanPrompt/CodeBox'
import { ProcessName } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { CodeStep } from '@/Screens/Custody/CodeStep'
import { custodyMessages } from '@/Screens/Custody/messages'
import { PropertyImage } from '@/Screens/Custody/PropertyImage'
import { useLeaveQuestion } from '@/Screens/Custody/useLeaveQuestion'
import { useNoKeyboard } from '@/scanning/useNoKeyboard'
import { messages } from './messages'
import { useConfirmProperty } from './useConfirmProperty'

interface ConfirmPropertyParams {
  name: string
  title: string
  scannedBarcode: string
}

/** The item that its owner is to confirm, with its latest picture. */
export function ConfirmPropertyScreen({ navigation, route }: ScreenProps<ConfirmPropertyParams>) {
  const { formatMessage } = useIntl()
  // The fallback applies when `params` or `name` is missing; `title` may stay undefined and is
  // only handed on to the camera and the manual entry.
  const { name = ProcessName.ConfirmProperty, title } = route.params ?? {}
  const { code, photo, clear, askForSignature, isBusy, invalidCodePopup } = useConfirmProperty(name)
  useLeaveQuestion(navigation.goBack)
  useNoKeyboard()

  return (
    <CodeStep
      title={formatMessage(code ? custodyMessages.confirmBag : custodyMessages.scanBag)}
      codeParams={{ name, title, returnScreen: 'ConfirmPropertyScreen' }}
      hasCode={!!code}
      isTall={!!photo}
      onNext={askForSignature}
      isBusy={isBusy}
      invalidCodePopup={invalidCodePopup}
    >
      <CodeBox label={formatMessage(custodyMessages.bag)} code={code} onClear={clear} />
      {!!photo && <PropertyImage label={formatMessage(messages.propertyImage)} path={photo} />}
    </CodeStep>
  )
}
