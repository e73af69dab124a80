import { useMemo, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { isBetweenSessions } from '@/api/session'
import type { AlertModalProps } from '@/Components/AlertModal/AlertModal'
import { showAlert, toParagraphs } from '@/dialogs'
import { useIsMounted } from '@/utils/useIsMounted'
import { type Attention, addAttention, NO_ATTENTION, toAlertSections } from './attention'
import { messages } from './messages'
import type { Step } from './useStep'

interface Slot {
  attention: Attention
  /** lies over the problems while it is set */
  success?: { message: string; onClose: () => void }
}

/** The one alert of the screen: the problems collected so far, or the news that the step is done. */
export function useAlerts({ flowSettings, place }: Step) {
  const { formatMessage } = useIntl()
  const isMounted = useIsMounted()
  const [{ attention, success }, setSlot] = useState<Slot>({ attention: NO_ATTENTION })

  const report = (problems: Partial<Attention>) =>
    setSlot((slot) => {
      const next = addAttention(slot.attention, problems)
      return next === slot.attention ? slot : { attention: next }
    })

  /** A send may outlast the screen, and its failure must still be heard of. */
  const tellOutside = (message: string) =>
    showAlert({ title: formatMessage(messages.attention), message: toParagraphs(place, message) })

  function tell(message: string) {
    if (isMounted()) report({ messages: [message] })
    else if (!isBetweenSessions()) tellOutside(message) // what a session's end cuts off is told then
  }

  const content = useMemo(() => {
    if (success) return { title: formatMessage(messages.successTitle), message: success.message }
    const sections = toAlertSections(attention, formatMessage)
    return sections.length ? { title: formatMessage(messages.attention), sections } : null
  }, [attention, success, formatMessage])

  const seconds = Number(flowSettings.autocompleteAlertSeconds)
  const modal: AlertModalProps = {
    alertModal: content,
    autocompleteAlertSeconds: success && seconds > 0 ? seconds : undefined,
    onRequestClose: () => {
      setSlot({ attention: NO_ATTENTION })
      success?.onClose()
    },
  }

  return {
    modal,
    report,
    tell,
    tellOutside,
    tellFailure: (error: unknown, fallback: MessageDescriptor = messages.somethingWentWrong) =>
      tell(getFailureText(error, fallback)),
    showSuccess: (message: MessageDescriptor, onClose: () => void) =>
      setSlot((slot) => ({ ...slot, success: { message: formatMessage(message), onClose } })),
  }
}

export type Alerts = ReturnType<typeof useAlerts>
