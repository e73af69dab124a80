import type { ScreenProps } from '@/navigation/routes'
import { History } from '../History/History'

interface ConfirmHistoryParams {
  /** the item's id */
  _id: string
  /** hears of each comment that was saved */
  commentAdded: (text: string) => void
}

/** Takes a comment on the item that a process has just booked. */
export function ConfirmHistory({ navigation, route }: ScreenProps<ConfirmHistoryParams>) {
  const { _id, commentAdded } = route.params ?? {}
  return <History _id={_id} canAddComment commentAdded={commentAdded} close={navigation.goBack} />
}
