import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import type { ScreenProps } from '@/navigation/routes'
import { Statement } from '@/Screens/Custody/FormParts'
import { custodyMessages } from '@/Screens/Custody/messages'
import { type Confirmation, SignatureForm } from '@/Screens/Custody/SignatureForm'
import { useLeaveQuestion } from '@/Screens/Custody/useLeaveQuestion'
import { messages } from './messages'

/** The wording that is signed is the same in every language. */
const STATEMENT = 'I confirm this is my property ?'

/** The owner signs for an item; the screen that asked gets comment and signature. */
export function ConfirmSignatureScreen({
  navigation,
  route,
}: ScreenProps<{ onSubmit: (confirmation: Confirmation) => void }>) {
  useLeaveQuestion(navigation.goBack, custodyMessages.areYouSureBack)

  function submit(confirmation: Confirmation) {
    route.params?.onSubmit?.(confirmation)
    navigation.goBack()
  }

  return (
    <ScanStepParts.Container>
      <SignatureForm labels={messages} onSubmit={submit}>
        <Statement>{STATEMENT}</Statement>
      </SignatureForm>
    </ScanStepParts.Container>
  )
}
