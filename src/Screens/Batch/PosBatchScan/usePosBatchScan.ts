/*
 * Runs the batch list from scan to booking. A scan, or a code handed back by another screen, adds
 * a unit to its row, and a new code is looked up in the background. Enter then settles the
 * quantities, finds or creates the items still unknown, sends what is open and marks each success
 * on its row. Rows can change while requests run, so the asynchronous steps read them through
 * list.getRows and not from the render they began in. Failures are gathered by tag and thrown
 * together at the end.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { unlessNotFound } from '@/api/errors'
import { getFailureText } from '@/api/getFailureText'
import { getProductLocationList } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import { throwFailures, useBatchList } from '@/Components/BatchList/useBatchList'
import { useUnsentScans } from '@/Components/useUnsentScans'
import { type Gs1Fields, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { toast } from '@/platform/toast'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { decodeBarcode } from '@/scanning/codes/decodeBarcode'
import { createItemFinder } from '@/scanning/createItemFinder'
import { createMissingItemsAndFetchTheirDetails, getProductDetails } from '@/scanning/productDetails'
import { resolveLocation } from '@/scanning/resolveLocation'
import { tellNotBooked } from '@/services/openScans/openScans'
import { useAppSelector } from '@/store'
import { forEachSideBySide } from '@/utils/sideBySide'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import type { PosBatchRowActions } from './PosBatchRow'
import type { PosBatchScanParams } from './PosBatchScan'
import {
  addScan,
  changeRow,
  getOpenBookings,
  type PosBatchScanRow,
  withBookedUnits,
  withItem,
  withSettledQuantity,
  withTypedQuantity,
} from './rows'
import { sendBooking } from './sendBooking'

const returnScreen = 'PosBatchScan'

/** The rows of the generic list: scans, look-ups, the ways to other screens, and Enter. */
export function usePosBatchScan(navigation: ScreenProps['navigation'], params: Partial<PosBatchScanParams>) {
  const { title, name, captureLocation, locationName, locationId, productData, barcode, gs1Fields } = params
  const { formatMessage } = useIntl()
  const definitions = useAppSelector((state) => state.application.settings) ?? []
  const areDetailsRequired = useAppSelector((state) => state.application.data?.itemDetailsRequired)
  const { rows, isBusy, list } = useBatchList<PosBatchScanRow>()
  // The initializer runs once, so one finder serves the screen for as long as it is mounted.
  const [findScannedItem] = useState(() => createItemFinder((ask) => ask()))
  const [openTag, setOpenTag] = useState<string>()
  const isGoodsIn = name === ProcessName.GoodsIn
  const isGoodsOut = name === ProcessName.GoodsOut
  const isSearch = name === ProcessName.Search
  function tellCutOff() {
    if (isBusy) return // the submit itself says what has failed
    // Partly booked rows are reported with the remainder: 5 units with 2 booked count as 3.
    const open = list.getRows().filter(({ success }) => !success)
    tellNotBooked(
      [title, locationName],
      open.map(({ tag, quantityChange, booked }) => ({ code: tag, quantity: quantityChange - booked.size })),
    )
  }
  // A search books nothing, so its rows never count as unsent.
  useUnsentScans(() => !isSearch && rows.some(({ success }) => !success), tellCutOff)
  // The location step hands over a name alone; its id is looked up when it is needed.
  const isLocationMissing = !!captureLocation && !locationName && !locationId

  /** For what the app finds out of a row; the user's own changes go through `update`. */
  const change = useEvent((tag: string, rule: (row: PosBatchScanRow) => PosBatchScanRow) =>
    list.collect((all) => changeRow(all, tag, rule)),
  )

  async function lookUp(tag: string) {
    const item = await findScannedItem(tag)
    // For goods out, an unknown code is not flagged, so its row stays enabled and offers no form
    // for a new item. Having no id, it is looked up again on Enter and reported if still unknown.
    if (!item) return change(tag, (row) => ({ ...row, notFound: !isGoodsOut }))
    const productDetails = getProductDetails(item, definitions)
    // An item that lies nowhere is known all the same.
    const locations = isSearch ? await getProductLocationList({ _id: item._id }).catch(unlessNotFound) : undefined
    // Must come before the change: when it throws, the row keeps what it had.
    throwRefusal(locations)
    change(tag, (row) => ({ ...withItem(row, { item, productDetails }), locations }))
  }

  // For look-ups in the background, where nobody waits for the error. identify calls lookUp
  // itself, to collect the errors instead.
  const lookUpAndTell = (tag: string) => lookUp(tag).catch((error) => void toast.error(tag, getFailureText(error)))

  function takeScan(tag: string, fields: Gs1Fields = {}) {
    // Has to be read before the scan is added, or no code would ever be new. Repeats need no
    // look-up, as the row keeps its item.
    const isNew = !list.getRows().some((row) => row.tag === tag)
    list.collect((all) => addScan(all, tag, fields))
    if (isNew) list.track(lookUpAndTell(tag))
  }

  useBarcodeScanner(
    (scanned) => {
      const decoded = decodeBarcode(scanned)
      takeScan(decoded.code, decoded.gs1Fields)
    },
    { isList: true },
  )

  const handOff = { title, name, captureLocation, returnScreen, isBatch: true } as const
  const askForLocation = () => navigateTo('Location', { ...handOff, isRFID: false, isLocation: true, gs1Fields: {} })

  const isFocused = useIsFocused()
  // Coming back from another screen looks up all rows again, so an item added there is found.
  // Goods in without a location goes to the location step first, and the look-up follows on the
  // next focus.
  const handleFocus = useEvent(() => {
    if (isGoodsIn && isLocationMissing) return askForLocation()
    list.track(forEachSideBySide(list.getRows(), ({ tag }) => lookUpAndTell(tag)))
  })
  useEffect(() => {
    if (isFocused) handleFocus()
  }, [isFocused, handleFocus])

  const takeReturnedCode = useEvent((code: string) => {
    // The effect below runs only when the barcode changes. Resetting it lets the same code,
    // returned a second time, count as another unit.
    navigation.setParams({ barcode: '' })
    takeScan(code, gs1Fields)
  })
  useEffect(() => {
    if (barcode) takeReturnedCode(barcode)
  }, [barcode, takeReturnedCode])

  /** Gives the rows of these tags their items where that can be done, and says why not of the others. */
  async function identify(tags: Set<string>) {
    // A function, because its answer shrinks: it is asked again after the look-ups and after the
    // creation, and leaves out rows that have an id by then.
    const getUnknown = () => list.getRows().filter(({ tag, _id }) => tags.has(tag) && !_id)
    const failures = new Map<string, unknown>()
    // Rows without a reply so far, for instance after a failed look-up. Those already flagged as
    // not found are not asked for again.
    const unanswered = getUnknown().filter(({ notFound }) => !notFound)
    await forEachSideBySide(unanswered, ({ tag }) => lookUp(tag).catch((error) => void failures.set(tag, error)))
    if (isGoodsIn && !areDetailsRequired) {
      // Only codes known to have no item are created. One whose look-up failed is left out, since
      // its item may well exist.
      const missing = getUnknown().flatMap(({ tag, notFound }) => (notFound ? [tag] : []))
      const outcome = await createMissingItemsAndFetchTheirDetails(missing, definitions, locationName)
      for (const [tag, created] of outcome.created) change(tag, (row) => withItem(row, created))
      for (const [tag, error] of outcome.failures) failures.set(tag, error)
    }
    // Built from the rows that still lack an item, so an earlier failure is dropped once the row
    // has its id.
    return new Map<string, unknown>(
      getUnknown().map(({ tag }) => [tag, failures.get(tag) ?? formatMessage(messages.itemNotFound)]),
    )
  }

  async function book() {
    if (!isGoodsIn && !isGoodsOut) return
    // On the device a press on Enter does not take the focus from a quantity field.
    list.update((all) => all.map(withSettledQuantity))
    // Fixed before the first request: a code scanned while they run is not reported as missing.
    const tags = new Set(list.getRows().map(({ tag }) => tag))
    // A location that cannot be resolved ends the submission here, before any item is created or
    // unit sent.
    const placeId = locationId || (isGoodsIn && locationName ? (await resolveLocation(locationName))._id : undefined)
    const failures = await identify(tags)
    // With three serialised units, one of them booked, goods in makes two requests of one unit
    // each, and goods out a single request for two.
    const bookings = list.getRows().flatMap((row) => getOpenBookings(row, isGoodsIn))
    await forEachSideBySide(bookings, async (booking) => {
      try {
        await sendBooking(booking, { isGoodsIn, locationId: placeId, productData })
        // Marked as soon as its own request succeeds, so when others fail, the next Enter sends
        // only the rest.
        change(booking.tag, (row) => withBookedUnits(row, booking.units))
      } catch (error) {
        // One reason is kept per tag: if several units of a row fail, the last one stands.
        failures.set(booking.tag, error)
      }
    })
    throwFailures(failures)
  }

  const handleAddDetails = useEvent((tag: string) =>
    navigateTo('AddNewItem', {
      title,
      name,
      captureLocation,
      locationName,
      locationId,
      barcode: tag,
      gs1Fields: {},
      // For a list, the form just goes back; the row is looked up again then.
      returnScreen: 'BatchScan',
    }),
  )

  // Memoized because the rows are: a new object on each render would draw all of them again.
  const rowActions = useMemo<PosBatchRowActions>(
    () => ({
      onRemove: (tag) => list.update((all) => all.filter((row) => row.tag !== tag)),
      onQuantityChange: (tag, text) => list.update((all) => changeRow(all, tag, (row) => withTypedQuantity(row, text))),
      onQuantityLeft: (tag) => list.update((all) => changeRow(all, tag, withSettledQuantity)),
      // One tag is held at most, so opening a row closes the one before.
      onToggleDetails: (tag) => setOpenTag((open) => (open === tag ? undefined : tag)),
      onAddDetails: handleAddDetails,
    }),
    [list, handleAddDetails],
  )

  return {
    rows,
    isBusy,
    openTag,
    rowActions,
    isFinished: rows.length > 0 && rows.every(({ success }) => success),
    canEnter: !isSearch && (isGoodsOut || !isLocationMissing),
    enter: () => list.submit(book),
    clear: () => list.update(() => []),
    askForLocation,
    openCamera: () => navigateTo('CameraScan', handOff),
    openManualEntry: () => navigateTo('ManualScan', handOff),
    openProductData: () => navigateTo('ProductDataEditor', { ...params, returnScreen }),
  }
}
