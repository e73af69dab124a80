/** Takes reports of crashes and of errors that were met, with what led up to them. Nothing here ever fails. */
export type CrashReport = {
  /** Starts reporting, unless `dsn` is empty. It names the service's public key, host and project: `https://KEY@HOST/PROJECT`. */
  start(dsn: string): void
  /** A line of the trail that goes with the next report. */
  log(text: string): void
  recordError(error: unknown, context?: string): void
  setUserId(id: string): void
  setAttributes(attributes: Record<string, string>): void
}
