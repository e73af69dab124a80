import type { ForegroundTaskOptions, ForegroundTaskServiceModule } from './types'

/** What shows that the service runs, and keeps the app alive while it does. */
export type ServiceNotice = {
  show(options: ForegroundTaskOptions): unknown
  update(change: { taskDesc: string }): unknown
  hide(): unknown
}

export function createService(notice: ServiceNotice): ForegroundTaskServiceModule {
  let current: symbol | undefined
  return {
    async start(task, options) {
      const run = Symbol(options.taskName)
      current = run
      try {
        await notice.show(options)
      } catch (error) {
        if (current === run) current = undefined
        throw error
      }
      // The caller waits for the start only; the task goes on by itself.
      void (async () => {
        try {
          await task()
        } catch (error) {
          console.error(`[${options.taskName}]`, error)
        }
        if (current !== run) return
        current = undefined
        await notice.hide()
      })()
    },
    isRunning: () => current !== undefined,
    async updateNotification(change) {
      if (current) await notice.update(change)
    },
  }
}
