import { useEffect, useMemo, useRef, useState } from 'react'
import { type BoxModeInfo, type BoxModeOption, toBoxModeInfo } from '@/Components/BoxModePopupModal/boxMode'
import type { Gs1Fields } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { createTurns } from '@/platform/turns'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { chooseValue } from '@/scanning/chooseValue'
import { decodeGs1, QVRA_BARCODE_WITH_VERSION_LENGTH } from '@/scanning/codes/decodeBarcode'
import { decodeXhex } from '@/scanning/codes/hexToAscii'
import { isBarcodeValid } from '@/scanning/codes/isBarcodeValid'
import type { RfidVariantRead } from '@/scanning/formatAndFilterRFIDItems'
import { useEvent } from '@/utils/useEvent'
import type { BatchProcess } from './batchProcess'
import { lacksMandatoryFields } from './mandatoryFields'
import { firstUnit, isFound, isOpen, isUnidentified, type ScanEntry } from './scanEntry'
import { createScanGate, type ScanGate } from './scanGate'
import { type ConfirmedFields, findEntry, findSibling, pairKeyOf } from './scanList'
import type { useIdentification } from './useIdentification'
import type { ScanList } from './useScanList'
import type { AskIfOutOfTolerance } from './useTolerance'

interface Options {
  list: ScanList
  gate: ScanGate
  process: BatchProcess
  locationName: string
  isActive: boolean
  identification: ReturnType<typeof useIdentification>
  askIfOutOfTolerance: AskIfOutOfTolerance
}

const getUnitKey = (tag: string, { serialNumber, tid, epc }: Gs1Fields) =>
  serialNumber ? JSON.stringify([tag, serialNumber]) : tid || epc

/** Turns the codes and tags that come in into entries of the list. */
export function useScanIntake(options: Options) {
  const { list, gate, process, locationName, isActive, identification, askIfOutOfTolerance } = options
  const { getList, dispatch } = list
  const { queueScan, identifySingleScan } = identification
  const [isBoxMode, setIsBoxMode] = useState(false)
  const [boxModeInfo, setBoxModeInfo] = useState<(BoxModeInfo & { gs1: Gs1Fields }) | null>(null)
  const [isCodeInvalid, setIsCodeInvalid] = useState(false)

  // Boxes are asked about one after the other: another one scanned beneath the question waits for its own.
  const [boxGate] = useState(createScanGate)
  const askedBox = useRef<string>(undefined)
  useEffect(() => {
    if (boxModeInfo) return
    askedBox.current = undefined
    boxGate.open()
  }, [boxModeInfo, boxGate])

  // A unit with a number of its own stands in one row, also while that is under way or its move unfinished.
  const unitsOnTheirWay = useMemo(() => {
    const entries = list.items.filter((entry) => !entry.success && !isOpen(entry))
    return new Set(entries.flatMap(({ tag, items }) => items.map((unit) => getUnitKey(tag, unit))))
  }, [list.items])
  const isOnItsWay = (tag: string, gs1: Gs1Fields) => {
    const key = getUnitKey(tag, gs1)
    return !!key && unitsOnTheirWay.has(key)
  }

  /** A scan without an entry of its own. */
  function addScanToList(tag: string, gs1: Gs1Fields, quantity = 1) {
    // Goods in are looked up by their tag alone, so a listed item of that tag answers for them.
    const source = process.isGoodsIn && findSibling(getList(), tag)
    const isHeldBack = !!source && askIfOutOfTolerance(source, { tag, gs1 })
    if (source && !isHeldBack) dispatch({ type: 'ADD_VARIANT_FROM_SIBLING', tag, gs1, source })
    else dispatch({ type: 'ADD_PLACEHOLDER', tag, gs1 })
    if (quantity > 1) dispatch({ type: 'SET_VARIANT_QUANTITY', tag, gs1, quantity })
    if (!source) queueScan(tag, gs1)
  }

  function takeOffline(tag: string, gs1: Gs1Fields) {
    dispatch({ type: findEntry(getList(), tag, gs1) ? 'INCREMENT_VARIANT' : 'ADD_PLACEHOLDER', tag, gs1 })
  }

  /** Opens the step that asks for the fields a unit lacks; the scan is then done with. */
  function checkMandatoryFields(tag: string, gs1Fields: Gs1Fields, item: Partial<ScanEntry>, entry: ScanEntry) {
    if (!lacksMandatoryFields(process.name, item, entry, gs1Fields, process.fields)) return false
    const isSelectionMode = !process.isGoodsIn
    navigateTo('MandatoryFields', {
      item,
      isSelectionMode,
      locationName,
      tag,
      gs1Fields,
      processId: process.processId,
      onBackPress: () => {}, // without it the step cannot be left
      onConfirm: (data: ConfirmedFields) => {
        const index = getList().items.indexOf(findEntry(getList(), entry.tag, firstUnit(entry)) as ScanEntry)
        dispatch({ type: 'MANDATORY_FIELDS_CONFIRM', index, data, isSelectionMode })
      },
    })
    return true
  }

  /** One barcode, wherever it came from. */
  const handleScannedCode = useEvent(
    async (code: string, gs1Fields: Gs1Fields = {}, quantity?: number, isFromBoxMode = false) => {
      const hasVersion = !!process.application?.isQvra && code.length === QVRA_BARCODE_WITH_VERSION_LENGTH
      const tag = hasVersion ? code.slice(0, -3) : code
      const gs1 = hasVersion ? { ...gs1Fields, tradingInformation: code.slice(-3) } : gs1Fields

      const listed = findEntry(getList(), tag, gs1)
      // Such a unit counts once, however often it is scanned.
      if ((listed && (listed.isAsset || gs1.serialNumber)) || isOnItsWay(tag, gs1)) return
      const takeLater = () => void handleScannedCode(code, gs1Fields, quantity, isFromBoxMode)
      if (gate.keepsBack(takeLater)) return
      if (process.isOfflineGoodsIn) return takeOffline(tag, gs1)
      const isBoxAsked = !!process.record?.enableBoxMode && isBoxMode && !isFromBoxMode && !gs1.epc && !gs1.tid
      if (!listed && !isBoxAsked) return addScanToList(tag, gs1, quantity)
      if (listed && isUnidentified(listed)) return dispatch({ type: 'INCREMENT_VARIANT', tag, gs1, qty: quantity })

      const item: Partial<ScanEntry> | undefined =
        listed && isFound(listed) ? listed : await gate.lookUp(identifySingleScan(tag, gs1)).catch(() => undefined)
      if (gate.keepsBack(takeLater)) return
      const packs = isBoxAsked && item && toBoxModeInfo(tag, item)
      if (packs) {
        const box = pairKeyOf(tag, gs1)
        if (box === askedBox.current || boxGate.keepsBack(takeLater)) return
        boxGate.close()
        askedBox.current = box
        setBoxModeInfo({ ...packs, gs1 })
        return
      }
      const entry = findEntry(getList(), tag, gs1) // it may have come or gone while the service was asked
      if (!entry) return addScanToList(tag, gs1, quantity)
      if (item && checkMandatoryFields(tag, gs1, item, entry)) return
      const qty = quantity ?? (item?.defaultQuantity || 1)
      if (askIfOutOfTolerance(item, { tag, gs1, repeatQuantity: qty })) return
      dispatch({ type: 'INCREMENT_VARIANT', tag, gs1, qty })
    },
  )

  // There is one dialog for codes with several values, and all that waited for an answer come in at once.
  const [inTurn] = useState(createTurns)

  /** A code of the reader's barcode engine or of the device's own scanner. */
  const handleHardwareScan = useEvent(async (scanned: string) => {
    if (!isActive) return
    const text = await inTurn(async () => chooseValue(await decodeXhex(scanned)))
    if (!text) return
    const { code, gs1Fields } = decodeGs1(text)
    if (isBarcodeValid(code, false, process.application?.scanSettings, process.record))
      await handleScannedCode(code, gs1Fields)
    else setIsCodeInvalid(true)
  })

  useBarcodeScanner((code) => gate.lookUp(handleHardwareScan(code)), { isList: true })

  const takeReads = useEvent((reads: RfidVariantRead[]) => {
    for (const read of reads) {
      const { tag, parsedGs1Fields: gs1 } = read
      const listed = findEntry(getList(), tag, gs1)
      if ((listed && gs1.serialNumber) || isOnItsWay(tag, gs1) || gate.keepsBack(() => takeReads([read]))) continue
      if (process.isOfflineGoodsIn) takeOffline(tag, gs1)
      // Each tag that leaves a place is a piece of stock of its own, with its own variant, quantity and disposal date.
      else if (listed && !process.isGoodsOut && !process.isMove) dispatch({ type: 'INCREMENT_VARIANT', tag, gs1 })
      else addScanToList(tag, gs1)
    }
  })

  function submitBoxes({ value }: BoxModeOption, count: number) {
    if (boxModeInfo) void handleScannedCode(boxModeInfo.barcode ?? '', boxModeInfo.gs1, count * value, true)
    setBoxModeInfo(null)
  }

  return {
    handleScannedCode,
    takeReads,
    isBoxMode,
    toggleBoxMode: () => setIsBoxMode(!isBoxMode),
    boxModeInfo,
    submitBoxes,
    closeBoxMode: () => setBoxModeInfo(null),
    isCodeInvalid,
    dismissInvalidCode: () => setIsCodeInvalid(false),
  }
}
