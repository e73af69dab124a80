import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { join } from 'node:path'
import { answerOnce, stillRunning } from './chunks'
import { serveApp, serveFile } from './files'
import { LiveUpdates } from './liveUpdates'
import { readBody } from './request'
import { type Call, findRoute, Refusal, Reply, refuse } from './router'
import { services } from './services'
import { type RecordedRequest, Steering, withoutSecrets } from './steering'
import { createWorld, runDue, type World } from './world'

export interface SandboxOptions {
  /** The gateway's port; 0 takes a free one. */
  port?: number
  host?: string
  /** Also listen on the fixed ports of the environment "local". */
  localPorts?: boolean
  /** The built browser app. */
  appFolder?: string
  /** The clock that operations and stock-check completions run by. */
  now?: () => number
}

export interface Sandbox {
  url: string
  close: () => Promise<void>
  readonly state: World['data']
}

const LOCAL_PORTS: Record<string, number> = {
  user: 3000,
  inventory: 3001,
  stockcheck: 3002,
  pos: 3003,
  catering: 3004,
  'orders-in': 3007,
  'forgot-password': 3010,
}

export async function startSandbox({
  port = 8790,
  host = '127.0.0.1',
  localPorts = true,
  appFolder = join(__dirname, '../dist/web'),
  now = Date.now,
}: SandboxOptions = {}): Promise<Sandbox> {
  const live = new LiveUpdates()
  const steering = new Steering()
  const world = createWorld(now, live.send)
  const reset = () => {
    Object.assign(world, createWorld(now, live.send))
    steering.forgetRequests()
    steering.forgetReplies()
  }
  const steeringRoutes = steering.routes(world, reset)

  /** The gateway's addresses: a service's segment, the cloud order service, steering, the app, the bench page. */
  async function answerGateway(request: IncomingMessage, response: ServerResponse) {
    const { path, query } = readAddress(request)
    const [segment = '', ...rest] = path.split('/')
    if (segment in services && segment !== 'cloud') {
      return answerService(request, response, segment, rest.join('/'), query)
    }
    if (segment === 'prod') return answerService(request, response, 'cloud', path, query)
    if (segment === 'sandbox') {
      const found = findRoute(steeringRoutes, request.method ?? '', rest.join('/'))
      if (!found) throw refuse('Address not found', 404)
      const body = await readBody(request)
      runDue(world)
      const call = { ...world, ...found, query, body, headers: request.headers } as unknown as Call
      return send(response, found.route.handle(call))
    }
    if (path === 'app') return send(response, new Reply(302, '', { headers: { location: '/app/' } }))
    if (segment === 'app') return send(response, await serveApp(appFolder, rest.join('/')))
    const file = await serveFile(join(__dirname, 'bench'), path || 'index.html')
    send(response, file ?? new Reply(404, 'Address not found'))
  }

  async function answerService(
    request: IncomingMessage,
    response: ServerResponse,
    service: string,
    path: string,
    query: Record<string, string>,
  ) {
    const method = request.method ?? ''
    const recorded: RecordedRequest = steering.record({
      time: new Date().toISOString(),
      service,
      method,
      path,
      query: withoutSecrets(query),
      headers: { ...request.headers, ...maskedHeaders(request) },
      status: 0,
    })
    response.on('finish', () => {
      recorded.status = response.statusCode
    })
    const body = await readBody(request)
    recorded.body = withoutSecrets(body)

    const planned = steering.take(recorded)
    if (planned?.drop === true) return void request.socket.destroy()
    const isOrdinary = planned?.status === undefined && planned?.body === undefined
    const key = isOrdinary ? request.headers['idempotency-key'] : undefined
    if (planned?.delay) {
      if (typeof key === 'string') {
        if (world.keys.get(key) === null) throw stillRunning()
        if (!world.keys.has(key)) world.keys.set(key, null)
      }
      await new Promise((resolve) => setTimeout(resolve, planned.delay))
      if (typeof key === 'string' && world.keys.get(key) === null) world.keys.delete(key)
    }
    if (planned && !isOrdinary) {
      const { status = 200, body: text, contentType, headers } = planned
      return send(response, new Reply(status, text, { contentType, headers }))
    }
    const reply = answer(request, service, path, query, body)
    if (planned?.drop) return void request.socket.destroy()
    send(response, reply, planned?.headers)
  }

  /** The ordinary answer: worked out in one go, so that requests are booked one after the other. */
  function answer(
    { method = '', headers }: IncomingMessage,
    service: string,
    path: string,
    query: Record<string, string>,
    body: unknown,
  ) {
    runDue(world)
    const found = findRoute(services[service] ?? [], method, path)
    const access = found?.route.access ?? 'session'
    const token =
      /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1] ??
      (access === 'cookie' ? /(?:^|; *)token=([^;]+)/.exec(headers.cookie ?? '')?.[1] : undefined)
    const userId = world.sessions.get(token ?? '')
    const user = world.data.users.find(({ _id }) => _id === userId)
    if (!user && access !== 'open') throw refuse('Session expired', 401)
    if (!found) throw refuse('Address not found', 404)
    const call = { ...world, user, params: found.params, query, body, headers } as Call
    const key = headers['idempotency-key']
    if (typeof key !== 'string') return found.route.handle(call)
    if (world.keys.get(key) === null) throw stillRunning()
    return answerOnce(call, key, () => found.route.handle(call))
  }

  const listen = (onPort: number, handle: (request: IncomingMessage, response: ServerResponse) => Promise<unknown>) => {
    const server = createServer((request, response) => {
      allowBrowsers(request, response)
      if (request.method === 'OPTIONS') return void response.writeHead(204).end()
      handle(request, response).catch((error) => {
        if (response.headersSent || response.destroyed) return
        if (!(error instanceof Refusal)) console.error(error)
        const isRefusal = error instanceof Refusal
        send(response, new Reply(isRefusal ? error.status : 500, isRefusal ? error.message : `Server error: ${error}`))
      })
    })
    server.on('upgrade', (request: IncomingMessage, socket: Socket, head: Buffer) => {
      const { path, query } = readAddress(request)
      const orderId = world.sessions.has(query.authorization ?? '')
        ? query.channelId?.replace(/^order\//, '')
        : undefined
      steering.record({
        time: new Date().toISOString(),
        service: 'websocket',
        method: 'GET',
        path,
        query: withoutSecrets(query),
        headers: { ...request.headers, ...maskedHeaders(request) },
        status: orderId === undefined ? 401 : 101,
      })
      live.connect(request, socket, head, orderId)
    })
    return new Promise<Server>((resolve, reject) => {
      server.once('error', reject)
      server.listen(onPort, host, () => resolve(server))
    })
  }

  const servers: Server[] = []
  const close = async () => {
    live.close()
    await Promise.all(
      servers.map((server) => {
        const closed = new Promise((resolve) => server.close(resolve))
        server.closeAllConnections()
        return closed
      }),
    )
  }
  try {
    servers.push(await listen(port, answerGateway))
    for (const [service, localPort] of localPorts ? Object.entries(LOCAL_PORTS) : []) {
      const answerLocal = (request: IncomingMessage, response: ServerResponse) => {
        const { path, query } = readAddress(request)
        return answerService(request, response, service, path, query)
      }
      servers.push(await listen(localPort, answerLocal))
    }
  } catch (error) {
    await close()
    throw error
  }
  const { port: gatewayPort } = servers[0]!.address() as AddressInfo
  const shownHost = host === '0.0.0.0' || host === '::' ? 'localhost' : host.includes(':') ? `[${host}]` : host
  return {
    url: `http://${shownHost}:${gatewayPort}`,
    close,
    get state() {
      return world.data
    },
  }
}

/** The path without repeated or leading slashes, and the query. */
function readAddress({ url = '/' }: IncomingMessage) {
  const [path = '', ...rest] = url.split('?')
  return {
    path: path.replace(/\/{2,}/g, '/').replace(/^\//, ''),
    query: Object.fromEntries([...new URLSearchParams(rest.join('?'))].filter(([name]) => name)),
  }
}

function maskedHeaders({ headers }: IncomingMessage) {
  return {
    ...(headers.authorization && { authorization: headers.authorization.replace(/ .*/, ' ***') }),
    ...(headers.cookie && { cookie: '***' }),
  }
}

function allowBrowsers({ headers }: IncomingMessage, response: ServerResponse) {
  response.setHeader('Access-Control-Allow-Origin', headers.origin ?? '*')
  response.setHeader('Vary', 'Origin')
  response.setHeader('Access-Control-Allow-Credentials', 'true')
  response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE, OPTIONS')
  response.setHeader(
    'Access-Control-Allow-Headers',
    'authorization, content-type, idempotency-key, sourceApp, clientRequestId, appVersion, deviceDetails, deviceId, location',
  )
  response.setHeader('Access-Control-Expose-Headers', 'x-set-cookie')
}

function send(response: ServerResponse, result: unknown, headers: Record<string, string> = {}) {
  if (response.destroyed) return
  const reply = result instanceof Reply ? result : new Reply(result === null ? 204 : 200, result ?? {})
  const { contentType, cookies = {} } = reply.extra
  const all = { ...reply.extra.headers, ...headers }
  const texts = Object.entries(cookies).map(([name, value]) => `${name}=${value}; Path=/`)
  if (texts.length) response.setHeader('set-cookie', texts)
  for (const [name, value] of Object.entries(all)) response.setHeader(name, value)
  // A page cannot read `set-cookie`, so the same text goes out under a second name.
  const cookieText = all['set-cookie'] ?? texts.join(', ')
  if (cookieText) response.setHeader('x-set-cookie', cookieText)
  response.statusCode = reply.status
  if (reply.status === 204 || reply.status === 304) return void response.end()
  const isText = reply.body === undefined || typeof reply.body === 'string' || Buffer.isBuffer(reply.body)
  response.setHeader('content-type', contentType ?? (isText ? 'text/plain; charset=utf-8' : 'application/json'))
  response.end(isText ? reply.body : JSON.stringify(reply.body))
}
