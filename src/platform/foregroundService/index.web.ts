import { createService } from './createService'

let text: string | null = null

export const ForegroundTaskService = createService({
  show: ({ taskDesc }) => {
    text = taskDesc
  },
  update: ({ taskDesc }) => {
    text = taskDesc
  },
  hide: () => {
    text = null
  },
})

/** What the notification shows; null while the service is not running. */
export const getNotification = () => text
