import { useState } from 'react'

/**
 * What is being entered in a sheet. It starts from `initial` at each opening, and again when that comes to hold other
 * values; a closing sheet goes on showing it.
 */
export function useDraft<Value>(isVisible: boolean, initial: Value) {
  const [draft, setDraft] = useState(initial)
  const basis = isVisible && JSON.stringify([initial])
  const [lastBasis, setLastBasis] = useState(basis)
  if (basis !== lastBasis) {
    setLastBasis(basis)
    if (isVisible) setDraft(initial)
  }
  return [draft, setDraft] as const
}
