/*
 * Sets up the shared `EventList` with the calls and texts of the point of sale. The list does the
 * loading and joining; this screen adds the way to `PosOrders`.
 */
import { useIntl } from 'react-intl'
import { getPosEvents, joinPos } from '@/api/pos'
import { EventList } from '@/Components/EventList/EventList'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { posProcessSelector } from '@/Screens/Pos/posProcessSelector'
import { useAppSelector } from '@/store'
import { messages } from './messages'

/** The events of the point of sale; one that the user has joined opens its orders. */
export function POS(_props: ScreenProps<{ title: string }>) {
  const { formatMessage } = useIntl()
  // Undefined when the selector finds no process, and opening an event then does nothing.
  const eventName = useAppSelector(posProcessSelector)?.name
  return (
    <EventList
      title={formatMessage(messages.title)}
      getEvents={getPosEvents}
      joinEvent={joinPos}
      joinQuestion={formatMessage(messages.joinQuestion)}
      onOpen={({ _id: eventId }) => eventName && navigateTo('PosOrders', { eventName, eventId })}
    />
  )
}
