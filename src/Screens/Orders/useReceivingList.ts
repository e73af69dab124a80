import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { throwRefusal } from '@/api/throwRefusal'
import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { useLoadedList } from '@/Components/useLoadedList'

/** A delivery's pallets or a pallet's lines. They are loaded anew each time the screen comes back to the front. */
export function useReceivingList<Row>(fetchRows: () => Promise<{ data?: Row[] } | null>) {
  const list = useLoadedList(
    async () => {
      const answer = await fetchRows()
      throwRefusal(answer)
      return answer?.data ?? []
    },
    { onFailed: tellLoadFailure },
  )
  const { reload } = list
  const hasLeft = useRef(false)
  useFocusEffect(
    useCallback(() => {
      if (hasLeft.current) reload()
      return () => {
        hasLeft.current = true
      }
    }, [reload]),
  )
  return list
}
