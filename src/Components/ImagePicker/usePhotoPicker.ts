/*
 * Runs one pick at a time: it asks for the camera permission where needed, opens the source with a
 * size limit and passes the photo on. Refusals and errors end in a toast.
 */
import { useRef } from 'react'
import { useIntl } from 'react-intl'
import type { PhotoFile } from '@/constants'
import { commonMessages } from '@/i18n'
import { request } from '@/platform/permissions'
import { choosePhoto, takePhoto } from '@/platform/photoPicker'
import { toast } from '@/platform/toast'
import { useAppSelector } from '@/store'
import { messages } from './messages'

const MAX_SIDES: Record<string, number> = { s: 640, l: 2048 }

/** Opens the camera or the gallery for one photo, no larger than the tenant wants its pictures. */
export function usePhotoPicker(imageCaptured: (photo: PhotoFile) => void) {
  const { formatMessage } = useIntl()
  const imageSize = useAppSelector((state) => state.application.data?.defaultImageSize)
  // A tenant size of "s" gives 640 and "l" gives 2048; a missing or unlisted size gives 1024.
  const maxSide = MAX_SIDES[imageSize ?? ''] ?? 1024
  // A ref, not state, because a second tap can come before the next render and must already see
  // the lock.
  const isPicking = useRef(false)

  const pick = async (open: typeof takePhoto) => {
    if (isPicking.current) return
    isPicking.current = true
    try {
      // Only the camera asks for permission; the gallery skips the request because the comparison
      // fails first.
      if (open === takePhoto && (await askForCamera()) !== 'granted') {
        toast.error(formatMessage(messages.permissionRequired))
        return
      }
      const photo = await open({ maxSide })
      // A pick that yields no photo ends silently. The callback is not awaited, so the lock opens
      // while the caller may still be uploading.
      if (photo) imageCaptured(photo)
    } catch (error) {
      console.warn('[photoPicker]', error)
      toast.error(formatMessage(commonMessages.somethingWentWrong)) // the sheet stays open for another try
    } finally {
      isPicking.current = false
    }
  }
  // A request that rejects counts as "denied", so the user gets the permission message instead of
  // the general error.
  const askForCamera = () =>
    request('camera', {
      title: formatMessage(messages.cameraPermissionTitle),
      message: formatMessage(messages.cameraPermissionMessage),
      buttonNeutral: formatMessage(messages.askMeLater),
      buttonNegative: formatMessage(messages.cancel),
      buttonPositive: formatMessage(messages.ok),
    }).catch(() => 'denied')

  return { handleLaunchCamera: () => pick(takePhoto), handleLaunchImageLibrary: () => pick(choosePhoto) }
}
