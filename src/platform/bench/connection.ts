// A page cannot use the browser's own offline switch, so the bench cuts the connection where the app meets it.

/** A device stays offline when the app is started again. */
const OFFLINE_KEY = 'deviceBench.offline'

let isCut = sessionStorage.getItem(OFFLINE_KEY) !== null
const sockets = new Set<WebSocket>()

const isBrowserOnline = Object.getOwnPropertyDescriptor(Navigator.prototype, 'onLine')!.get!.bind(navigator)
Object.defineProperty(navigator, 'onLine', { get: () => !isCut && isBrowserOnline(), configurable: true })

/** The app's own files lie on the device. */
function needsConnection(target: RequestInfo | URL) {
  const { href, protocol } = new URL(target instanceof Request ? target.url : target, location.href)
  return protocol.startsWith('http') && !href.startsWith(new URL('.', location.href).href)
}

const browserFetch = window.fetch.bind(window)
window.fetch = async (target, options) => {
  const failIfCut = () => {
    if (isCut && needsConnection(target)) throw new TypeError('Failed to fetch')
  }
  failIfCut()
  const reply = await browserFetch(target, options)
  failIfCut() // a request that was under way loses its reply
  return reply
}

/** Browsers refuse this port. A socket that is opened and closed at once may still send its handshake. */
const NOWHERE = 'wss://127.0.0.1:1'

window.WebSocket = class extends WebSocket {
  constructor(url: string | URL, protocols?: string | string[]) {
    super(isCut ? NOWHERE : url, protocols)
    sockets.add(this)
    this.addEventListener('close', () => sockets.delete(this))
  }
}

/** Takes the device offline, or brings it back. */
export function setOnline(isOnline: boolean) {
  if (isCut === !isOnline) return
  isCut = !isOnline
  if (isCut) {
    sessionStorage.setItem(OFFLINE_KEY, '')
    for (const socket of sockets) socket.close()
  } else sessionStorage.removeItem(OFFLINE_KEY)
  window.dispatchEvent(new Event(isCut ? 'offline' : 'online'))
}
