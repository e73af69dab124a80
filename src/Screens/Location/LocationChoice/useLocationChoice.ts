import { useRef, useState } from 'react'
import { getFailureText } from '@/api/getFailureText'
import { getProductLocationList } from '@/api/inventory'
import { useLoadedList } from '@/Components/useLoadedList'
import { useEvent } from '@/utils/useEvent'

export interface LocationQuestion {
  inventoryId: string
  quantity: number
  /**
   * Does what the choice is for and leaves the screen; false when it did nothing, since the user was elsewhere by then.
   * What it throws is shown, and the user may try again.
   */
  onSubmit: (locationName: string) => Promise<boolean>
}

const describe = (error: unknown) => `${error instanceof Error ? error.name : 'Error'}: ${getFailureText(error)}`

/** The places that hold an item, and the one to take it from. A single place with enough is taken unasked. */
export function useLocationChoice({ inventoryId, quantity, onSubmit }: LocationQuestion) {
  const [checkedIndex, setCheckedIndex] = useState(-1)
  const [errorText, setErrorText] = useState('')
  const [isSubmitting, setIsSubmitting] = useState(false)
  // Stays set after a success: the screen can still be reached for a moment, and must not book again.
  const isTaken = useRef(false)

  const submit = useEvent(async (locationName: string) => {
    if (isTaken.current) return
    isTaken.current = true
    setIsSubmitting(true)
    try {
      isTaken.current = await onSubmit(locationName)
    } catch (error) {
      isTaken.current = false
      setErrorText(describe(error))
    } finally {
      setIsSubmitting(false)
    }
  })

  const places = useLoadedList(() => getProductLocationList({ _id: inventoryId }), {
    onLoaded: ([only, ...others]) => {
      setErrorText('')
      if (!only || others.length || only.count < quantity) return
      setCheckedIndex(0)
      void submit(only.location)
    },
    onFailed: (error) => setErrorText(describe(error)),
  })

  const chosen = places.rows[checkedIndex]
  return {
    options: places.rows.map(({ location, count }) => ({
      value: location,
      label: location,
      extraInfo: String(count),
      disabled: count < quantity,
    })),
    checkedIndex,
    choose: setCheckedIndex,
    errorText,
    isBusy: places.isLoading || isSubmitting,
    loadAgain: places.hasFailed ? places.reload : undefined,
    submitChosen: chosen && (() => void submit(chosen.location)),
  }
}
