import type { HttpReply, HttpRequest, Send } from '@/platform/http/types'
import type { Random } from './random'

/** The app's process. Once it has been killed, nothing it still does has any effect, and no answer reaches it. */
export interface Process {
  isAlive: boolean
}

/** What becomes of requests while the network is bad. */
const fates = {
  none: 16,
  requestLost: 2,
  replyLost: 3,
  hangs: 1,
  arrivesLate: 1,
  refused500: 2,
  refused409: 1,
  booked502: 2,
  acceptedThenFails: 2,
  sessionEnds: 1,
}
export type Fate = keyof typeof fates

const never = new Promise<never>(() => {})
const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))
const reply = (status: number, body: string, type = 'text/plain'): HttpReply => ({
  status,
  ok: status < 300,
  headers: { 'content-type': type },
  body,
})

/** The handheld under the app: what survives a killed app, and a network between it and the server that loses things. */
export function createDevice(random: Random, log: (line: string) => void) {
  let process: Process = { isAlive: true }
  const storages = new Map<string, Map<string, string>>()
  const listeners = new Set<(state: object) => void>()
  let isConnected = true
  let isNetworkBad = true
  let requestsUnderWay = 0
  let lostOperations = 0
  const dealFate = { booking: random.dealFrom(fates), status: random.dealFrom(fates) }
  const met = new Set<Fate>()
  const networkState = () => ({ isConnected, isInternetReachable: isConnected })

  /** Storage as the process that asks for it sees it. */
  function openStorage(name: string) {
    const owner = process
    const values = storages.get(name) ?? new Map<string, string>()
    storages.set(name, values)
    const forLiving = async <Value>(action: () => Value) => (owner.isAlive ? action() : never)
    const getItem = (key: string) => forLiving(() => values.get(key) ?? null)
    const setItem = (key: string, value: string) => forLiving(() => void values.set(key, value))
    const removeItem = (key: string) => forLiving(() => void values.delete(key))
    return {
      getItem,
      setItem,
      removeItem,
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

  async function carry(send: Send, url: string, request: HttpRequest): Promise<HttpReply> {
    const kind = url.endsWith('offlineItems') ? 'booking' : url.endsWith('operations/status') ? 'status' : undefined
    const fate = isNetworkBad && kind ? dealFate[kind]() : 'none'
    // All drawn here, since the order in which replies come back is the machine's own.
    const [wayThereMs, wayBackMs, delayMs] = [random.between(20, 400), random.between(20, 400), random.between(0, 400)]
    const deliver = async () => {
      requestsUnderWay++
      // What has left the device arrives, whether the app still waits for it or not.
      return send(url, { ...request, signal: undefined }).finally(() => requestsUnderWay--)
    }
    await wait(wayThereMs)
    if (request.signal?.aborted) return never
    if (kind) log(`${kind} request: ${isConnected ? fate : 'no connection'}`)
    if (!isConnected) throw new TypeError('Network request failed')
    if (kind === 'booking') met.add(fate)
    switch (fate) {
      case 'requestLost':
        throw new TypeError('Network request failed')
      case 'hangs':
        return never
      case 'arrivesLate':
        void wait(delayMs * 1000).then(deliver)
        return never
      case 'refused500':
        return reply(500, 'Server error')
      case 'refused409':
        return reply(409, 'This request is still being worked on')
      case 'sessionEnds':
        return reply(401, 'Session expired')
      case 'acceptedThenFails':
        if (kind === 'status') break
        lostOperations++
        return reply(202, JSON.stringify({ operationId: `lost-${lostOperations}` }), 'application/json')
    }
    const answer = await deliver()
    await wait(wayBackMs)
    if (!isConnected || fate === 'replyLost') throw new TypeError('Network request failed')
    return fate === 'booked502' ? reply(502, 'Bad gateway') : answer
  }

  return {
    openStorage,
    openNetInfo,
    openHttp,
    isBusy: () => requestsUnderWay > 0,
    isConnected: () => isConnected,
    setConnected(value: boolean) {
      if (value === isConnected) return
      isConnected = value
      for (const listener of listeners) listener(networkState())
    },
    /** Nothing goes wrong any more. Returns what never happened to a booking. */
    calm() {
      isNetworkBad = false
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
