import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useStore } from 'react-redux'
import type { RootState } from '@/store'
import { selectFinishedTasks } from '@/store/finishedTasks'

const SHOWN_MS = 250

/** The queue for the eye: while it is sent it changes more often than anybody can read or a list should be laid out. */
export function useQueue() {
  const store = useStore<RootState>()
  const [queue, setQueue] = useState(() => store.getState().backgroundSync)
  const [finished, setFinished] = useState(() => selectFinishedTasks(store.getState()))
  // The drawer keeps the screen once it was opened, and a list that nobody sees must not slow the scanning down.
  useFocusEffect(
    useCallback(() => {
      let timer: ReturnType<typeof setTimeout> | undefined
      let shownAt = 0
      const show = () => {
        timer = undefined
        shownAt = Date.now()
        setQueue(store.getState().backgroundSync)
        setFinished(selectFinishedTasks(store.getState()))
      }
      show()
      const stop = store.subscribe(() => {
        timer ??= setTimeout(show, Math.max(0, shownAt + SHOWN_MS - Date.now()))
      })
      return () => {
        stop()
        clearTimeout(timer)
      }
    }, [store]),
  )
  return { queue, finished }
}
