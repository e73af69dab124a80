import type { ForegroundTaskOptions, ForegroundTaskServiceModule } from './types'

/** What shows that the service runs, and keeps the app alive while it does. The task never waits for it. */
type ServiceNotice = {
  show(options: ForegroundTaskOptions): void
  update(change: { taskDesc: string }): void
  hide(): void
}

export function createService(notice: ServiceNotice): ForegroundTaskServiceModule {
  let current: symbol | undefined
  return {
    async start(task, options) {
      const run = Symbol(options.taskName)
      current = run
      notice.show(options)
      // The caller waits for the start only; the task goes on by itself.
      void (async () => {
        try {
          await task()
        } catch (error) {
          console.error(`[${options.taskName}]`, error)
        }
        if (current !== run) return
        current = undefined
        notice.hide()
      })()
    },
    isRunning: () => current !== undefined,
    async updateNotification(change) {
      if (current) notice.update(change)
    },
  }
}
