import { deviceInfo } from '../device'
import { maskBody } from '../http/mask'
import type { CrashReport } from './types'

const TRAIL_LENGTH = 100

const trail: { time: string; text: string }[] = []
let userId = ''
let attributes: Record<string, string> = {}
let address: string | undefined
let key = ''

function describe(error: unknown) {
  if (error instanceof Error) return { name: error.name, message: error.message, stack: error.stack }
  return { name: 'Error', message: typeof error === 'string' ? error : JSON.stringify(error) }
}

async function send(error: unknown, context: string, isFatal: boolean) {
  if (!address) return
  try {
    const report = {
      time: new Date().toISOString(),
      isFatal,
      context,
      error: describe(error),
      device: deviceInfo,
      userId,
      attributes,
      trail,
    }
    await fetch(address, {
      method: 'POST',
      headers: { 'content-type': 'application/json', authorization: `Bearer ${key}` },
      body: maskBody(JSON.stringify(report)),
    })
  } catch {
    // Reporting is a courtesy; without a connection the report is lost and the app goes on.
  }
}

type GlobalHandler = (error: unknown, isFatal?: boolean) => void
type ErrorUtils = { getGlobalHandler(): GlobalHandler; setGlobalHandler(handler: GlobalHandler): void }

function reportCrashes() {
  const utils = (globalThis as { ErrorUtils?: ErrorUtils }).ErrorUtils
  if (utils) {
    const before = utils.getGlobalHandler()
    utils.setGlobalHandler((error, isFatal) => {
      void send(error, 'Uncaught', !!isFatal)
      before(error, isFatal)
    })
  } else if (typeof window !== 'undefined') {
    window.addEventListener?.('error', ({ error, message }) => void send(error ?? message, 'Uncaught', true))
  }
}

export const crashReport: CrashReport = {
  start(dsn) {
    const parts = /^(https?:\/\/)([^@/]+)@([^/]+)\/(.+)$/.exec(dsn)
    if (!parts || address) return
    key = parts[2]!
    address = `${parts[1]}${parts[3]}/api/${parts[4]}/reports`
    reportCrashes()
  },
  log(text) {
    trail.push({ time: new Date().toISOString(), text })
    if (trail.length > TRAIL_LENGTH) trail.shift()
  },
  recordError(error, context = '') {
    void send(error, context, false)
  },
  setUserId(id) {
    userId = id
  },
  setAttributes(next) {
    attributes = next
  },
}
