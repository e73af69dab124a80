import { useState } from 'react'

/** For requests that run side by side: the screen is busy until the last of them has ended. */
export function useRunningRequests() {
  const [count, setCount] = useState(0)
  function whileBusy<Reply>(request: Promise<Reply>) {
    setCount((before) => before + 1)
    return request.finally(() => setCount((before) => before - 1))
  }
  return [count > 0, whileBusy] as const
}
