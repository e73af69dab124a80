/*
 * Gathers a component, a location and a quantity, and hands them to the caller. Codes arrive
 * through `useCodeInput`; once component and location are both set, the effect starts
 * `loadComponent`, which checks the component list, the cap and the expiry before it asks the
 * service. Each run has its own `isCurrent`, which the effect's cleanup turns off, so that a late
 * answer or a late press in a dialog changes nothing.
 */
import { useEffect, useState } from 'react'
import { getProductLocationList } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import type { InventoryRecord, KitComponent } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { chooseValue } from '@/scanning/chooseValue'
import { lookUpItem } from '@/scanning/findItem'
import { decodeScan } from '@/scanning/readScan'
import { useEvent } from '@/utils/useEvent'
import { askAboutExpiry, showAttention, showFailure } from '../kitDialogs'
import { findComponent, getRefusal, isExpired, type KitLocation, Mode, type ScannedKit } from '../kitRules'
import { messages as kitMessages } from '../messages'
import { useCodeInput } from '../useCodeInput'
import { useKitProcess } from '../useKitProcess'
import type { ComponentInputParams } from './KitsProcessComplexInputScreen'
import { messages } from './messages'

export interface LoadedComponent {
  item: InventoryRecord
  selectedComponent: KitComponent
  /**
   * For a top-up the count at the chosen location, otherwise what the kit holds, or 0 if that is
   * not given.
   */
  availableQuantity: number
}

/** Here the choice among several values comes before every decoder. */
async function decode(scanned: string) {
  const value = await chooseValue(scanned)
  return value === undefined ? undefined : decodeScan(value)
}

/**
 * A refusal comes in place of the list, so it must be thrown before the search. Places are matched
 * by name because a typed location has an empty id; one that is not listed counts as 0.
 */
async function countAtLocation({ _id }: InventoryRecord, { name }: KitLocation) {
  const places = await getProductLocationList({ _id })
  throwRefusal(places)
  return places.find(({ location }) => location === name)?.count ?? 0
}

/** A component, its location and a quantity, gathered for the kits screen to book. */
export function useComponentInput(navigation: ScreenProps['navigation'], params: Partial<ComponentInputParams>) {
  const { components, isTopUp, onConfirmPress } = params
  const { process, isCapped } = useKitProcess(params)
  const [scan, setScan] = useState<ScannedKit>()
  const [location, setLocation] = useState<KitLocation>()
  const [loaded, setLoaded] = useState<LoadedComponent>()
  const [isBusy, setIsBusy] = useState(false)
  const [quantity, setQuantity] = useState('1')

  const input = useCodeInput({
    navigation,
    returnScreen: 'KitsProcessComplexInputScreen',
    process,
    decode,
    isAwaitingLocation: !!scan && !location,
    // The first test also covers a scanned tag that is not in the component list.
    isItemTag: (tag) => tag === scan?.tag || !!findComponent(components, tag),
    // The first code stays until it is cleared: with A held, a scan of B changes nothing.
    onCode: (tag, fields) => setScan((taken) => taken ?? { tag, fields }),
    onLocationConfirm: setLocation,
  })

  const loadComponent = useEvent(({ tag, fields }: ScannedKit, place: KitLocation, isCurrent: () => boolean) => {
    const close = () => isCurrent() && navigation.goBack()
    const selectedComponent = findComponent(components, tag)
    if (!selectedComponent) return showAttention(messages.notInList)
    // Only top-ups are tested. With a need of 5 and a cap, a component that holds 5 is refused and
    // the screen closes on OK, while one that holds 4 goes on.
    const refusal = isTopUp && getRefusal(selectedComponent, Mode.TOP_UP, isCapped)
    if (refusal) return showAttention(refusal, close)

    const lookUp = async () => {
      setIsBusy(true)
      try {
        const item = await lookUpItem(tag)
        const availableQuantity = isTopUp ? await countAtLocation(item, place) : (selectedComponent.quantityHas ?? 0)
        // The cleanup has already reset the busy state, and a newer run may have set it again, so
        // an outdated run must leave it alone.
        if (!isCurrent()) return
        setLoaded({ item, selectedComponent, availableQuantity })
        setQuantity('1')
      } catch (error) {
        if (!isCurrent()) return
        showFailure(error, kitMessages.itemNotFound)
      }
      setIsBusy(false)
    }
    if (isExpired(fields)) askAboutExpiry(messages.expired, () => isCurrent() && lookUp(), close)
    else void lookUp()
  })

  useEffect(() => {
    if (!scan || !location) return
    let isCurrent = true
    loadComponent(scan, location, () => isCurrent)
    return () => {
      isCurrent = false
      setLoaded(undefined)
      setIsBusy(false)
    }
  }, [scan, location, loadComponent])

  // An empty box and '0' both give 1, and '007' gives 7.
  const wholeQuantity = Number(quantity) || 1

  function submit() {
    // A second press reaches the screen while it slides away.
    if (!scan || !location || !navigation.isFocused()) return
    navigation.goBack()
    onConfirmPress?.({ location, quantity: wholeQuantity, scannedKitBarcode: scan })
  }

  return {
    ...input,
    scan,
    location,
    loaded,
    isBusy,
    quantity,
    submit,
    clearScan: () => setScan(undefined),
    clearLocation: () => setLocation(undefined),
    // Digits or nothing: '12a', '-1' and '1.5' leave the box as it was.
    handleQuantityChange: (text: string) => /^\d*$/.test(text) && setQuantity(text),
    handleBlur: () => setQuantity(String(wholeQuantity)),
  }
}
