/*
 * Drives the confirmation of property from a scanned code to a comment in the item's history. A
 * code set by `useCustodyScan` starts `findProperty` through `useLookup`; its answer gives the
 * photo on screen and the item id that `askForSignature` passes to `submit`. The signature screen
 * calls back with the comment, and `whileSending` marks the sending as busy.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { addComment, fetchLatestPhoto } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { guardBooking, showConfirmation } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { tellLookupFailure, tellPropertyNotFound, tellRecordFailure } from '@/Screens/Custody/lookups'
import { custodyMessages } from '@/Screens/Custody/messages'
import { useCustodyScan } from '@/Screens/Custody/useCustodyScan'
import { useLookup } from '@/Screens/Custody/useLookup'
import { lookUpItem } from '@/scanning/findItem'
import { useBusy } from '@/utils/useBusy'
import { useIsMounted } from '@/utils/useIsMounted'
import { messages } from './messages'

/**
 * The requests run in turn because the photo is fetched by the item's `_id`; an item without a
 * photo still counts as found, with `photo` undefined.
 */
async function findProperty(code: string) {
  const item = await lookUpItem(code)
  const image = await fetchLatestPhoto(item._id, 'image')
  return { itemId: item._id, photo: image?.photo }
}

/** Takes an item's code, has its owner sign for it, and records the comment in its history. */
export function useConfirmProperty(processName: string) {
  const { formatMessage } = useIntl()
  const isMounted = useIsMounted()
  const [code, setCode] = useState('')
  const [isSubmitted, setIsSubmitted] = useState(false)
  const [isSending, whileSending] = useBusy()
  const { answer: property, error, isLoading } = useLookup(code, findProperty, tellLookupFailure)
  // "Scan another one" empties the screen, so the next item waits for that answer.
  const { invalidCodePopup } = useCustodyScan(processName, setCode, { isHeld: isSending || isSubmitted })

  function clear() {
    setCode('')
    setIsSubmitted(false)
  }

  async function submit(itemId: string, comment: string) {
    try {
      // An empty comment sends no request and goes straight on to the success question.
      if (comment) throwUnsuccessful(await guardBooking(addComment(itemId, comment)))
      // The screen may be gone when the reply arrives; then nobody is asked about another scan.
      if (!isMounted()) return
      setIsSubmitted(true)
      showConfirmation({
        title: formatMessage(custodyMessages.attention),
        message: formatMessage(messages.successfullySubmitted),
        onSuccessPress: clear,
        onFailPress: () => navigateTo('Home'),
      })
    } catch (failure) {
      tellRecordFailure(failure)
    }
  }

  // Without an answer, be it still loading, failed or never started, the lookup's `error` is told
  // and no signature is asked for.
  function askForSignature() {
    if (!property) return tellPropertyNotFound(error)
    navigateTo('ConfirmSignatureScreen', {
      onSubmit: ({ comment }) => void whileSending(() => submit(property.itemId, comment)),
    })
  }

  return { code, photo: property?.photo, clear, askForSignature, isBusy: isLoading || isSending, invalidCodePopup }
}
