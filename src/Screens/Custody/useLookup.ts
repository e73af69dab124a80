import { useEffect, useState } from 'react'
import { takeAnswer } from '@/utils/takeAnswer'
import { useEvent } from '@/utils/useEvent'

/**
 * Looks a code up whenever it changes to one that is not empty. The answer always belongs to that code: what comes late
 * for an earlier one is dropped, failures too.
 */
export function useLookup<Answer>(
  code: string,
  lookUp: (code: string) => Promise<Answer>,
  onFailed: (error: unknown) => void,
) {
  const [outcome, setOutcome] = useState<{ code: string; answer?: Answer; error?: unknown }>()
  const ask = useEvent(lookUp)
  const tellFailure = useEvent(onFailed)

  useEffect(() => {
    if (!code) return
    const drop = takeAnswer(
      ask(code),
      (answer) => setOutcome({ code, answer }),
      (error) => {
        setOutcome({ code, error })
        tellFailure(error)
      },
    )
    return () => {
      drop()
      setOutcome(undefined)
    }
  }, [code, ask, tellFailure])

  const current = outcome?.code === code ? outcome : undefined
  return { answer: current?.answer, error: current?.error, isLoading: !!code && !current }
}
