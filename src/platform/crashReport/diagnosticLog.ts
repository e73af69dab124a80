import { ENV_ID_KEY, ENV_URL_ID_KEY, type User } from '@/constants'
import { keyValue } from '../keyValue'
import { crashReport } from '.'

/** A line of the trail that goes with the next report. */
export const crashlyticsLog = (text: string) => crashReport.log(text)

export function crashlyticsRecordError(error: unknown, context: string) {
  console.log(context, error)
  crashReport.recordError(error, context)
}

/** Sets whose reports these are. Never fails. */
export async function crashlyticsInitialize(user?: Partial<User> | null) {
  try {
    const [env, envUrl] = await Promise.all([keyValue.getItem(ENV_ID_KEY), keyValue.getItem(ENV_URL_ID_KEY)])
    crashReport.setUserId(user?.email || 'GUEST')
    crashReport.setAttributes({
      role: user?.role ?? '',
      email: user?.email ?? '',
      tenantId: user?.tenantId ?? '',
      defaultLocation: user?.defaultLocation ?? '',
      name: user?.firstName ?? '',
      id: user?._id ?? '',
      env: env ?? '',
      envUrl: envUrl?.replace(/[^/]*@|[?#].*/g, '') ?? '', // typed by hand, so maybe with a password in it
      isDev: 'false',
    })
  } catch (error) {
    crashlyticsRecordError(error, '[crashlyticsInitialise]')
  }
}
