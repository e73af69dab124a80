import { useNavigation } from '@react-navigation/native'
import { useIntl } from 'react-intl'
import type { EventQuery } from '@/api/pos'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { toastFailure } from '@/Components/toastFailure'
import { type PagedList, usePagedList } from '@/Components/usePagedList'
import { type PosEvent, RESULT_LIST_CHUNK_LENGTH } from '@/constants'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { alert } from '@/platform/alert'
import { useEvent } from '@/utils/useEvent'
import { useNewest } from '@/utils/useNewest'
import { messages } from './messages'

export interface EventService {
  getEvents: (query: EventQuery) => Promise<{ data: PosEvent[] } | null>
  joinEvent: (eventId: string) => Promise<unknown>
  /** asked before the user joins an event */
  joinQuestion: string
  onOpen: (event: PosEvent) => void
}

/** The events of one service, loaded anew each time the screen comes to the front. The two actions never change. */
export function useEventList({ getEvents, joinEvent, joinQuestion, onOpen }: EventService) {
  const { formatMessage } = useIntl()
  const navigation = useNavigation()
  const list: PagedList<PosEvent> = usePagedList<PosEvent, null>({
    query: null,
    growsBy: RESULT_LIST_CHUNK_LENGTH,
    fetchPage: async (_query, { offset: held }) =>
      (await getEvents({ limit: held + RESULT_LIST_CHUNK_LENGTH, order: held ? undefined : -1 })) ?? { data: [] },
    isActive: useIsScreenActive(),
    onFailed: (error, cause) => cause !== 'more' && tellLoadFailure(error, list.rows),
  })

  // The screens that follow do not name their event: a late join must not open one that the user has turned from.
  const beginChoice = useNewest()

  const open = useEvent((event: PosEvent) => {
    beginChoice()
    if (navigation.isFocused()) onOpen(event)
  })

  async function join(event: PosEvent) {
    const isNewest = beginChoice()
    try {
      throwUnsuccessful(await joinEvent(event._id))
      if (isNewest()) open(event)
    } catch (error) {
      toastFailure(error)
    }
  }

  const askToJoin = useEvent((event: PosEvent) => {
    beginChoice()
    alert(joinQuestion, '', [
      { text: formatMessage(messages.joinCancel), style: 'cancel' },
      { text: formatMessage(messages.joinConfirm), onPress: () => void join(event) },
    ])
  })

  return { list, open, askToJoin }
}
