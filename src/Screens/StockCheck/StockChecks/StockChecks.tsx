/*
 * Lists the stock checks with search and sort, and lets the user join, open or close them. Rows
 * and paging come from useStockCheckPages and the actions from useStockCheckActions, which is
 * given reloadAfterChange so that an accepted close fetches the list anew. The user's status in a
 * check decides its tint, whether it is disabled, and what a tap or a swipe does.
 */
import { useCallback, useState } from 'react'
import { useIntl } from 'react-intl'
import { Image, StyleSheet } from 'react-native'
import { BottomSwipeContainer } from '@/Components/BottomSwipeContainer/BottomSwipeContainer'
import { IconResultItem } from '@/Components/IconResultItem/IconResultItem'
import { Images } from '@/Components/Images/Images'
import { OfflineBar } from '@/Components/OfflineBar/OfflineBar'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { QueryBar } from '@/Components/QueryBar/QueryBar'
import type { QueryType } from '@/Components/Results/QueryTypes'
import { Results } from '@/Components/Results/Results'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import {
  getJoinStockCheckStatus,
  getStockCheckResultItemTintingColor,
  isStockCheckResultItemDisabled,
  JoinStockCheckStatus,
  type StockCheck,
  stockCheckSortOptions,
} from '@/constants'
import { messages } from '@/Screens/StockCheck/messages'
import { NamedColors, scale } from '@/theme'
import { useStockCheckActions, useStockCheckPages } from './useStockChecks'

/** The tenant's stock checks, each tinted by how far the user has got with it. */
export function StockChecks() {
  const { formatMessage, formatDate } = useIntl()
  const pages = useStockCheckPages()
  const { userId, isOfflineMode, isBusy, open, askToJoin, close } = useStockCheckActions(pages.reloadAfterChange)
  // QueryBar and Results are siblings, so the query that is open in the bar is kept here and
  // handed on to the list as mirroredQuery.
  const [openQuery, setOpenQuery] = useState<QueryType | null>(null)

  // The three actions keep their identity, so in practice a new renderer comes only with another
  // user or another locale.
  const renderCheck = useCallback(
    ({ item: check, index }: { item: StockCheck; index: number }) => {
      const status = getJoinStockCheckStatus(check, userId)
      const isJoined = status === JoinStockCheckStatus.JOINED
      // isEven counts rows from one: index 1, the second row, gives 1 % 2 === 1 and is even, while
      // index 0 is not.
      const item = (
        <IconResultItem
          primaryText={check.name}
          secondaryText={check.updatedAt ? formatDate(check.updatedAt) : ''}
          icon={Images.ClipboardCheckmark}
          color={getStockCheckResultItemTintingColor(status)}
          disabled={isStockCheckResultItemDisabled(status)}
          isEven={index % 2 === 1}
          onPress={() => (isJoined ? open : askToJoin)(check._id)}
        />
      )
      // Only a check the user has joined can be swiped to close; the others stay plain rows.
      if (!isJoined) return item
      // If this place in the list comes to show another check, the changed key makes React mount a
      // new SwipeRow, so no swipe state carries over.
      return (
        <SwipeRow
          key={check._id}
          renderActions={(row, translation) => (
            <BottomSwipeContainer
              row={row}
              translation={translation}
              icon={<Image source={Images.CheckWhite} style={styles.check} />}
              label={formatMessage(messages.close)}
              rowName={check.name}
              color={NamedColors.Green_1}
              onPress={() => void close(check._id)}
            />
          )}
        >
          {item}
        </SwipeRow>
      )
    },
    [userId, open, askToJoin, close, formatMessage, formatDate],
  )

  // A failed load in offline mode shows as failed only when there is nothing to list: with 20 rows
  // hasFailed is false, with 0 rows it is true.
  return (
    <ScanStepParts.Container>
      <QueryBar
        onSearchSubmit={pages.setSearch}
        handleSubmitSort={pages.setSort}
        sortQuery={pages.sort}
        sortOptions={stockCheckSortOptions}
        mirrorOpenQuery={setOpenQuery}
      />
      {isOfflineMode && <OfflineBar>{formatMessage(messages.offlineMode)}</OfflineBar>}
      <Results
        items={pages.data}
        resultItem={renderCheck}
        handleLoadMore={pages.handleLoadMore}
        handleReload={pages.handleReload}
        isReloading={pages.isReloading}
        isLoading={pages.loading}
        // The bar says already why the rows are those of the last load.
        hasFailed={pages.hasFailed && !(isOfflineMode && pages.data.length)}
        mirroredQuery={openQuery}
      />
      <ScreenTitle>{formatMessage(messages.title)}</ScreenTitle>
      {isBusy && <BusyLayer />}
    </ScanStepParts.Container>
  )
}

const styles = StyleSheet.create({ check: { width: scale(21), height: scale(21), resizeMode: 'contain' } })
