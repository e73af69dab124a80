/*
 * Waits for a location, then shows the count for it and connects its two ways out to
 * `useReadings`: posting, whose result the list waits for, or keeping, after which the screen
 * closes. Nothing is drawn before the location is known.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { navigateTo } from '@/navigation/navigate'
import type { CapturedLocation } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { toStockCheckItems } from '@/Screens/StockCheck/CountList/countList'
import type { SubmitCount } from '@/Screens/StockCheck/CountList/useCountList'
import { messages } from '@/Screens/StockCheck/messages'
import { useReadings } from '@/services/readings/useReadings'
import { BatchScanComponent } from './BatchScanComponent'

/** Counts one location of a stock check by barcode. It asks for the location until it has one. */
export function StockCheckBatchScan({ navigation, route }: ScreenProps<{ stockCheckId: string }>) {
  const { stockCheckId = '' } = route.params ?? {}
  const processTitle = useIntl().formatMessage(messages.scanTitle)
  const [location, setLocation] = useState<CapturedLocation>()
  const { postReadings, keepReadings } = useReadings(stockCheckId, location)

  // Turns false while the capture screen is in front. Coming back without a location makes it true
  // again, so the effect asks anew.
  const isAsking = useIsFocused() && !location
  useEffect(() => {
    if (isAsking) navigateTo('LocationCapture', { processTitle, onEnter: setLocation })
  }, [isAsking, processTitle])
  if (!location) return null

  // Does nothing when another screen is in front, so a late call does not navigate.
  const leave = () => navigation.isFocused() && navigation.goBack()

  const handleStockCheckSubmit: SubmitCount = (entries) => postReadings(toStockCheckItems(entries))

  const offlineProductStorage: SubmitCount = (entries) => {
    // Not waited for: the list was emptied before this call, and the screen closes at once.
    void keepReadings(toStockCheckItems(entries))
    leave()
  }

  return (
    <BatchScanComponent
      locationName={location.name}
      onSubmit={handleStockCheckSubmit}
      onStore={offlineProductStorage}
      onClose={leave}
    />
  )
}
