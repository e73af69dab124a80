/*
 * Turns a scanned code into an item that may be booked. `useLookup` brings the item together with
 * its tolerance doubt; that and the user's `decision` make up `isAccepted`, which permits the
 * booking and sets off the check for missing fields. A code that the service does not know
 * replaces the step by the screen for new items.
 */
import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { navigateTo } from '@/navigation/navigate'
import { findItem } from '@/scanning/findItem'
import { lacksMandatoryValues } from '@/scanning/lacksMandatoryValues'
import { isOutOfTolerance } from '@/scanning/tolerance'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import { getStepLocation } from './booking'
import type { StepProps } from './ProductInfo'
import { useLookup } from './useLookup'

/**
 * The item of the scanned code, and what has to be settled before it is booked: the tolerance first, then the mandatory
 * fields. An answer that comes while another screen is in front waits with its questions until the step is back.
 */
export function useArrivingItem({ navigation, params }: StepProps, isOffline: boolean) {
  const { title, name, processId, captureLocation, returnScreen, productData, barcode = '', gs1Fields = {} } = params
  const definitions = useAppSelector((state) => state.application.settings)
  const isFocused = useIsFocused()
  // Undefined until the user answers. `dismissed` closes the question but does not permit the
  // booking.
  const [decision, setDecision] = useState<'accepted' | 'dismissed'>()

  // The doubt is judged once per answer and kept with the item, so fields filled in later do not
  // raise it again by themselves. An empty answer passes through and counts as unknown.
  const { found, isUnknown, failure, isLoading } = useLookup(async () => {
    const item = await findItem(barcode)
    return item && { item, isDoubted: isOutOfTolerance(title, item, gs1Fields, new Date()) }
  }, !isOffline)
  const isAccepted = !!found && (!found.isDoubted || decision === 'accepted')

  // Replacing the step means that "back" from there does not return to a code without an item.
  const offerNewItem = useEvent(() => {
    const { name: locationName, id: locationId } = getStepLocation(params)
    const process = { title, name, processId, captureLocation, returnScreen, productData }
    navigation.replace('ItemNotFound', { ...process, barcode, gs1Fields, locationName, locationId })
  })
  useEffect(() => {
    if (isUnknown && isFocused) offerNewItem()
  }, [isUnknown, isFocused, offerNewItem])

  // Returning from the mandatory fields brings the focus back and runs the effect again; without
  // this mark an unfilled form would reopen each time.
  const hasChecked = useRef(false)
  const askForMissingValues = useEvent(() => {
    if (hasChecked.current || !found) return
    hasChecked.current = true
    if (!lacksMandatoryValues(found.item, gs1Fields, definitions ?? [])) return
    navigateTo('MandatoryFields', {
      item: found.item,
      isSelectionMode: false,
      tag: barcode,
      gs1Fields,
      processId,
      // The booking reads its fields from the params, so this is how the entered values reach it.
      onConfirm: (result) => navigation.setParams({ gs1Fields: result.gs1Fields }),
    })
  })
  useEffect(() => {
    if (isAccepted && isFocused) askForMissingValues()
  }, [isAccepted, isFocused, askForMissingValues])

  // An unknown code still counts as loading, so no empty step shows before it is replaced.
  return {
    item: found?.item,
    failure,
    isLoading: isLoading || !!isUnknown,
    /** Without a connection the code alone is booked. */
    canBook: isAccepted || (isOffline && !found && !!barcode),
    tolerance: {
      isAsking: !!found?.isDoubted && !decision && isFocused,
      accept: () => setDecision('accepted'),
      dismiss: () => setDecision('dismissed'),
      reject() {
        setDecision('dismissed')
        navigation.goBack()
      },
    },
  }
}
