/*
 * Keeps the state of one kit screen (the kit's code, the location and the mode) and joins the
 * hooks that work on it. The first code that comes in becomes the kit, and later ones are taken as
 * its components once a mode is set. The opened kit goes to `useKit`, and what that loads goes on
 * to `useComponentScan`; the quantity form ends in the same `handleComponentScan` as a plain scan.
 */
import { useState } from 'react'
import type { KitComponent } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { chooseAndDecodeScan } from '@/scanning/readScan'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import { showAttention } from '../kitDialogs'
import { type HeldUnit, Mode } from '../kitRules'
import { messages } from '../messages'
import { useCodeInput } from '../useCodeInput'
import { useKitProcess } from '../useKitProcess'
import type { KitsProcessParams } from './KitsProcessScreen'
import { useComponentScan } from './useComponentScan'
import { useKit } from './useKit'

/** One kit in hand: which it is, where its components come from, and whether they go in or out. */
export function useKitsProcess(navigation: ScreenProps['navigation'], params: Partial<KitsProcessParams>) {
  const { title, processId } = params
  const { process } = useKitProcess(params)
  const askTopUpLocation = useAppSelector((state) => !!state.application.data?.askTopUpLocation)
  // The params only give the first values of these three states. A child kit starts with its
  // parent's location and mode, but changes here do not reach the parent.
  const [scannedKit, setScannedKit] = useState(params.scannedKitBarcodeParam)
  const [location, setLocation] = useState(params.locationParam)
  const [mode, setMode] = useState(params.selectedModeParam)
  // While a location is still due, the kit's code is held but not opened, so `useKit` gets
  // undefined and loads nothing.
  const isAwaitingLocation = !!scannedKit && askTopUpLocation && !location
  const openKit = isAwaitingLocation ? undefined : scannedKit

  const loaded = useKit(openKit, location, () => setScannedKit(undefined))
  const { isBusy, handleComponentScan } = useComponentScan({ ...loaded, navigation, params, mode, location })
  const input = useCodeInput({
    navigation,
    returnScreen: 'KitsProcessScreen',
    process,
    decode: chooseAndDecodeScan,
    isAwaitingLocation,
    isItemTag: (tag) => tag === scannedKit?.tag,
    onCode: (tag, fields) => {
      if (!scannedKit) setScannedKit({ tag, fields })
      else if (mode) handleComponentScan({ tag, fields })
      else showAttention(messages.pleaseSelectMode)
    },
    onLocationConfirm: setLocation,
  })

  function openForm(): void {
    const components = loaded.kit?.componentlist
    if (!components?.length) return
    navigateTo('KitsProcessComplexInputScreen', {
      title,
      processId,
      components,
      isTopUp: mode === Mode.TOP_UP,
      // The form's place goes along as `topUpLocation` for this one booking and leaves the
      // screen's own location alone. The form has already asked about expiry before it could be
      // confirmed, hence `isExpiryAccepted`.
      onConfirmPress: ({ scannedKitBarcode, location: topUpLocation, quantity }) =>
        handleComponentScan({ ...scannedKitBarcode, topUpLocation, quantity, isExpiryAccepted: true }),
    })
  }

  const openChildKit = useEvent(({ tag }: KitComponent, unit: HeldUnit): void => {
    // A second tap reaches the list while the child slides in.
    if (!navigation.isFocused()) return
    // `push` stacks a second screen of the same name, so the parent kit stays underneath. The unit
    // serves as the scan's fields, from which `useKit` reads the serial number of the instance.
    navigation.push('KitsProcessScreen', {
      title,
      processId,
      locationParam: location,
      selectedModeParam: mode,
      scannedKitBarcodeParam: { tag, fields: unit },
      isChildKit: true,
    })
  })

  return {
    ...input,
    openKit,
    isAwaitingLocation,
    kit: loaded.kit,
    location,
    mode,
    isBusy: isBusy || loaded.isLoading,
    setMode,
    openForm,
    openChildKit,
    clearLocation: () => setLocation(undefined),
    // A child kit returns to its parent. Otherwise just the kit is dropped, and location and mode
    // stay for the next one.
    finish: () => (params.isChildKit ? navigation.goBack() : setScannedKit(undefined)),
    /** The action, once there is a mode to enter a component in. */
    withMode: (action: () => void) => (mode ? action : () => showAttention(messages.pleaseSelectMode)),
  }
}
