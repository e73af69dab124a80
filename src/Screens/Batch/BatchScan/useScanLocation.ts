import { useCallback, useEffect, useRef, useState } from 'react'
import { getLocationByName } from '@/api/inventory'
import { DEFAULT_LOCATION_NAME, type Location } from '@/constants'
import { globalIntl } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { useEvent } from '@/utils/useEvent'
import type { BatchScanParams } from './BatchScan'
import { type BatchProcess, toLocationStep } from './batchProcess'
import { messages } from './messages'
import type { ScanList } from './useScanList'

/** The place that the scans are booked at; the id is missing until somebody needs it. */
export interface ScanLocation {
  name: string
  id: string
}

interface Options {
  params: Partial<BatchScanParams>
  process: BatchProcess
  isActive: boolean
  getList: ScanList['getList']
}

export function useScanLocation({ params, process, isActive, getList }: Options) {
  const { locationName = '', locationId = '' } = params
  const [location, setLocation] = useState<ScanLocation>({ name: locationName, id: locationId })
  // A location step hands its choice over in the route. It must count before anything else looks at the location.
  const [handedOver, setHandedOver] = useState(location)
  if (handedOver.name !== locationName || handedOver.id !== locationId) {
    setHandedOver({ name: locationName, id: locationId })
    setLocation({ name: locationName, id: locationId })
  }

  const defaultLocation = useRef<Promise<Partial<Location> | null | undefined>>(undefined)

  /** The id of the location for goods that have none; undefined when it could not be found. */
  const getDefaultLocationId = useCallback(async () => {
    defaultLocation.current ??= getLocationByName(DEFAULT_LOCATION_NAME).catch(() => undefined)
    const found = await defaultLocation.current
    if (!found) defaultLocation.current = undefined // the next one asks again
    return found?._id
  }, [])

  useEffect(() => {
    if (isActive && !process.captureLocation) void getDefaultLocationId()
  }, [isActive, process.captureLocation, getDefaultLocationId])

  const promptForLocation = useEvent(() => {
    if (process.isOfflineGoodsIn) {
      navigateTo('LocationCapture', {
        processTitle: process.title,
        shouldVerifyLocationOnServer: true,
        onEnter: ({ name, _id = '' }) => setLocation({ name, id: _id }),
      })
      return
    }
    navigateTo('Location', {
      ...toLocationStep(process, getList),
      headerTitle: process.isMove ? globalIntl.formatMessage(messages.fromLocation) : undefined,
    })
  })

  return { location, promptForLocation, getDefaultLocationId }
}
