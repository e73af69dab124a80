/*
 * Shows a paged list of events and lets the user open one or ask to join it. `useEventList` does
 * the loading and the joining; this component turns each event into a row and the list's state
 * into the props of `Results`. Pressing a row takes one of two paths: a joined event opens at
 * once, any other goes through a question first and opens after a successful join, if the user has
 * made no other choice meanwhile.
 */
import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { IconResultItem } from '@/Components/IconResultItem/IconResultItem'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { Images } from '@/Components/Images/Images'
import { Results } from '@/Components/Results/Results'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import {
  getJoinPosStatus,
  getPosResultItemTintingColor,
  isPosResultItemDisabled,
  JoinPosStatus,
  type PosEvent,
} from '@/constants'
import { useAppSelector } from '@/store'
import { selectUserId } from '@/store/auth'
import { messages } from './messages'
import { type EventService, useEventList } from './useEventList'

/** The first screen of the point of sale and of catering: events to join and open, tinted by the user's part in them. */
export function EventList({ title, ...service }: EventService & { title: string }) {
  const { formatMessage, formatDate } = useIntl()
  // An empty id stands in until the store has a user, so the status is always worked out from a
  // string.
  const userId = useAppSelector(selectUserId) ?? ''
  const { list, open, askToJoin } = useEventList(service)

  // Kept between renders so that the list gets the same function. `open` and `askToJoin` never
  // change, so in practice a new user or a new date format renews it.
  const renderEvent = useCallback(
    ({ item: event, index }: { item: PosEvent; index: number }) => {
      // One status decides the row's colour, whether it can be pressed and what a press does, so
      // the three cannot disagree.
      const status = getJoinPosStatus(event, userId)
      return (
        <IconResultItem
          primaryText={event.name}
          secondaryText={event.updatedAt ? formatDate(event.updatedAt) : ''}
          icon={Images.ClipboardCheckmark}
          color={getPosResultItemTintingColor(status)}
          disabled={isPosResultItemDisabled(status)}
          isEven={index % 2 === 1}
          onPress={() => (status === JoinPosStatus.JOINED ? open : askToJoin)(event)}
          testID="event-row"
        />
      )
    },
    [userId, open, askToJoin, formatDate],
  )

  return (
    <ScanStepParts.Container>
      <IllustratedHeader title={formatMessage(messages.chooseEvent)} picture={Images.Event} />
      <Results
        items={list.rows}
        resultItem={renderEvent}
        handleLoadMore={list.loadMore}
        handleReload={list.reload}
        isReloading={list.isReloading}
        // Asking for more mostly finds nothing new, so it goes without a spinner.
        isLoading={list.isReloading}
        hasFailed={list.hasFailed}
      />
      <ScreenTitle>{title}</ScreenTitle>
    </ScanStepParts.Container>
  )
}
