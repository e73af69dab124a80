import type * as Sentry from '@sentry/react-native'
import { maskBody } from '../http/mask'
import type { CrashReport } from './types'

/** Undefined in a build without a key, which then never loads the package. */
let service: typeof Sentry | undefined

/** Addresses name items and orders, and those of live updates hold the session token. */
const withoutSecrets = (text: string) =>
  maskBody(text)
    .replace(/\b(https?|wss?):\/\/[^\s"'\\]+/gi, '[address]')
    .replace(/(token\\*["']?\s*[:=]\s*\\*["']?)[^\s"'\\,;&}]+/gi, '$1***')

/** Crashes come here without passing `recordError`. `extra` is where a thrown record would stand, whole. */
function cleanReport({ request, extra, ...report }: Sentry.ErrorEvent): Sentry.ErrorEvent {
  report.message &&= withoutSecrets(report.message)
  for (const error of report.exception?.values ?? []) error.value &&= withoutSecrets(error.value)
  return report
}

export const crashReport: CrashReport = {
  start(dsn) {
    if (!dsn) return
    service = require('@sentry/react-native') as typeof Sentry
    service.init({
      dsn,
      // The automatic trail would hold every request's address and all that is written to the console.
      integrations: (usual) => usual.filter(({ name }) => name !== 'Breadcrumbs'),
      beforeSend: cleanReport,
    })
  },
  log: (text) => service?.addBreadcrumb({ message: withoutSecrets(text) }),
  recordError: (error, context = '') =>
    service?.captureException(error, { tags: { context: withoutSecrets(context) } }),
  setUserId: (id) => service?.setUser({ id }),
  setAttributes: (attributes) => service?.setTags(attributes),
}
