import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { useConfirm } from '@/Components/useConfirm'
import type { Flow } from '@/constants'
import { showConfirmation } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import { captureLocation } from '../captureLocation/captureLocation'
import type { Count } from './count'
import { messages } from './messages'
import type { JobScans } from './useJobScans'

/** Nothing for a flow that asks the user, as one with an unknown source does. */
function getPresetLocation({ settings }: Flow, userLocation?: string) {
  const source = settings?.locationSource?.toLowerCase()
  if (source === 'flowsetting') return settings.writeOffLocation || 'LOC-WRITE-OFF'
  return source === 'userlocation' ? userLocation : undefined
}

/** Where the user counts, and the two ways to begin anew: here, or somewhere else. */
export function useJobLocation(navigation: ScreenNavigation, flow: Flow, count: Count, scans: JobScans) {
  const { formatMessage } = useIntl()
  const confirm = useConfirm()
  const preset = useAppSelector((state) => getPresetLocation(flow, state.auth.user?.defaultLocation))
  const [barcode, setBarcode] = useState('')

  const countAt = (location: string) => {
    setBarcode(location)
    count.load(location)
  }
  const resolveJobLocation = useEvent(async (location?: string) => {
    if (location) return countAt(location)
    countAt('')
    const captured = await captureLocation(navigation, formatMessage(messages.stockCheckLocation), count.isItemTag)
    if (captured) countAt(captured.name)
    // Whoever has gone on to the menu from the location screen stays there.
    else if (navigation.isFocused()) navigateTo('FlowStockCheckScreen', { flow })
  })
  useEffect(() => void resolveJobLocation(preset), [preset, resolveJobLocation])

  const askForNext = () => {
    scans.discard()
    scans.open()
    void resolveJobLocation()
  }

  return {
    barcode,
    askForNext,
    retry: () => count.retry(barcode),
    confirmClear: () =>
      confirm({
        title: formatMessage(messages.attention),
        message: formatMessage(messages.clearConfirmation),
        icon: 'trash-2',
        confirmLabel: formatMessage(messages.clear),
        cancelLabel: formatMessage(messages.cancel),
        onConfirm: () => {
          scans.discard()
          count.clear(barcode)
        },
      }),
    confirmChange: () =>
      showConfirmation({
        title: formatMessage(messages.attention),
        message: formatMessage(messages.clearStockCheckConfirmation),
        // The tags of a list that stays must not be read into it a second time.
        onSuccessPress: count.isKeptOnMove ? () => resolveJobLocation() : askForNext,
      }),
  }
}
