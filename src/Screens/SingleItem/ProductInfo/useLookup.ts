import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'
import { ErrorTypes, getErrorText, isErrorNamed } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import { commonMessages, globalIntl } from '@/i18n'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'

interface Outcome<Found> {
  found?: Found
  /** the service knows nothing of the code, as against a question that failed */
  isUnknown?: boolean
  failure?: string
}

export const describeFailure = (error: unknown) =>
  getErrorText(error) || globalIntl.formatMessage(commonMessages.somethingWentWrong)

export async function findItem(barcode: string) {
  const item = await getInventoryItem(barcode)
  throwRefusal(item)
  if (!item?._id) throw new Error()
  return item
}

/** Asks at once, and again when the connection changes. What was found stays when a later question fails. */
export function useLookup<Found>(ask: () => Promise<Found>, isWanted = true) {
  const isOnline = useAppSelector((state) => state.application.connectivity)
  const [outcome, setOutcome] = useState<Outcome<Found>>()
  const askNow = useEvent(ask)

  useEffect(() => Keyboard.dismiss(), [])
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the connection asks again
  useEffect(() => {
    const unlessFound = (next?: Outcome<Found>) => setOutcome((before) => (before?.found ? before : next))
    unlessFound(undefined)
    if (!isWanted) return
    let isLate = false
    askNow().then(
      (found) => !isLate && setOutcome({ found }),
      (error) => {
        if (isLate) return
        unlessFound(
          isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR) ? { isUnknown: true } : { failure: describeFailure(error) },
        )
      },
    )
    return () => {
      isLate = true
    }
  }, [isOnline, isWanted, askNow])

  return { ...outcome, isLoading: isWanted && !outcome }
}
