import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useStore } from 'react-redux'
import type { RootState } from '@/store'
import { selectFinishedTasks } from '@/store/finishedTasks'
import { drawInSteps } from '@/utils/drawInSteps'

const SHOWN_MS = 250

/** The queue for the eye: while it is sent it changes more often than anybody can read or a list should be laid out. */
export function useQueue() {
  const store = useStore<RootState>()
  const [queue, setQueue] = useState(() => store.getState().backgroundSync)
  const [finished, setFinished] = useState(() => selectFinishedTasks(store.getState()))
  // The drawer keeps the screen once it was opened, and a list that nobody sees must not slow the scanning down.
  useFocusEffect(
    useCallback(() => {
      const drawing = drawInSteps(() => {
        setQueue(store.getState().backgroundSync)
        setFinished(selectFinishedTasks(store.getState()))
      }, SHOWN_MS)
      drawing.now()
      const stopListening = store.subscribe(drawing.soon)
      return () => {
        stopListening()
        drawing.stop()
      }
    }, [store]),
  )
  return { queue, finished }
}
