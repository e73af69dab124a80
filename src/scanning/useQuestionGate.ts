import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { getErrorText } from '@/api/errors'
import { commonMessages, globalIntl } from '@/i18n'
import { isQuestionOpen, onQuestionsAnswered } from '@/platform/alert/questions'
import { toast } from '@/platform/toast'
import { useEvent } from '@/utils/useEvent'

interface Options<Scan> {
  /** The screen gathers scans. */
  isList: boolean
  /** Those that waited for an answer by which the user has left the screen. */
  onLost?: (scans: Scan[]) => void
}

/**
 * Gives a function that hands scans on to the screen, but none beneath an open question. A list's scans wait for the
 * answer, and then come all at once: `hasWaited` tells them apart, for a screen that refuses scans while it is busy.
 * Elsewhere they are dropped: by then the screen may well ask for something else.
 */
export function useQuestionGate<Scan>(
  take: (scan: Scan, hasWaited?: boolean) => unknown,
  { isList, onLost }: Options<Scan>,
) {
  const navigation = useNavigation()
  const [waiting] = useState<Scan[]>([])

  const handOn = useEvent(() => {
    if (!waiting.length) return
    if (!navigation.isFocused()) return onLost?.(waiting.splice(0))
    while (waiting.length && !isQuestionOpen()) {
      try {
        take(waiting.shift()!, true)
      } catch (error) {
        // The others must not stay here: all later scans would wait behind them.
        toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong), getErrorText(error))
      }
    }
  })
  useEffect(() => {
    const stopListening = onQuestionsAnswered(handOn)
    return () => {
      stopListening()
      handOn()
    }
  }, [handOn])

  return useEvent((scan: Scan) => {
    // One that comes right after the answer stays behind those that waited for it.
    if (!isQuestionOpen() && !waiting.length) take(scan)
    else if (isList) waiting.push(scan)
  })
}
