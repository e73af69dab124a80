/*
 * Runs the sandbox's HTTP servers: a gateway that picks the service by the first path segment and,
 * if wanted, one fixed port per service. Service requests are recorded, matched against planned
 * replies, held back if need be and then answered by a route. All servers work on one shared world
 * object, which a reset refills in place. Booking itself runs without a pause, so waiting has to
 * happen before it.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http'
import type { AddressInfo, Socket } from 'node:net'
import { join } from 'node:path'
import { serveBench } from './benchPage'
import { answerOnce, holdBack } from './chunks'
import { allOrNothing, type Data } from './data'
import { serveApp } from './files'
import { allowBrowsers, keyOf, readAddress, send, sendError } from './http'
import { LiveUpdates } from './liveUpdates'
import { readBody } from './request'
import { type Call, findRoute, Reply, refuse } from './router'
import { services } from './services'
import { Steering } from './steering'
import { createWorld, runDue } from './world'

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
  /** The gateway's address, without a final slash. */
  url: string
  close: () => Promise<void>
  readonly state: Data
}

/**
 * These don't move with the port option, so two sandboxes on the same host can't both listen on
 * them; the second one fails to start.
 */
const LOCAL_PORTS: Record<string, number> = {
  user: 3000,
  inventory: 3001,
  stockcheck: 3002,
  pos: 3003,
  catering: 3004,
  'orders-in': 3007,
  'forgot-password': 3010,
}

/**
 * The path is the one within the service: the gateway cuts off the service's segment, except for
 * "cloud", whose routes include "prod".
 */
interface Address {
  service: string
  path: string
  query: Record<string, string>
}

type Handle = (request: IncomingMessage, response: ServerResponse) => unknown

export async function startSandbox({
  port = 8790,
  host = '127.0.0.1',
  localPorts = true,
  appFolder = join(__dirname, '../dist/web'),
  now = Date.now,
}: SandboxOptions = {}): Promise<Sandbox> {
  const live = new LiveUpdates()
  const world = createWorld(now, live.send)
  // A reset copies a new world into the same object. Replacing the object instead would leave
  // steering and the functions below working on the old one.
  const steering = new Steering(world, () => Object.assign(world, createWorld(now, live.send)))

  /** The ordinary answer: worked out in one go, so that requests are booked one after the other. */
  function answer(request: IncomingMessage, { service, path, query }: Address, body: unknown, later?: number) {
    const { method = '', headers } = request
    runDue(world)
    const found = findRoute(services[service] ?? [], method, path)
    // An unknown address counts as needing a session, so a caller without one gets 401 there, and
    // only a signed-in caller gets 404.
    const access = found?.route.access ?? 'session'
    // A bearer token goes first; the cookie is read only for routes that ask for it.
    const token =
      /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1] ??
      (access === 'cookie' ? /(?:^|; *)token=([^;]+)/.exec(headers.cookie ?? '')?.[1] : undefined)
    const userId = world.sessions.get(token ?? '')
    // The user is looked up for each request, so a session whose user is no longer in the data
    // counts as expired.
    const user = world.data.users.find(({ _id }) => _id === userId)
    if (!user && access !== 'open') throw refuse('Session expired', 401)
    if (!found) throw refuse('Address not found', 404)
    // On open routes the user may be undefined in spite of the cast.
    const call = { ...world, user, params: found.params, query, body, headers, later } as Call
    const handle = () => found.route.handle(call)
    // A handler may throw after changing part of the data; the wrapper takes such changes back.
    // GET handlers run without it and so must not change data.
    const book = method === 'GET' ? handle : () => allOrNothing(call.data, handle)
    const key = keyOf(request)
    return key ? answerOnce(call, key, book) : book()
  }

  async function answerService(request: IncomingMessage, response: ServerResponse, address: Address) {
    const recorded = steering.record(request, address)
    // A dropped connection never finishes its response, so its record gets no status from here.
    response.on('finish', () => {
      recorded.status = response.statusCode
    })
    // The plan is taken only after the body has been read, so a request that breaks off earlier
    // doesn't use one up.
    const body = await readBody(request)
    steering.recordBody(recorded, body)
    const planned = steering.takeReply(recorded)
    if (planned?.drop === true) return request.socket.destroy()
    // A planned status or body takes the route's place: nothing is booked and no session is
    // checked.
    if (planned?.status !== undefined || planned?.body !== undefined) {
      await holdBack(planned.delay, undefined, world)
      const { status = 200, contentType, headers } = planned
      return send(response, new Reply(status, planned.body, { contentType, headers }))
    }
    await holdBack(planned?.delay, keyOf(request), world)
    const reply = answer(request, address, body, planned?.later)
    // Only a lost reply is left here: the booking above stands, and the client can't tell.
    if (planned?.drop) return request.socket.destroy()
    send(response, reply, planned?.headers)
  }

  /** The gateway's addresses: a service's segment, the cloud order service, steering, the app, the bench page. */
  async function answerGateway(request: IncomingMessage, response: ServerResponse) {
    const { path, query } = readAddress(request)
    const [segment = '', ...rest] = path.split('/')
    const inner = rest.join('/')
    // The whole path is passed on, while the next line passes it without its segment:
    // "inventory/inventory/item" becomes "inventory/item".
    if (segment === 'prod') return answerService(request, response, { service: 'cloud', path, query })
    if (segment in services) return answerService(request, response, { service: segment, path: inner, query })
    // Steering goes past answerService, so its own requests are neither recorded nor met by
    // planned replies.
    if (segment === 'sandbox')
      return send(response, steering.answer(request.method, inner, query, await readBody(request)))
    if (path === 'app') return send(response, new Reply(302, '', { headers: { location: '/app/' } }))
    if (segment === 'app') return send(response, await serveApp(appFolder, inner, request.headers['accept-encoding']))
    send(response, await serveBench(world, path))
  }

  function openSocket(request: IncomingMessage, socket: Socket, head: Buffer) {
    const { path, query } = readAddress(request)
    // The token comes in the query, since browsers can't set headers on a WebSocket.
    const isKnown = world.sessions.has(query.authorization ?? '')
    steering.record(request, { service: 'websocket', path, query }).status = isKnown ? 101 : 401
    live.connect(request, socket, head, isKnown ? query.channelId?.replace('order/', '') : undefined)
  }

  const servers: Server[] = []
  async function listen(onPort: number, handle: Handle) {
    const server = createServer(async (request, response) => {
      allowBrowsers(request, response)
      if (request.method === 'OPTIONS') return response.writeHead(204).end()
      try {
        // Without the await, a rejected promise would escape the catch and the request would stay
        // unanswered.
        await handle(request, response)
      } catch (error) {
        sendError(response, error)
      }
    })
    // A connection that closes just when the app uses it again would look like a lost request.
    server.keepAliveTimeout = 600_000
    server.on('upgrade', openSocket)
    await new Promise<void>((resolve, reject) => {
      server.once('error', reject)
      server.listen(onPort, host, resolve)
    })
    servers.push(server)
    return server.address() as AddressInfo
  }

  const close = async () => {
    // Live sockets go first: closeAllConnections leaves upgraded connections alone, and
    // server.close waits for them.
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
    const gateway = await listen(port, answerGateway)
    for (const [service, localPort] of localPorts ? Object.entries(LOCAL_PORTS) : []) {
      // The port already names the service, so the path has no segment to cut off.
      await listen(localPort, (request, response) =>
        answerService(request, response, { service, ...readAddress(request) }),
      )
    }
    const name = ['0.0.0.0', '::'].includes(host) ? 'localhost' : host.includes(':') ? `[${host}]` : host
    return {
      url: `http://${name}:${gateway.port}`,
      close,
      // Read anew each time, because a reset puts another data object into the world.
      get state() {
        return world.data
      },
    }
  } catch (error) {
    // If a later port is taken, the servers already listening are closed before the error is
    // passed on.
    await close()
    throw error
  }
}
