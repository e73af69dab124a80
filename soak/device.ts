import type { HttpReply, HttpRequest, Send } from '@/platform/http/types'
import { jsonReply, loginPage, textReply } from '@/testing/replies'
import { wait } from '@/utils/wait'
import type { Random } from './random'

/** The app's process. Once it has been killed, nothing it still does has any effect, and no answer reaches it. */
interface Process {
  isAlive: boolean
}

/** What becomes of requests while the network is bad. */
const fates = {
  none: 22,
  requestLost: 2,
  replyLost: 3,
  hangs: 1,
  arrivesLate: 1,
  refused500: 2,
  refused409: 1,
  booked502: 2,
  acceptedThenFails: 2,
  sessionEnds: 1,
  refused400: 1,
  refusedInside200: 2,
  loginPage: 2,
}
/** What a proxy or a service under repair makes of the tenant's configuration: a 200 that is none. */
const configurationFates = { none: 4, refusedInside200: 1, text: 1 }
type Fate = keyof typeof fates | keyof typeof configurationFates
type Kind = 'booking' | 'completion' | 'question' | 'configuration'

/** Goods that the service refuses, however often they come. */
export const BANNED_TAG = 'BANNED'

function getKind(url: string): Kind | undefined {
  if (/(offlineItems|bulk-goods-out|\/add\b.*|stockcheck\/stockcheck\/[\w-]+)$/.test(url)) return 'booking'
  if (/\/(fulfill|submit-pod|complete|user\/status)\b/.test(url)) return 'completion'
  if (/\/(user\/me|application|fields|labels)$/.test(url)) return 'configuration'
  return /operations\/status|\/location|\/join\//.test(url) ? 'question' : undefined
}

const isRefusal = (fate: Fate) => fate === 'refused400' || fate === 'refusedInside200'

interface Watchers {
  log(line: string): void
  /** A request is about to reach the server. */
  onArrival(url: string, request: HttpRequest, kind?: Kind): void
  /** The service has said no to a completion, which is then not sent again. */
  onCompletionRefused(url: string): void
}

const never = new Promise<never>(() => {})

/** The handheld under the app: what survives a killed app, and a network between it and the server that loses things. */
export function createDevice(random: Random, { log, onArrival, onCompletionRefused }: Watchers) {
  let process: Process = { isAlive: true }
  const storages = new Map<string, Map<string, string>>()
  const listeners = new Set<(state: object) => void>()
  let isConnected = true
  let isNetworkBad = true
  let isStorageFailing = false
  let requestsUnderWay = 0
  let lostOperations = 0
  const dealFate: Record<Kind, () => Fate> = {
    booking: random.dealFrom(fates),
    completion: random.dealFrom(fates),
    question: random.dealFrom(fates),
    configuration: random.dealFrom(configurationFates),
  }
  /** Keys of requests that have reached the server or still may. */
  const carriedKeys = new Set<string>()
  const met = new Set<Fate>()
  const networkState = () => ({ isConnected, isInternetReachable: isConnected })

  /** Storage as the process that asks for it sees it. */
  function openStorage(name: string) {
    const owner = process
    const values = storages.get(name) ?? new Map<string, string>()
    storages.set(name, values)
    const forLiving = async <Value>(action: () => Value) => (owner.isAlive ? action() : never)
    const getItem = (key: string) => forLiving(() => values.get(key) ?? null)
    const write = (change: () => unknown) =>
      forLiving(() => {
        if (isStorageFailing && name === 'values') throw new Error('The disk is full')
        change()
      })
    const setItem = (key: string, value: string) => write(() => values.set(key, value))
    const removeItem = (key: string) => write(() => values.delete(key))
    return {
      getItem,
      setItem,
      removeItem,
      getKeys: () => forLiving(() => [...values.keys()]),
      getItemAsync: getItem,
      setItemAsync: setItem,
      deleteItemAsync: removeItem,
    }
  }

  function openNetInfo() {
    const owner = process
    return {
      fetch: async () => networkState(),
      addEventListener(listener: (state: object) => void) {
        const tell = (state: object) => owner.isAlive && listener(state)
        listeners.add(tell)
        tell(networkState())
        return () => listeners.delete(tell)
      },
    }
  }

  function openHttp(send: Send): Send {
    const owner = process
    return async (url, request = {}) => {
      const isAborted = new Promise<never>((_, reject) => {
        const abort = () => reject(new Error('Aborted'))
        if (request.signal?.aborted) abort()
        request.signal?.addEventListener('abort', abort)
      })
      isAborted.catch(() => {})
      if (!owner.isAlive) return never
      const answer = carry(send, url, request).finally(() => (owner.isAlive ? undefined : never))
      answer.catch(() => {})
      return Promise.race([isAborted, answer])
    }
  }

  function getFate(kind: Kind | undefined, url: string, key = ''): Fate {
    const fate = isNetworkBad && isConnected && kind ? dealFate[kind]() : 'none'
    // A service does not refuse what it has booked or is about to.
    if (isRefusal(fate) && carriedKeys.has(key)) return 'none'
    // Scans that were accepted hold no completion back, so they cannot be sent again once they fail.
    if (fate === 'acceptedThenFails' && (kind === 'question' || /\/add\b|\/stockcheck\//.test(url))) return 'none'
    return fate
  }

  async function carry(send: Send, url: string, request: HttpRequest): Promise<HttpReply> {
    const kind = getKind(url)
    const key = request.headers?.['idempotency-key']
    const isBanned = String(request.body).includes(BANNED_TAG)
    const fate = isBanned ? 'refused400' : getFate(kind, url, key)
    // All drawn here, since the order in which replies come back is the machine's own.
    const [wayThereMs, wayBackMs, delayMs] = [random.between(20, 400), random.between(20, 400), random.between(0, 400)]
    const deliver = async () => {
      if (key) carriedKeys.add(key)
      onArrival(url, request, kind)
      requestsUnderWay++
      // What has left the device arrives, whether the app still waits for it or not.
      return send(url, { ...request, signal: undefined }).finally(() => requestsUnderWay--)
    }
    await wait(wayThereMs)
    if (request.signal?.aborted) return never
    if (kind) log(`${new URL(url).pathname} ${key ?? ''}: ${isConnected ? fate : 'no connection'}`)
    if (!isConnected) throw new TypeError('Network request failed')
    if (kind === 'booking') met.add(fate)
    if (kind === 'completion' && isRefusal(fate)) onCompletionRefused(url)
    switch (fate) {
      case 'requestLost':
        throw new TypeError('Network request failed')
      case 'hangs':
        return never
      case 'arrivesLate':
        if (key) carriedKeys.add(key)
        void wait(delayMs * 1000).then(deliver)
        return never
      case 'refused500':
        return textReply('Server error', 500)
      case 'refused409':
        return textReply('This request is still being worked on', 409)
      case 'refused400':
        return textReply('Not allowed', 400)
      case 'refusedInside200':
        return jsonReply({ success: false, message: 'Not now' })
      case 'text':
        return textReply('Maintenance')
      case 'loginPage':
        return loginPage
      case 'sessionEnds':
        return textReply('Session expired', 401)
      case 'acceptedThenFails':
        lostOperations++
        return jsonReply({ operationId: `lost-${lostOperations}` }, 202)
    }
    const answer = await deliver()
    await wait(wayBackMs)
    if (!isConnected || fate === 'replyLost') throw new TypeError('Network request failed')
    return fate === 'booked502' ? textReply('Bad gateway', 502) : answer
  }

  return {
    openStorage,
    openNetInfo,
    openHttp,
    isBusy: () => requestsUnderWay > 0,
    isStorageFailing: () => isStorageFailing,
    setStorageFailing(value: boolean) {
      isStorageFailing = value
    },
    isConnected: () => isConnected,
    setConnected(value: boolean) {
      if (value === isConnected) return
      isConnected = value
      for (const listener of listeners) listener(networkState())
    },
    /** Nothing goes wrong any more. Returns what never happened to a booking. */
    calm() {
      isNetworkBad = false
      isStorageFailing = false
      return Object.keys(fates).filter((fate) => !met.has(fate as Fate))
    },
    /** The old process is killed, a new one begins. */
    startProcess() {
      process.isAlive = false
      process = { isAlive: true }
    },
  }
}

export type Device = ReturnType<typeof createDevice>
