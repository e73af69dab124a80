/*
 * Holds the state behind manual location entry and sends a code on its way. Known locations come
 * from the route or from the service and are filtered by the text, which useTypedCode supplies.
 * Both the submit control and a picked suggestion end in the same submit, which asks
 * useLocationStep to take the code and acts on the outcome. Focus and press state only decide
 * whether suggestions are visible.
 */
import { useEffect, useMemo, useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import { getAllLocations } from '@/api/inventory'
import type { Location } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import type { LocationStepParams } from '@/scanning/locationStep'
import { useLocationStep } from '@/scanning/useLocationStep'
import { useTypedCode } from '@/scanning/useTypedCode'
import { useAppSelector } from '@/store'
import { takeAnswer } from '@/utils/takeAnswer'
import { getSuggestions, type Suggestion, toSuggestions } from './suggestions'

/** A touch on a suggestion takes the focus from the field before it counts as a press. */
const BLUR_DELAY_MS = 120

/**
 * An empty presentLocations counts as none given and leads to the request. The effect compares the
 * array by identity, so callers should pass a stable one or it runs again.
 */
function useKnownLocations(presentLocations?: Location[]) {
  const [locations, setLocations] = useState<Suggestion[]>([])
  useEffect(() => {
    if (presentLocations?.length) return setLocations(toSuggestions(presentLocations))
    // What takeAnswer returns serves as the effect's cleanup.
    return takeAnswer(
      getAllLocations(),
      (all) => setLocations(Array.isArray(all) ? all : []),
      (error) => console.log('[LocationManualScan]', error), // typing works without suggestions
    )
  }, [presentLocations])
  return locations
}

/** Whether the field has the focus, or had it a moment ago. */
function useFieldFocus() {
  const [isFocused, setIsFocused] = useState(false)
  const blur = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Stops a pending blur from setting state after the screen is gone.
  useEffect(() => () => clearTimeout(blur.current), [])
  const setFocus = (next: boolean) => {
    // Cancelling first means that a refocus within the 120 ms keeps the list open, and that two
    // blurs leave just one timer.
    clearTimeout(blur.current)
    if (next) setIsFocused(true)
    else blur.current = setTimeout(() => setIsFocused(false), BLUR_DELAY_MS)
  }
  return [isFocused, setFocus] as const
}

/** The typed, scanned or picked location, and where it goes. */
export function useLocationManualScan(navigation: ScreenProps['navigation'], params: Partial<LocationStepParams>) {
  const isUpperCase = useAppSelector((state) => !!state.application.data?.islocationCaseSensitive)
  const { isActive, field, text, setText } = useTypedCode()
  // Keeps the refused text instead of a flag: after "A1" is refused, typing "a1" clears the error
  // by itself, and going back to "A1" shows it again.
  const [refused, setRefused] = useState<string>()
  const [isFocused, setFocus] = useFieldFocus()
  const [pressed, setPressed] = useState<string>()
  const locations = useKnownLocations(params.presentLocations)
  const suggestions = useMemo(() => getSuggestions(locations, text), [locations, text])
  const { takeLocation, returnUnknown, isAsking } = useLocationStep(navigation, params)

  async function submit(code: string) {
    // pick comes here without the canSubmit check, so blank text and a request under way are
    // stopped here as well.
    if (!isActive || isAsking || !code.trim()) return
    // The first argument is the code as entered, for checking; the second is the form handed on,
    // such as "A-01" for "a-01".
    const outcome = await takeLocation(code, isUpperCase ? code.toUpperCase() : code)
    if (outcome === 'invalid') return setRefused(code)
    if (outcome === 'unknown') returnUnknown()
    // After a failure the keyboard stays up, so the user can submit again.
    if (outcome !== 'failed') Keyboard.dismiss()
  }

  function pick({ label }: Suggestion) {
    setText(label)
    // The label is passed directly because text still has its old value until the next render.
    void submit(label)
  }

  return {
    field,
    text,
    setText,
    setFocus,
    isUpperCase,
    canSubmit: !!text.trim() && !isAsking,
    isRefused: !!text && text === refused,
    submit: () => void submit(text),
    // A row under the finger stays, however long the press.
    suggestions: isFocused || pressed ? suggestions : [],
    pressed,
    setPressed,
    pick,
  }
}
