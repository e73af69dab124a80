import { useState } from 'react'

/** The question whether to close the work: it comes by itself when the work is complete, and goes when it no longer is. */
export function useCompletionQuestion(isComplete: boolean) {
  const [isDeclined, setIsDeclined] = useState(false)
  if (isDeclined && !isComplete) setIsDeclined(false)
  return { isShown: isComplete && !isDeclined, show: () => setIsDeclined(false), hide: () => setIsDeclined(true) }
}
