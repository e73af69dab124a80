/*
 * Holds the state and actions of a proof of delivery: customer, signature, acknowledgement, loaded
 * order and saving. The order is loaded on mount; `fulfill` later gathers the proof, stops at the
 * first gap, and then either hands it to the caller for queueing or submits it. A failure is
 * reported and leads back to the pad, with the typed customer and the drawing kept.
 */
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { type PodPayload, submitPod } from '@/api/flows'
import { throwUnsuccessful } from '@/api/throwRefusal'
import type { FlowOrder } from '@/constants'
import { showAlert } from '@/dialogs'
import type { ScreenNavigation } from '@/navigation/routes'
import { useAppSelector } from '@/store'
import { takeAnswer } from '@/utils/takeAnswer'
import { useEvent } from '@/utils/useEvent'
import { loadOrder } from '../loadOrder'
import { messages } from './messages'
import { findMissing, getInitialCustomer, type PodParams } from './proof'
import { useSignature } from './useSignature'

type Text = keyof typeof messages

export function useProof(navigation: ScreenNavigation, params: PodParams) {
  const { order, step, podData, onComplete, queueAsBackground } = params
  const { formatMessage } = useIntl()
  const isOfflineProcessing = useAppSelector((state) => state.userSettings.appSettings.enableOfflineProcessing)
  const isReadOnly = !!podData?.userId
  const ackText = isReadOnly ? undefined : step.settings?.podSettings?.ackText
  // A new proof passes no key, so no stored image is requested.
  const signature = useSignature(isReadOnly ? podData?.image : undefined)
  const [customer, setCustomer] = useState(() => getInitialCustomer(params))
  const [isAcknowledged, setIsAcknowledged] = useState(false)
  const [isSaving, setIsSaving] = useState(false)
  // Undefined while loading and `{}` after a failure, so the busy state ends either way.
  const [loaded, setLoaded] = useState<{ details?: FlowOrder }>()

  // The load effect depends on `tell`, so its identity must stay stable or the order would be
  // loaded again on every render.
  const tell = useEvent((title: Text, message: Text, onSuccessPress?: () => void) =>
    showAlert({ title: formatMessage(messages[title]), message: formatMessage(messages[message]), onSuccessPress }),
  )

  useEffect(() => {
    return takeAnswer(
      loadOrder(order.flowId, order._id),
      (details) => setLoaded({ details }),
      () => {
        setLoaded({})
        tell('attention', 'failedToLoadOrder')
      },
    )
  }, [order.flowId, order._id, tell])

  async function send(proof: PodPayload) {
    throwUnsuccessful(await submitPod(order.flowId, order._id, step.key, proof, isOfflineProcessing))
    tell('success', 'podSubmittedSuccessfully', () => {
      onComplete?.(proof)
      // `onComplete` may already have navigated, and going back again would then leave the wrong
      // screen.
      if (navigation.isFocused()) navigation.goBack()
    })
  }

  async function fulfill() {
    const { customerEmail, customerName, receivedBy } = customer
    const proof = { customerEmail, customerName, signatureBase64: signature.uri, receivedBy }
    // Without a text there is no box to tick, so the proof counts as acknowledged.
    const missing = findMissing(proof, isAcknowledged || !ackText)
    // The gap names both texts: 'signatureMissing' is the title and 'signatureMissingMessage' the
    // body, so each result of `findMissing` needs both keys.
    if (missing) return tell(missing, `${missing}Message`)
    setIsSaving(true)
    try {
      await (queueAsBackground ? onComplete?.(proof) : send(proof))
    } catch {
      tell('errorSubmittingPod', 'errorSubmittingPodMessage')
      signature.reopen()
    } finally {
      setIsSaving(false)
    }
  }

  return {
    details: loaded?.details,
    // Scans that will be queued with the proof are known only to the caller, and are signed for too.
    lines: (loaded?.details && (queueAsBackground ? order : loaded.details).orderItems) ?? [],
    isLoading: !loaded,
    isReadOnly,
    isSaving,
    customer,
    setCustomer,
    signature,
    ackText,
    isAcknowledged,
    toggleAcknowledged: () => setIsAcknowledged(!isAcknowledged),
    fulfill,
  }
}
