import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { getFailureText } from '@/api/getFailureText'
import { useAppSelector } from '@/store'
import { takeAnswer } from '@/utils/takeAnswer'
import { useEvent } from '@/utils/useEvent'

interface Outcome<Found> {
  found?: Found
  /** the service knows nothing of the code, as against a question that failed */
  isUnknown?: boolean
  failure?: string
}

/**
 * Asks at once, and again when the connection changes; `ask` answers nothing for a code that the service does not know.
 * What was found stays when a later question fails.
 */
export function useLookup<Found>(ask: () => Promise<Found | undefined>, isWanted = true) {
  const isOnline = useAppSelector((state) => state.application.connectivity)
  const [outcome, setOutcome] = useState<Outcome<Found>>()
  const askNow = useEvent(ask)

  useEffect(() => Keyboard.dismiss(), [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the connection asks again
  useEffect(() => {
    const unlessFound = (next?: Outcome<Found>) => setOutcome((before) => (before?.found ? before : next))
    unlessFound(undefined)
    if (!isWanted) return
    return takeAnswer(
      askNow(),
      (found) => (found ? setOutcome({ found }) : unlessFound({ isUnknown: true })),
      (error) => unlessFound({ failure: getFailureText(error) }),
    )
  }, [isOnline, isWanted, askNow])

  return { ...outcome, isLoading: isWanted && !outcome }
}
