/*
 * Gives the shared event list its catering calls for loading and joining, and leads from an opened
 * event to its days. The event's updatedAt travels on as cateringDay, the date from which the next
 * screen works out its four days, and its _id as the id that the later card calls need.
 */
import { useIntl } from 'react-intl'
import { EventList } from '@/Components/EventList/EventList'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { getCateringEvents, joinCatering } from '@/Screens/Catering/cateringApi'
import { messages } from '@/Screens/Catering/messages'

/** The catering events; one that the user has joined opens its days. */
export function CateringEvent(_props: ScreenProps<{ title: string }>) {
  const { formatMessage } = useIntl()
  const title = formatMessage(messages.title)
  return (
    <EventList
      title={title}
      getEvents={getCateringEvents}
      joinEvent={joinCatering}
      joinQuestion={formatMessage(messages.joinQuestion)}
      onOpen={({ _id, updatedAt }) =>
        navigateTo('CateringDay', { title, cateringDay: updatedAt, cateringEventId: _id })
      }
    />
  )
}
