import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import { joinStockCheck, markStockCheckDone } from '@/api/stockCheck'
import { JoinStockCheckStatus } from '@/constants'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { useEventInFront } from '@/navigation/useEventInFront'
import { alert } from '@/platform/alert'
import { toast } from '@/platform/toast'
import { messages } from '@/Screens/StockCheck/messages'
import { selectIsOfflineMode, stockCheckProcessSelector } from '@/scanning/stockCheckProcess'
import { store, useAppDispatch, useAppSelector } from '@/store'
import { selectUserId } from '@/store/auth'
import { selectIsReplaying } from '@/store/offlineMode'
import { fetchStockCheck, STOCK_CHECK_PAGE_SIZE, setStockCheckStatus } from '@/store/stockCheck'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'

/** The pages of the list, for the search and the sort in force. */
export function useStockCheckPages() {
  const dispatch = useAppDispatch()
  const { data, loading, error } = useAppSelector((state) => state.stockCheck)
  const [search, setSearch] = useState('')
  const [sort, setSort] = useState('')
  const [isReloading, setIsReloading] = useState(false)
  // An empty page leaves the list as long as it was, and must not be asked for again and again.
  const askedOffset = useRef(0)

  const reload = useCallback(() => {
    askedOffset.current = 0
    return dispatch(fetchStockCheck({ search, sort }, true))
  }, [dispatch, search, sort])
  useFocusEffect(useCallback(() => void reload(), [reload]))

  // A load that failed for want of a connection is made up for, once the service knows what was done meanwhile.
  const isInStep = useAppSelector((state) => state.application.connectivity && !selectIsReplaying(state))
  const reloadIfFailed = useEvent(() => error !== null && reload())
  useEffect(() => {
    if (isInStep) void reloadIfFailed()
  }, [isInStep, reloadIfFailed])

  function loadMore() {
    if (store.getState().stockCheck.loading || askedOffset.current === data.length) return
    askedOffset.current = data.length
    void dispatch(fetchStockCheck({ search, sort }))
  }
  const mayHaveMore = data.length > 0 && data.length % STOCK_CHECK_PAGE_SIZE === 0
  const hasFailed = error !== null

  return {
    data,
    loading,
    hasFailed,
    sort,
    setSort,
    setSearch,
    isReloading,
    // After a failure the rows may be those of another search: only a reload goes on from there.
    handleLoadMore: mayHaveMore && !hasFailed ? loadMore : undefined,
    async handleReload() {
      setIsReloading(true)
      await reload()
      setIsReloading(false)
    },
    async reloadAfterChange() {
      // A load under way may be from before the change, and no other starts beside it.
      if (store.getState().stockCheck.loading) await reload()
      await reload()
    },
  }
}

/** Joining, opening and closing a stock check. The functions never change. */
export function useStockCheckActions(onClosed: () => Promise<void>) {
  const { formatMessage } = useIntl()
  const dispatch = useAppDispatch()
  const process = useAppSelector(stockCheckProcessSelector)
  const isOfflineMode = useAppSelector(selectIsOfflineMode)
  const userId = useAppSelector(selectUserId) ?? ''
  const [isBusy, whileBusy] = useBusy()

  async function send(call: Promise<unknown>) {
    try {
      await call
      return true
    } catch (error) {
      toast.error(formatMessage(commonMessages.error), getErrorText(error))
      return false
    }
  }

  // A late join must not hand its id to the list that is being counted for another stock check.
  const open = useEventInFront((stockCheckId: string) => {
    if (!process) return
    const { name, scanType } = process
    if (scanType === 'barcode') return navigateTo('StockCheckBatchScan', { stockCheckId })
    const title = formatMessage(messages.title)
    navigateTo('RFIDScanner', { title, name, captureLocation: true, scanType, stockCheckId })
  })

  const join = useEvent(async (id: string) => {
    if (isOfflineMode) dispatch(setStockCheckStatus(id, userId, JoinStockCheckStatus.JOINED))
    else await whileBusy(async () => (await send(joinStockCheck(id))) && open(id))
  })

  const askToJoin = useEvent((id: string) =>
    alert(formatMessage(messages.joinQuestion), '', [
      { text: formatMessage(messages.joinCancel), style: 'cancel' },
      { text: formatMessage(messages.joinConfirm), onPress: () => void join(id) },
    ]),
  )

  const afterClose = useEvent(onClosed)
  const close = useEvent(async (id: string) => {
    if (isOfflineMode) dispatch(setStockCheckStatus(id, userId, JoinStockCheckStatus.COMPLETED))
    else if (await send(markStockCheckDone(id))) await afterClose()
  })

  return { userId, isOfflineMode, isBusy, open, askToJoin, close }
}
