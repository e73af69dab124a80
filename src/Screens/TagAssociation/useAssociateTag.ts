/*
 * Runs the linking of a tag to an item. A code from the scanner, the camera or manual entry goes
 * through takeCode, which looks the item up; a read event then goes through handleReads, which
 * sends the TID if all reads agree. Refs hold what must be true at once between renders, and state
 * holds what is drawn. Each late answer is checked against the current lookup or item before it
 * changes either.
 */
import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { type AssociationItem, associateTidToItem, getVestikoItem } from '@/api/items'
import { throwRefusal } from '@/api/throwRefusal'
import { useConfirm } from '@/Components/useConfirm'
import type { RfidRead } from '@/constants'
import { showAlert } from '@/dialogs'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { toast } from '@/platform/toast'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import { useAssociationReader } from './useAssociationReader'

export type ItemData = NonNullable<AssociationItem['data']>

/** The TID that every read of an event carries, if there is one. */
const getAgreedTid = ([first, ...others]: RfidRead[]) =>
  others.every(({ tid }) => tid === first?.tid) ? first?.tid : undefined

/** First an item by its barcode or IMEI, then the one tag that is to be its own. */
export function useAssociateTag(navigation: ScreenProps['navigation']) {
  const { formatMessage } = useIntl()
  const confirm = useConfirm()
  const [item, setItem] = useState<ItemData>()
  const [scannedTags, setScannedTags] = useState<RfidRead[]>([])
  const [isLookingUp, setIsLookingUp] = useState(false)
  const [isAssociating, setIsAssociating] = useState(false)
  // Codes, reads and answers can come between two draws. A code is open until it has brought its item or the user has
  // read why not: until then, a read is not meant for the item on the screen.
  const lookup = useRef<{ code: string; isOpen: boolean }>(undefined)
  const isAssociationRunning = useRef(false)
  const reader = useAssociationReader(handleReads)
  const { handleClearTags } = reader

  // Forgetting the lookup on unmount makes a late answer fail the check in takeCode, so it neither
  // sets an item nor opens an alert.
  useEffect(() => {
    void handleClearTags()
    return () => {
      lookup.current = undefined
    }
  }, [handleClearTags])

  const showError = (error: unknown, onOk: () => void) =>
    showAlert({
      title: formatMessage(commonMessages.error),
      message: getFailureText(error, messages.somethingWentWrong),
      onSuccessPress: onOk,
    })

  function rescan() {
    setScannedTags([])
    void handleClearTags()
  }

  const takeCode = useEvent(async (code: string) => {
    // Scanning 111 twice sends one request. The code is taken again once its lookup has been
    // forgotten, after an association, a discard or a confirmed error.
    if (code === lookup.current?.code) return
    const mine = { code, isOpen: true }
    lookup.current = mine
    setIsLookingUp(true)
    try {
      const answer = await getVestikoItem(code)
      // Compares the object, not the code. If 333 is scanned while 222 is pending, the answer for
      // 222 stops here and leaves the busy state for 333 to end.
      if (lookup.current !== mine) return
      throwRefusal(answer)
      if (!answer?.success || !answer.data) throw new Error(answer?.message)
      mine.isOpen = false
      setItem(answer.data)
      rescan()
    } catch (error) {
      if (lookup.current !== mine) return
      // The lookup stays open until the user confirms, and is then forgotten so that the same code
      // can be tried again, unless a newer one has taken its place.
      showError(error, () => {
        if (lookup.current === mine) lookup.current = undefined
        void handleClearTags()
      })
    }
    setIsLookingUp(false)
  })
  useBarcodeScanner(takeCode)

  function handleReads(reads: RfidRead[]): void {
    if (!item || lookup.current?.isOpen || isAssociationRunning.current) return
    setScannedTags(reads)
    const tid = getAgreedTid(reads)
    // Reads of A and B give no TID: they stay listed until a rescan or another event.
    if (tid) onTidConfirmed(tid, item)
  }

  function onTidConfirmed(tid: string, tagged: ItemData) {
    void associateTid(tid, tagged)
    void reader.returnToBarcodes()
  }

  async function associateTid(tid: string, tagged: ItemData) {
    // Taken before the first await, so that it is the lookup the tag was read for.
    const itsLookup = lookup.current
    isAssociationRunning.current = true
    setIsAssociating(true)
    try {
      const answer = await associateTidToItem(tid, { imei: tagged.imei, gtin: tagged.gtin })
      throwRefusal(answer)
      if (!answer?.success) throw new Error(answer?.message)
      toast.success(answer.message || formatMessage(messages.associated))
      // The next item may have been scanned meanwhile; that one stays.
      if (lookup.current === itsLookup) lookup.current = undefined
      // Compares with the item that was sent, so one scanned meanwhile is kept. After a failure
      // this is not reached, and the tag can be read again for the same item.
      setItem((shown) => (shown === tagged ? undefined : shown))
      setScannedTags([])
    } catch (error) {
      showError(error, handleClearTags)
    }
    isAssociationRunning.current = false
    setIsAssociating(false)
    void handleClearTags()
  }

  // A pending answer will now be dropped before it can end the busy state, so that is done here.
  function discard() {
    lookup.current = undefined
    setIsLookingUp(false)
    setItem(undefined)
  }

  // With an item on the screen, back asks first and then returns to the first step instead of
  // leaving.
  function goBack() {
    if (!item) return navigation.goBack()
    confirm({
      title: formatMessage(messages.exitTitle),
      message: formatMessage(messages.exitMessage),
      icon: 'package-open',
      confirmLabel: formatMessage(messages.exitConfirm),
      cancelLabel: formatMessage(messages.cancel),
      onConfirm: discard,
    })
  }
  useBackButtonHandler({ isHandleManually: true, onAction: goBack })

  return {
    item,
    scannedTags,
    reader,
    isBusy: isLookingUp || isAssociating,
    rescan,
    goBack,
    openCamera: (): void => navigateTo('CameraScan', { customOnScanHandler: takeCode }),
    enterManually: (): void => navigateTo('ManualScan', { customOnSubmitHandler: takeCode }),
  }
}
