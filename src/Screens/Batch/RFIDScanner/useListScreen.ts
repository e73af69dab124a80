import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { askForReader } from '@/scanning/askForReader'
import { PellumoRFID } from '@/scanning/rfidScanner'
import { selectIsOfflineMode } from '@/scanning/stockCheckProcess'
import { useBackButtonHandler, useBackLock } from '@/scanning/useBackButtonHandler'
import { useRFIDScanner } from '@/scanning/useRFIDScanner'
import { useAppSelector } from '@/store'
import type { RFIDScannerParams } from './RFIDScanner'
import { countUnits } from './rfidList'
import { useRFIDScannerButtons } from './useRFIDScannerButtons'
import { useRFIDScannerInventoryItems } from './useRFIDScannerInventoryItems'

type Params = Partial<RFIDScannerParams>

/** A location handed over by its name alone is one as well. */
const lacksLocation = ({ captureLocation, locationName, locationId }: Params) =>
  !!captureLocation && !locationName && !locationId

const askForLocation = ({ title, name, processId, captureLocation }: Params, isItemTag: (tag: string) => boolean) =>
  navigateTo('Location', {
    title,
    name,
    processId,
    returnScreen: 'RFIDScanner',
    captureLocation,
    isRFID: true,
    isLocation: true,
    gs1Fields: {},
    isItemTag,
  })

const LOCATED_PROCESSES: (string | undefined)[] = [ProcessName.GoodsIn, ProcessName.StockCheck]

/** Joins the reader, the list and its commands, and asks for what is missing: a reader, a location. */
export function useListScreen(navigation: ScreenProps['navigation'], params: Params) {
  const { title, name, captureLocation, locationName, locationId } = params
  const isOfflineMode = useAppSelector(selectIsOfflineMode) && name === ProcessName.StockCheck
  const list = useRFIDScannerInventoryItems(isOfflineMode)
  const { inventoryItems, inventoryItemsRef } = list
  const isLocationMissing = lacksLocation(params)

  const reader = useRFIDScanner({
    processName: name,
    isList: true,
    onRfidScan: (reads) => {
      commands.clearFinishedList()
      list.onRfidResult(reads)
    },
    onStart: () => commands.beginNextReading(),
  })
  const commands = useRFIDScannerButtons({
    params,
    isLocationMissing,
    isOfflineMode,
    list,
    forgetTags: reader.handleClearTags,
    goBack: navigation.goBack,
    stopReading: reader.stopReading,
    forgetProductData: () => navigation.setParams({ productData: undefined }),
  })
  useBackButtonHandler()
  const isLoading = commands.isSubmitting && name === ProcessName.GoodsIn
  // Goods in leave for Home by themselves: a question whether to lose them would stay there, and they are booked.
  useBackLock(isLoading)

  const isListed = useCallback(
    (tag: string) => inventoryItemsRef.current.some((row) => row.tag === tag && !!row._id),
    [inventoryItemsRef],
  )
  const latest = useRef(params)
  latest.current = params
  useFocusEffect(
    useCallback(() => {
      const isAsked = latest.current.scanType === 'rfid' && latest.current.name === ProcessName.StockCheck
      if (isAsked && lacksLocation(latest.current)) askForLocation(latest.current, isListed)
    }, [isListed]),
  )

  useEffect(() => {
    if (isLocationMissing) return
    const check = async () => (await PellumoRFID.isRFIDConnected()) || askForReader()
    check().catch((error) => console.log('[RFIDScanner] reader', error))
  }, [isLocationMissing])

  const onLocationClear = () => {
    navigation.setParams({ locationName: '', locationId: '' })
    if (captureLocation && LOCATED_PROCESSES.includes(name)) askForLocation(params, isListed)
  }

  /** Its tags count as new when they are read again. */
  const clearInventoryItem = (tag: string) => {
    const row = inventoryItemsRef.current.find((one) => one.tag === tag)
    for (const epc of new Set(row?.variants.map((variant) => variant.epc))) {
      if (epc) void reader.removeEpcFromSessionEpcs(epc)
    }
    list.removeRow(tag)
  }

  const handleAddNewItem = (tag: string) =>
    navigateTo('AddNewItem', {
      title,
      barcode: tag,
      returnScreen: 'RFIDScanner',
      captureLocation,
      name,
      locationName,
      locationId,
      onItemCreatedWithDetails: list.addCreatedItem,
      gs1Fields: {},
    })

  const count = countUnits(inventoryItems)
  return {
    ...list,
    ...reader,
    ...commands,
    isOfflineMode,
    screenTitle: count ? `${count} ITEMS` : title,
    isLoading,
    // A count that fails on its way stays in the list, and would be booked at the next location.
    onLocationClear: commands.isSubmitting ? undefined : onLocationClear,
    clearInventoryItem,
    handleAddNewItem,
  }
}
