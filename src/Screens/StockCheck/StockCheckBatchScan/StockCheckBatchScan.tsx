import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { navigateTo } from '@/navigation/navigate'
import type { CapturedLocation } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { productCounter, toCountedItems, toStockCheckItems } from '@/Screens/StockCheck/CountList/countList'
import { postReadings } from '@/Screens/StockCheck/CountList/postReadings'
import type { SubmitCount } from '@/Screens/StockCheck/CountList/useCountList'
import { messages } from '@/Screens/StockCheck/messages'
import { useHandOver } from '@/store/handOver'
import { BatchScanComponent } from './BatchScanComponent'

/** Counts one location of a stock check by barcode. It asks for the location until it has one. */
export function StockCheckBatchScan({ navigation, route }: ScreenProps<{ stockCheckId: string }>) {
  const { stockCheckId = '' } = route.params ?? {}
  const processTitle = useIntl().formatMessage(messages.scanTitle)
  const { offlineModeSaveStockCheckData } = useHandOver()
  const [location, setLocation] = useState<CapturedLocation>()

  const isAsking = useIsFocused() && !location
  useEffect(() => {
    if (isAsking) navigateTo('LocationCapture', { processTitle, onEnter: setLocation })
  }, [isAsking, processTitle])
  if (!location) return null

  const leave = () => navigation.isFocused() && navigation.goBack()

  const handleStockCheckSubmit: SubmitCount = (entries, key) => {
    const place = location._id ? { locationId: location._id } : { locationTag: location.name }
    return postReadings(stockCheckId, { ...place, stockCheckItems: toStockCheckItems(entries) }, key)
  }

  const offlineProductStorage: SubmitCount = (entries, key) => {
    void offlineModeSaveStockCheckData({
      id: key,
      stockCheckId,
      locationTag: location.name,
      items: toCountedItems(entries),
      stockCheckItemCount: productCounter(entries),
    })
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
