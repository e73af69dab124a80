import { useState } from 'react'
import { useIntl } from 'react-intl'
import { NotFoundError } from '@/api/errors'
import { addComment, addHistoryPhoto, updateParentLink } from '@/api/items'
import { throwRefusal, throwUnsuccessful } from '@/api/throwRefusal'
import { type PhotoFile, ProcessName } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { explainNotFound, tellRecordFailure } from '@/Screens/Custody/lookups'
import { custodyMessages } from '@/Screens/Custody/messages'
import { useCustodyScan } from '@/Screens/Custody/useCustodyScan'
import { useLookup } from '@/Screens/Custody/useLookup'
import { lookUpItem } from '@/scanning/findItem'
import { useBackLock } from '@/scanning/useBackButtonHandler'
import { useBusy } from '@/utils/useBusy'
import { useIsMounted } from '@/utils/useIsMounted'
import { messages } from './messages'

async function findLink(bagCode: string, wristbandCode: string) {
  const bag = await lookUpItem(bagCode)
  const parent = await lookUpItem(wristbandCode)
  // The bag, read a second time, would become its own parent and belong to nobody.
  if (parent._id === bag._id) throw new NotFoundError()
  return { bagId: bag._id, parentTag: parent.tag }
}

/** Collects the new wristband and the evidence, and records the change. The signature is required but sent nowhere. */
export function useChangeBagOwner(bagBarcode: string) {
  const { formatMessage } = useIntl()
  const isMounted = useIsMounted()
  const [wristbandCode, setWristbandCode] = useState('')
  const [comment, setComment] = useState('')
  const [photos, setPhotos] = useState<PhotoFile[]>([])
  const [signatureUri, setSignatureUri] = useState<string>()
  const [dialog, setDialog] = useState<'photo' | 'signature'>()
  const [isChanged, setIsChanged] = useState(false)
  const [isSending, whileSending] = useBusy()

  const tellNotFound = (error: unknown) =>
    showAlert({
      title: formatMessage(custodyMessages.attention),
      message: explainNotFound(messages.itemNotFound, error),
    })
  const lookup = useLookup(wristbandCode, (code) => findLink(bagBarcode, code), tellNotFound)
  // The wristband never changes out of sight, and the one behind the outcome is the one that was sent.
  const { invalidCodePopup } = useCustodyScan(ProcessName.ChangeBagOwner, setWristbandCode, {
    isHeld: !!dialog || isSending || isChanged,
  })
  // Going back would stop nothing: it would show the bag with its old owner, and lose the evidence if the change fails.
  useBackLock(isSending)

  /** The link goes last: no bag changes hands without its comment and photos on record. */
  async function record(bagId: string, parentTag: string) {
    throwUnsuccessful(await addComment(bagId, comment.trim()))
    const uploads = await Promise.all(photos.map((photo) => addHistoryPhoto(bagId, photo, false)))
    uploads.forEach(throwUnsuccessful)
    const reply = await updateParentLink(bagId, parentTag)
    throwRefusal(reply)
    setIsChanged(true)
    showAlert({
      title: formatMessage(messages.success),
      message: reply?.message,
      onSuccessPress: () => isMounted() && navigateTo('Home'),
    })
  }

  function send() {
    const link = lookup.answer
    if (!link) return tellNotFound(lookup.error)
    if (!comment.trim() || !photos.length || !signatureUri)
      return showAlert({
        title: formatMessage(messages.unableToUpdateProperty),
        message: formatMessage(messages.pleaseFillAllFields),
      })
    whileSending(() => record(link.bagId, link.parentTag)).catch(tellRecordFailure)
  }

  function addPhoto(photo: PhotoFile) {
    setDialog(undefined)
    setPhotos((taken) => [...taken, photo])
  }

  return {
    wristbandCode,
    clearWristband: () => setWristbandCode(''),
    comment,
    setComment,
    photos,
    addPhoto,
    signatureUri,
    setSignatureUri,
    dialog,
    setDialog,
    send,
    isBusy: lookup.isLoading || isSending,
    invalidCodePopup,
  }
}
