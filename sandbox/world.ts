import { randomBytes } from 'node:crypto'
import type { Data, Picture } from './data'
import type { Reply } from './router'
import { type Account, seed } from './seed'

/** Everything the sandbox remembers. A reset makes a new one. */
export interface World {
  data: Data
  accounts: Account[]
  /** Session token to user id. */
  sessions: Map<string, string>
  /** Item id, or the key of a history picture or signature, to the picture. */
  pictures: Map<string, Picture>
  /** Idempotency key to the reply that its request was given, once it was booked. */
  replies: Map<string, Reply>
  /** Idempotency keys of requests that are still being worked on. */
  running: Set<string>
  operations: Map<string, { acceptedAt: number; takesMs: number; isRefused: boolean }>
  /** Work that falls due later; it is done before the first request after its time. */
  due: { at: number; run: () => void }[]
  now: () => number
  sendLive: (orderId: string, message: object) => void
}

export function createWorld(now: World['now'], sendLive: World['sendLive']): World {
  const { data, accounts, pictures } = seed(now())
  return {
    data,
    accounts,
    sessions: new Map(),
    pictures,
    replies: new Map(),
    running: new Set(),
    operations: new Map(),
    due: [],
    now,
    sendLive,
  }
}

export function runDue(world: World) {
  const ready = world.due.filter((task) => task.at <= world.now())
  world.due = world.due.filter((task) => !ready.includes(task))
  for (const task of ready) task.run()
}

export const newId = (kind: string) => `${kind}-${randomBytes(6).toString('hex')}`

export const isoNow = ({ now }: Pick<World, 'now'>) => new Date(now()).toISOString()
