/*
 * Carries a press on Save through to a booking. `save` either sends the user for a location or
 * passes the repeat guard to `run`, which books online or stores a batch for later. The ref
 * `progress` ties these together: it goes from idle to saving, back to idle after a failure or an
 * open question, and to booked for good once the goods are in. Errors on the way end up in
 * `saveError`.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { Keyboard } from 'react-native'
import { getFailureText } from '@/api/getFailureText'
import { createProduct, getLocationByName } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import { useRepeatGuard } from '@/Components/useRepeatGuard'
import { DEFAULT_LOCATION_NAME, type InventoryRecord, type Location, type Process } from '@/constants'
import { goToConfirmation } from '@/navigation/goToConfirmation'
import { navigateTo } from '@/navigation/navigate'
import { getConfirmScreenProps, getProductDetails } from '@/scanning/productDetails'
import { holdsItems } from '@/scanning/resolveLocation'
import { useAppSelector } from '@/store'
import { useHandOver } from '@/store/handOver'
import { useEvent } from '@/utils/useEvent'
import { getStepLocation, toCreateBody, toOfflineBatch } from './booking'
import { messages } from './messages'
import type { StepProps } from './ProductInfo'

/**
 * Without an item the goods go into the offline batch, so the caller has to settle beforehand
 * whether booking is allowed.
 */
interface Options {
  process?: Process
  item?: InventoryRecord
  quantity: number
  isOffline: boolean
}

/** Books the goods in, once: by way of a location where the process guides the put-away, or for later when offline. */
export function useSave({ navigation, params }: StepProps, { process, item, quantity, isOffline }: Options) {
  const { formatMessage } = useIntl()
  const repeats = useRepeatGuard()
  const { offlineModeSaveGoodsInData } = useHandOver()
  const definitions = useAppSelector((state) => state.application.settings)
  const isKitTopUpEnabled = useAppSelector((state) => state.application.data?.enableKitTopUp)
  // A ref, since a second press before the next render has to see the change; `isSaving` merely
  // mirrors it for display.
  const progress = useRef<'idle' | 'saving' | 'booked'>('idle')
  const [isSaving, setIsSaving] = useState(false)
  const [saveError, setSaveError] = useState('')
  const [occupiedLocation, setOccupiedLocation] = useState<Location>()

  const { title, name, processId, captureLocation, returnScreen, productData, barcode = '', gs1Fields = {} } = params
  const passedOn = { title, name, processId, captureLocation, returnScreen, productData }
  const goods = { barcode, quantity, gs1Fields, productData }
  const location = getStepLocation(params)
  // Works without an item too, with an empty id and no labels, as happens offline.
  const describeItem = () =>
    getConfirmScreenProps(getProductDetails(item, definitions ?? []), item?._id ?? '', item?.labels ?? [], item)

  // "Back" in the confirmation's first second uncovers this step, whose goods are booked.
  useFocusEffect(
    useCallback(() => {
      if (progress.current === 'booked') navigation.popToTop()
    }, [navigation]),
  )

  // A known id spares the request. Otherwise the name is looked up, or the default one if the user
  // chose none.
  async function findLocation(): Promise<Location> {
    if (location.id) return { _id: location.id, name: location.name }
    const wanted = location.name || DEFAULT_LOCATION_NAME
    const found = await getLocationByName(wanted)
    // Comes before the check for an id, so that the service's own reason wins over the general
    // message.
    throwRefusal(found)
    if (!found?._id) throw new Error(formatMessage(messages.locationNotFound))
    return { _id: found._id, name: found.name ?? wanted }
  }

  async function book(known: InventoryRecord, shouldCheckLocation: boolean) {
    const place = await findLocation()
    // Only a location that the user chose is checked, not the default one.
    const isChecked = shouldCheckLocation && process?.warnItemAlreadyInLocation && location.name
    // Nothing is booked yet. `run` falls back to idle, so the user's answer can start it again.
    if (isChecked && (await holdsItems(place))) return setOccupiedLocation(place)
    const body = toCreateBody(goods, known, { locationId: place._id, isKitTopUpEnabled })
    // Only this request is watched: a failed location look-up books nothing and leaves no doubt.
    const reply = await repeats.watch(createProduct(body))
    throwRefusal(reply)
    // Set after the refusal check but before the rest, so that an error while preparing the
    // confirmation cannot open the way to a second booking.
    progress.current = 'booked'
    const before = describeItem()
    const quantityEnd = typeof reply === 'number' ? reply : before.quantityStart + quantity
    goToConfirmation(navigation, { ...passedOn, confirmScreenProps: { ...before, quantityEnd } })
  }

  async function bookLater() {
    await offlineModeSaveGoodsInData(toOfflineBatch(goods, item, { locationName: location.name, now: new Date() }))
    progress.current = 'booked'
    // If the user has moved to another screen meanwhile, it is left alone; the focus effect clears
    // this step when it is uncovered.
    if (navigation.isFocused()) navigation.popToTop()
  }

  const run = useEvent(async (shouldCheckLocation: boolean) => {
    // Needed besides the check in `save`, since `saveAnyway` and the repeat guard come in here
    // directly.
    if (progress.current !== 'idle') return
    progress.current = 'saving'
    setIsSaving(true)
    setSaveError('')
    try {
      await (item && !isOffline ? book(item, shouldCheckLocation) : bookLater())
    } catch (error) {
      setSaveError(getFailureText(error))
    }
    if (progress.current !== 'saving') return // the step stays covered until it is gone
    progress.current = 'idle'
    setIsSaving(false)
  })

  // Books nothing and leaves `progress` idle. Once a location name comes back in the params, the
  // next save goes past this detour.
  function askForLocation() {
    navigateTo('Location', {
      ...passedOn,
      ...goods,
      isLocation: true,
      isRFID: false,
      inventoryId: item?._id,
      isKit: item?.isKit,
      confirmScreenProps: describeItem(),
    })
  }

  function save() {
    if (progress.current !== 'idle') return
    Keyboard.dismiss()
    if (captureLocation && process?.guidedPutAway && !location.name) return askForLocation()
    // The location has passed its check at the first try, and may now hold these very goods.
    repeats.askIfInDoubt((isRepeat) => run(!isRepeat))
  }

  return {
    save,
    isSaving,
    saveError,
    occupiedLocation,
    saveAnyway() {
      setOccupiedLocation(undefined)
      // Without the check, or the same question would come up again.
      void run(false)
    },
    giveUp() {
      setOccupiedLocation(undefined)
      navigation.goBack()
    },
  }
}
