import { commonMessages, globalIntl } from '@/i18n'
import { TIME_LIMIT_MS } from '@/platform/http/types'
import { getNetworkState } from '@/platform/network'

const CHECK_MS = 30_000
const MAX_CHECKS = TIME_LIMIT_MS / CHECK_MS

/**
 * Runs a request that must not hang: it is given up once the internet is gone, after two minutes at the latest, or
 * when the given signal says so.
 */
export async function guardRequest<Reply>(send: (signal: AbortSignal) => Promise<Reply>, stop?: AbortSignal) {
  const controller = new AbortController()
  const abort = () => controller.abort()
  // Not every request listens to the signal, and none that does has a text for the user.
  const givenUp = new Promise<never>((_, reject) => {
    controller.signal.addEventListener('abort', () =>
      reject(new TypeError(globalIntl.formatMessage(commonMessages.noConnection))),
    )
  })
  let checks = 0
  const timer = setInterval(async () => {
    checks++
    if (checks >= MAX_CHECKS || !(await getNetworkState()).isInternetReachable) abort()
  }, CHECK_MS)
  stop?.addEventListener('abort', abort)
  try {
    return await Promise.race([send(controller.signal), givenUp])
  } finally {
    clearInterval(timer)
    stop?.removeEventListener('abort', abort)
  }
}
