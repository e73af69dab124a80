import { type Sandbox, startSandbox } from '../sandbox/server'
import { type App, startApp } from './app'
import { createDevice, type Device } from './device'
import { createRandom } from './random'

/*
 * Hundreds of goods-in records go through the queue and the offline replay while replies are lost after booking,
 * requests are refused or accepted and failed later, the connection comes and goes, the app is killed and another user
 * signs in. At the end the server's stock must equal what was scanned. A seed repeats its faults exactly:
 *
 *   npm run soak -- --seeds 200        many seeds
 *   npm run soak -- --seed 17          one seed, with everything that happened
 */

declare global {
  var soakDevice: Device
}

jest.mock('expo-sqlite/kv-store', () => ({ __esModule: true, default: globalThis.soakDevice.openStorage('values') }))
jest.mock('expo-secure-store', () => globalThis.soakDevice.openStorage('secrets'))
jest.mock('@react-native-community/netinfo', () => ({
  __esModule: true,
  default: globalThis.soakDevice.openNetInfo(),
}))
jest.mock('@/platform/http/send', () => {
  const actual = jest.requireActual('@/platform/http/send')
  // The toolkit puts its own in the place of Node's, and there it reaches no server.
  globalThis.fetch = require('node:vm').runInThisContext('fetch')
  return { ...actual, send: globalThis.soakDevice.openHttp(actual.send) }
})

const users = [
  { id: 'user-ana', name: 'Ana', email: 'ana@pellumo.example', tag: 'SOAK-ANA' },
  { id: 'user-ben', name: 'Ben', email: 'ben@pellumo.example', tag: 'SOAK-BEN' },
]

const nextTurn = setImmediate
const MINUTE = 60_000

/** Lets everything that needs no time happen. */
async function settle(device: Device) {
  for (let idleTurns = 0; idleTurns < 3; idleTurns = device.isBusy() ? 0 : idleTurns + 1)
    await new Promise((resolve) => nextTurn(resolve))
}

async function pass(device: Device, ms: number) {
  const end = Date.now() + ms
  setTimeout(() => {}, ms)
  await settle(device)
  while (Date.now() < end) {
    jest.advanceTimersToNextTimer()
    await settle(device)
  }
}

async function runSeed(seed: number, sandbox: Sandbox, log: (line: string) => void) {
  const random = createRandom(seed)
  const start = Date.now()
  const tell = (line: string) => log(`${((Date.now() - start) / 1000).toFixed(1).padStart(9)} s  ${line}`)
  const device = createDevice(random, tell)
  globalThis.soakDevice = device
  const scanned = new Map<string, number>()
  const values = device.openStorage('values')
  await values.setItem('@env_id', 'custom')
  await values.setItem('@env_url_id', sandbox.url)

  /** Something that needs the server, tried until it works; time goes on meanwhile. */
  async function finish(action: Promise<unknown>) {
    let isDone = false
    action.catch((error) => tell(`failed: ${(error as Error)?.stack}`)).finally(() => (isDone = true))
    while (!isDone) await pass(device, 200)
  }
  async function signIn(app: App, user: (typeof users)[number]) {
    device.setConnected(true)
    tell(`${user.name} signs in`)
    await finish(app.signIn(user.email))
  }

  let app = await startApp(device)
  const hasWorkWaiting = () => {
    const { backgroundSync, offlineMode } = app.getState()
    return backgroundSync.data.some(({ status }) => status !== 'success') || offlineMode.goodsInData.length > 0
  }
  function scan(user: (typeof users)[number], isOffline: boolean) {
    const reads = Array.from({ length: random.between(1, 25) }, () => ({
      tag: `${user.tag}-${random.between(1, 9)}`,
      quantityChange: random.between(1, 4),
      scanTime: new Date().toISOString(),
    }))
    for (const { tag, quantityChange } of reads) scanned.set(tag, (scanned.get(tag) ?? 0) + quantityChange)
    tell(`${user.name} scans ${reads.length} records${isOffline ? ' in offline mode' : ''}`)
    if (isOffline) return app.scanOffline(reads)
    app.setChunkSize(random.between(1, 12))
    app.scan(reads.map((read) => ({ itemTag: read.tag, quantity: read.quantityChange, time: read.scanTime })))
  }

  const dealStep = random.dealFrom({
    scan: 8,
    scanOffline: 2,
    network: 4,
    kill: 2,
    signOut: 1,
    endSession: 1,
    retry: 1,
    clear: 2,
    nothing: 8,
  })
  const dealPause = random.dealFrom({ moment: 5, while: 4 })
  await signIn(app, users[0]!)
  for (let count = 0; count < 60; count++) {
    const user = users.find(({ id }) => id === app.getUserId())
    if (!user) {
      await signIn(app, users[random.between(0, 1)]!)
      continue
    }
    const step = dealStep()
    const isEnd = step === 'kill' || step === 'signOut' || step === 'endSession'
    if (step === 'scan' || step === 'scanOffline' || (isEnd && !hasWorkWaiting())) {
      scan(user, step === 'scanOffline')
      await pass(device, random.between(0, 900))
    }
    if (step === 'network') device.setConnected(!device.isConnected())
    if (step === 'retry') app.retry()
    if (step === 'clear') app.clear()
    if (isEnd || step === 'network') tell(`${step}${step === 'network' ? `: ${device.isConnected()}` : ''}`)
    if (step === 'kill') app = await startApp(device)
    if (step === 'signOut') await finish(app.signOut())
    if (step === 'endSession') await finish(app.endSession())
    await pass(device, dealPause() === 'moment' ? random.between(0, 900) : random.between(1000, 10 * MINUTE))
  }

  tell('the network is good from now on')
  const neverMet = device.calm()
  for (const user of users) {
    for (let round = 0; ; round++) {
      if (round > 50) throw new Error(`${user.name}'s work never gets through`)
      // A session may still end by a request that was sent while the network was bad.
      if (app.getUserId() !== user.id) {
        await finish(app.endSession())
        await signIn(app, user)
      }
      device.setConnected(true)
      const { backgroundSync, offlineMode } = app.getState()
      const isThrough = backgroundSync.data.every(({ status }) => status === 'success')
      if (isThrough && !offlineMode.goodsInData.length && !offlineMode.loading) break
      if (backgroundSync.data.some(({ status }) => status === 'error' || status === 'paused')) app.retry()
      void app.replay()
      void app.refresh()
      await pass(device, MINUTE)
    }
  }

  const { items, variants, history } = sandbox.state
  const booked = new Map<string, number>()
  const bookedBy = new Set<string>()
  for (const { _id, tag } of items.filter((item) => item.tag.startsWith('SOAK-'))) {
    booked.set(
      tag,
      variants.reduce((sum, one) => sum + (one.inventoryId === _id ? one.quantity : 0), 0),
    )
    for (const entry of history) if (entry.itemId === _id) bookedBy.add(`${tag.split('-')[1]} by ${entry.user}`)
  }
  const sorted = (counts: Map<string, number>) => Object.fromEntries([...counts].sort())
  expect(sorted(booked)).toEqual(sorted(scanned))
  for (const line of bookedBy) expect(line).toMatch(/ANA by Ana|BEN by Ben/)
  return neverMet
}

const { SOAK_SEED, SOAK_SEEDS = 3 } = process.env
const seeds = Array.from({ length: Number(SOAK_SEEDS) }, (_, index) => Number(SOAK_SEED ?? 1) + index)
/** Of each seed that went through, the faults that no booking of it met. */
const neverMet: string[][] = []

test.each(seeds)(
  'seed %i: what was scanned is in stock, once and under its user',
  async (seed) => {
    const lines: string[] = []
    for (const method of ['log', 'error', 'warn'] as const)
      jest
        .spyOn(console, method)
        .mockImplementation((...words) => void lines.push(`            ${words.map(String).join(' ')}`))
    jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate', 'queueMicrotask', 'performance'] })
    const sandbox = await startSandbox({ port: 0, localPorts: false })
    try {
      neverMet.push(await runSeed(seed, sandbox, (line) => lines.push(line)))
    } catch (error) {
      throw new Error(`Seed ${seed}\n${lines.join('\n')}\n${error}`)
    } finally {
      await sandbox.close()
      jest.useRealTimers()
      if (process.env.SOAK_LOG) process.stdout.write(`${lines.join('\n')}\n`)
    }
  },
  120_000,
)

// One seed alone may miss one.
const testAll = seeds.length > 1 ? test : test.skip
testAll('every kind of fault happened', () => {
  expect(neverMet.reduce((rest, one) => rest.filter((fate) => one.includes(fate)))).toEqual([])
})
