import { randomBytes } from 'node:crypto'
import type { Data } from './data'
import { type Account, seed } from './seed'

export interface Picture {
  type: string
  content: Buffer
}

/** Everything the sandbox remembers. A reset makes a new one. */
export interface World {
  data: Data
  accounts: Account[]
  /** Session token to user id. */
  sessions: Map<string, string>
  /** Path under the inventory service, or storage key, to the picture kept there. */
  pictures: Map<string, Picture>
  /** Replies already given to requests with an idempotency key; null while the first one is still being worked on. */
  keys: Map<string, unknown>
  operations: Map<string, { acceptedAt: number; isRefused: boolean }>
  /** Work that falls due later; it is done before the first request after its time. */
  due: { at: number; run: () => void }[]
  now: () => number
  sendLive: (orderId: string, message: object) => void
}

export function createWorld(now: World['now'], sendLive: World['sendLive']): World {
  const { data, accounts } = seed(now())
  return {
    data,
    accounts,
    sessions: new Map(),
    pictures: new Map(),
    keys: new Map(),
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
