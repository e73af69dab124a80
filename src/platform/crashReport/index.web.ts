import type { CrashReport } from './types'

// The browser build reports to nobody: trail and errors stand in its console, among the verbose lines.
export const crashReport: CrashReport = {
  start() {},
  log: (text) => console.debug('[trail]', text),
  recordError: (error, context) => console.debug('[report]', context, error),
  setUserId() {},
  setAttributes() {},
}
