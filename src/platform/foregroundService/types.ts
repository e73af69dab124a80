export type ForegroundTaskOptions = {
  taskName: string
  taskTitle: string
  taskDesc: string
  taskIcon: { name: string; type: string }
  color: string
  linkingURI: string
  parameters: Record<string, unknown>
}

/** Work that goes on while the app is in the background, with a notification that tells about it. */
export type ForegroundTaskServiceModule = {
  /** The service ends when the task last given returns; a task started over another takes its place. */
  start(task: () => Promise<void>, options: ForegroundTaskOptions): Promise<void>
  isRunning(): boolean
  updateNotification(change: { taskDesc: string }): Promise<void>
}
