import { useState } from 'react'
import { useEvent } from '@/utils/useEvent'

/**
 * Loads, and once more if asked meanwhile: the answer under way may be from before the change that asks. Loads never
 * overlap, and any number of askers share the one more. The function given back never changes; its promise settles
 * with a load that began after the call, and fails when that `load` throws.
 */
export function useReload(load: () => Promise<unknown>) {
  const latestLoad = useEvent(load)
  const [reload] = useState(() => {
    let running: Promise<unknown> | undefined
    let next: Promise<unknown> | undefined
    const start = () => {
      next = undefined
      running = latestLoad().finally(() => {
        running = undefined
      })
      return running
    }
    return async () => {
      if (running) next ??= running.then(start, start)
      await (next ?? start())
    }
  })
  return reload
}
