/*
 * Shows an item's latest photo above a form in which its owner signs or comments, and hands the
 * result to the callback from the route. Nothing is sent from here. Both ways out, submitting and
 * going back, close the screen and tell the caller through a callback of its own.
 */
import { useIntl } from 'react-intl'
import { fetchLatestPhoto } from '@/api/items'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import type { ScreenProps } from '@/navigation/routes'
import { tellLookupFailure } from '@/Screens/Custody/lookups'
import { custodyMessages } from '@/Screens/Custody/messages'
import { PropertyImage } from '@/Screens/Custody/PropertyImage'
import { type Confirmation, SignatureForm } from '@/Screens/Custody/SignatureForm'
import { useLeaveQuestion } from '@/Screens/Custody/useLeaveQuestion'
import { useLookup } from '@/Screens/Custody/useLookup'
import { messages } from './messages'

interface ReturnImpoundParams {
  itemId: string
  /** the comment comes trimmed; what was not given is left out */
  onSubmit: (result: Partial<Confirmation>) => void
  onBackPress: () => void
}

/** The owner confirms that property was returned. The order's details, which asked, do the recording. */
export function OrdersReturnImpoundScreen({ navigation, route }: ScreenProps<ReturnImpoundParams>) {
  const { formatMessage } = useIntl()
  // The callbacks travel in the route's params, which may be absent, hence the optional calls
  // further down.
  const { itemId = '', onSubmit, onBackPress } = route.params ?? {}
  const { answer, isLoading } = useLookup(itemId, (id) => fetchLatestPhoto(id, 'photo'), tellLookupFailure)
  // The question comes first; only a yes closes the screen and then tells the caller.
  useLeaveQuestion(() => {
    navigation.goBack()
    onBackPress?.()
  }, custodyMessages.areYouSureBack)

  function submit({ signature, comment: typed }: Confirmation) {
    const comment = typed.trim()
    // Spreading an empty string or undefined adds no key, so the caller can test for presence. A
    // typed " ok " without a signature arrives as { comment: 'ok' }, and a comment of blanks is
    // left out.
    onSubmit?.({ ...(signature?.base64 && { signature }), ...(comment && { comment }) })
    navigation.goBack()
  }

  return (
    <ScanStepParts.Container>
      <SignatureForm
        labels={messages}
        isCommentEnough
        statement={formatMessage(messages.confirmPropertyReturned)}
        onSubmit={submit}
      >
        {!!answer?.photo && <PropertyImage label={formatMessage(messages.propertyImage)} path={answer.photo} />}
      </SignatureForm>
      {isLoading && <BusyLayer />}
    </ScanStepParts.Container>
  )
}
