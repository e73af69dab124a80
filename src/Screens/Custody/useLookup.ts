import { useEffect, useState } from 'react'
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
    let isCurrent = true
    ask(code).then(
      (answer) => isCurrent && setOutcome({ code, answer }),
      (error) => {
        if (!isCurrent) return
        setOutcome({ code, error })
        tellFailure(error)
      },
    )
    return () => {
      isCurrent = false
      setOutcome(undefined)
    }
  }, [code, ask, tellFailure])

  const current = outcome?.code === code ? outcome : undefined
  return { answer: current?.answer, error: current?.error, isLoading: !!code && !current }
}
