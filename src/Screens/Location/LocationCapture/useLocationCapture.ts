/*
 * Checks a scanned code, finds its location and, for an order line, the stock there, then either
 * hands the location back or keeps it for the user to confirm. Each scan runs through handleScan
 * and may overlap an earlier one, so results are used only while their scan is the newest and the
 * screen is in front. Both ways out, at once or after a press, end in finish.
 */
import { useState } from 'react'
import { getFailureText } from '@/api/getFailureText'
import { getInventoryItem } from '@/api/inventory'
import { getItemVariantsAtLocation } from '@/api/items'
import type { Location, Variant } from '@/constants'
import { showAlert } from '@/dialogs'
import { globalIntl, storeMessages } from '@/i18n'
import type { CapturedLocation } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { isBarcodeValid } from '@/scanning/codes/isBarcodeValid'
import { isItemScan } from '@/scanning/codes/isItemScan'
import { noteLocation } from '@/scanning/locationLabel'
import { resolveLocation } from '@/scanning/resolveLocation'
import { useAppSelector } from '@/store'
import { useNewest } from '@/utils/useNewest'
import type { LocationCaptureParams } from './LocationCapture'
import { getStockQuestion, type StockQuestion } from './stockQuestion'

/** Turns one scanned code into the location that the opener waits for. */
export function useLocationCapture(navigation: ScreenProps['navigation'], params: Partial<LocationCaptureParams>) {
  const { onEnter, shouldVerifyLocationOnServer = true, itemScannedInfo, skipEnterConfirmation } = params
  const isOnline = useAppSelector((state) => state.application.connectivity)
  const scanSettings = useAppSelector((state) => state.application.data?.scanSettings)
  const [location, setLocation] = useState<CapturedLocation>()
  const [question, setQuestion] = useState<StockQuestion>()
  const [isBusy, setIsBusy] = useState(false)
  const [isRefused, setIsRefused] = useState(false)
  const begin = useNewest()
  // A line without listed locations is treated as no line here: no stock is fetched and no
  // question asked. Its tag is still refused as a location.
  const orderLine = itemScannedInfo?.orderItem.locations?.length ? itemScannedInfo : undefined

  function finish(chosen: CapturedLocation, variant?: Variant) {
    if (!navigation.isFocused()) return // pressed twice
    noteLocation(chosen.name)
    // The opener gets the location before this screen closes.
    onEnter?.(chosen, variant)
    navigation.goBack()
  }

  /** Offline a location has its name only; the opener finds its id later. */
  const handleValidationOfLocationTag = async (code: string): Promise<CapturedLocation> =>
    isOnline ? resolveLocation(code) : { name: code }

  /** The variants of the order line's item at the location; undefined when that could not be told. */
  async function getStock(locationId?: string) {
    // Offline there is no id, so the stock stays unknown and the user gets the plain confirmation.
    if (!orderLine || !locationId) return undefined
    try {
      const { _id } = await getInventoryItem(orderLine.orderItem.tag ?? '')
      return (await getItemVariantsAtLocation(_id, locationId)).data
    } catch (error) {
      console.log('[LocationCapture]', error)
      return undefined
    }
  }

  async function handleScan(code: string) {
    // Called before the code is checked, so a refused scan also cancels the one before it.
    const isNewest = begin()
    // A newer scan counts in its place, and none once the user has left.
    const isLate = () => !isNewest() || !navigation.isFocused()
    const itemTags = [itemScannedInfo?.orderItem.tag]
    if (params.getItemTags) {
      setIsBusy(true)
      itemTags.push(...(await params.getItemTags().catch(() => []))) // the opener tells why it has none
      if (isLate()) return
    }
    // A code can fit the location pattern and still be an item's tag, so both checks are needed.
    const isValid = isBarcodeValid(code, true, scanSettings) && !isItemScan(code, (tag) => itemTags.includes(tag))
    setIsRefused(!isValid)
    // For a refused code this also takes away the busy layer set while the item tags were loading.
    setIsBusy(isValid)
    if (!isValid) return
    try {
      const isVerified = shouldVerifyLocationOnServer || orderLine
      // Without verification the code itself serves as id, address and name.
      const found = isVerified ? await handleValidationOfLocationTag(code) : { _id: code, address: code, name: code }
      const stock = await getStock(found._id)
      if (isLate()) return
      // An empty list counts as known stock and leads to the "not present" question; undefined,
      // after a failed request, leads to none.
      const next = orderLine && stock && getStockQuestion(orderLine, found as Location, stock)
      // Known stock without a question means that the line names this place and enough lies there,
      // so no confirmation is needed.
      if (stock && !next) finish({ _id: found._id, name: found.name })
      else if (skipEnterConfirmation) finish(found)
      else {
        setLocation(found)
        setQuestion(next)
      }
    } catch (error) {
      const title = globalIntl.formatMessage(storeMessages.attention)
      if (!isLate()) showAlert({ title, message: getFailureText(error) })
    } finally {
      // An older scan must not remove the busy layer of a newer one that is still running.
      if (isNewest()) setIsBusy(false)
    }
  }

  return {
    location,
    question,
    isBusy,
    isRefused,
    dismissRefusal: () => setIsRefused(false),
    handleScan: (code: string) => void handleScan(code),
    confirm: () => location && finish(location),
    chooseLocation: (name: string, _id: string, variant?: Variant) => finish({ _id, name }, variant),
    // The location goes too; otherwise the page to confirm it would remain in place of the prompt.
    scanAgain: () => {
      setQuestion(undefined)
      setLocation(undefined)
    },
  }
}
