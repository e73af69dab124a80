import { runInThisContext } from 'node:vm'
import { type Sandbox, startSandbox } from '../sandbox/server'
import { type App, startApp } from './app'
import { createDevice, type Device } from './device'
import { createRandom } from './random'
import { type Work, workKinds } from './work'

/*
 * Every kind of work goes through the queue and the offline replay while replies are lost after booking, requests are
 * refused (inside a 200 too, some for ever) or accepted and failed later, the configuration is answered oddly, the
 * connection comes and goes, the storage fails, the app is killed and another user signs in, also during a submit or
 * between the halves of a move. At the end the server must hold what was scanned, once, the device must remember what is
 * between two places, and nothing may have gone out under the wrong user. A seed repeats its faults exactly:
 *
 *   npm run soak -- --seeds 200        many seeds
 *   npm run soak -- --seed 17          one seed, with everything that happened
 */

declare global {
  var soakDevice: Device
}

jest.mock('@/platform/keyValue/table', () => ({
  table: globalThis.soakDevice.openStorage('values'),
  readAll: () => Promise.reject(new Error('Each value is read by itself')),
}))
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

// Modules that remember nothing of a process are loaded once: that is most of the cost of a restart.
for (const name of [
  '@reduxjs/toolkit',
  'react-redux',
  'react-native',
  'expo-file-system',
  '@/i18n',
  '@/constants',
  '@/theme',
  '@/platform/device',
]) {
  const loaded = jest.requireActual(name)
  jest.doMock(name, () => loaded)
}

// The toolkit's stand-in for it is many times slower.
globalThis.structuredClone = runInThisContext('structuredClone')

const users = [
  { id: 'user-ana', name: 'Ana', email: 'ana@pellumo.example' },
  { id: 'user-ben', name: 'Ben', email: 'ben@pellumo.example' },
]

const nextTurn = setImmediate
const MINUTE = 60_000
const longestPauseMs = { moment: 900, seconds: 20_000, minutes: 5 * MINUTE }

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
  const data = sandbox.state
  // The sandbox copies its data at every booking.
  Object.assign(data, {
    variants: [],
    history: [],
    flowOrders: [],
    orders: [],
    custodyOrders: [],
    locations: [],
    items: data.items.filter(({ tag }) => tag === 'BOLT-M8'),
  })
  const works: (Work & { isRefusedForEver: boolean })[] = []
  /** Work that is in memory only, and work that was when the app was killed: its user was not told that it is stored. */
  const unstored = new Set<Work>()
  const maybeLost = new Set<Work>()
  const warnedOf = new Set<Work>()
  const refusedCompletions = new Set<string>()
  const tokenOwners = new Map<string, string>()
  const faults: string[] = []
  const getNames = (text: string): string[] => text.match(/\b(Ana|Ben)-\d+\b/g) ?? []

  const device = createDevice(random, {
    log: tell,
    onArrival(url, { headers, body }, kind) {
      const sender = tokenOwners.get(headers?.authorization ?? '')
      for (const name of new Set(getNames(`${url} ${body}`))) {
        if (sender && !name.startsWith(sender)) faults.push(`${name} went out under ${sender}`)
        const work = works.find((one) => one.name === name)!
        if (kind === 'completion' && work.countUnits() < work.units) faults.push(`${name} was completed too early`)
      }
    },
    onCompletionRefused: (url) => refusedCompletions.add(getNames(url)[0]!),
  })
  globalThis.soakDevice = device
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
    await finish(app.signIn(user, (token) => tokenOwners.set(`Bearer ${token}`, user.name)))
  }

  let app = await startApp(device)
  const dealKind = random.dealFrom({
    goodsIn: 3,
    goodsOut: 2,
    move: 2,
    flowStep: 2,
    jobCount: 2,
    offlineGoodsIn: 4,
    offlineReadings: 2,
    bannedGoodsIn: 1,
    bannedGoodsOut: 1,
    lateReadings: 1,
  })
  function submit(user: (typeof users)[number], kind: keyof typeof workKinds) {
    const name = `${user.name}-${works.length + 1}`
    const isRefusedForEver = ['bannedGoodsIn', 'bannedGoodsOut', 'lateReadings'].includes(kind)
    const work = { ...workKinds[kind]({ name, userId: user.id, random, data }), isRefusedForEver }
    works.push(work)
    unstored.add(work)
    tell(`${name}: ${kind}, ${work.units} units`)
    app.setChunkSize(random.between(2, 12))
    void work.handOver(app).then((isStored) => (isStored ? unstored.delete(work) : warnedOf.add(work)))
  }
  async function mendStorage() {
    device.setStorageFailing(false)
    // Nobody asks for it: a failed write is tried again by itself.
    await pass(device, 5000)
    for (const work of warnedOf) unstored.delete(work)
  }
  async function kill() {
    for (const work of unstored) maybeLost.add(work)
    app = await startApp(device)
  }

  const steps = {
    submit: () => {},
    network: () => device.setConnected(!device.isConnected()),
    storage: () => (device.isStorageFailing() ? mendStorage() : device.setStorageFailing(true)),
    kill,
    signOut: () => finish(app.signOut()),
    endSession: () => finish(app.endSession()),
    clear: () => app.clear(),
    home: () => app.refreshHome(),
    nothing: () => {},
  }
  const dealStep = random.dealFrom({
    submit: 9,
    network: 4,
    storage: 2,
    kill: 3,
    signOut: 1,
    endSession: 2,
    clear: 2,
    home: 3,
    nothing: 4,
  })
  const dealPause = random.dealFrom({ moment: 4, seconds: 3, minutes: 2 })
  for (let count = 0; count < 60; count++) {
    // Without a connection, a storage and an impatient user little would be sent while the network is bad.
    if (!random.between(0, 3)) device.setConnected(true)
    if (!random.between(0, 5) && device.isStorageFailing()) await mendStorage()
    if (!random.between(0, 2)) app.retry()
    const user = users.find(({ id }) => id === app.getUserId())
    if (!user) {
      await signIn(app, users[random.between(0, 1)]!)
      continue
    }
    const step = dealStep()
    if (['submit', 'kill', 'signOut', 'endSession'].includes(step)) {
      const kind = step === 'endSession' ? 'goodsIn' : dealKind()
      // A move goes ahead although the device can't store its note, and is forgotten if the app is then killed.
      submit(user, kind === 'move' && device.isStorageFailing() ? 'goodsIn' : kind)
      await pass(device, random.between(0, 900))
    }
    tell(`${step} (connected: ${device.isConnected()}, storage fails: ${device.isStorageFailing()})`)
    await steps[step]()
    // The next user is there at once, while what the last one asked is still under way.
    if (app.getUserId()) await pass(device, random.between(0, longestPauseMs[dealPause()]))
  }

  tell('all is well from now on')
  const neverMet = device.calm()
  // A submit whose question was never answered hands over its goods now.
  await finish(app.endSession())
  const kept: string[] = []
  for (const user of users) {
    for (let round = 0; ; round++) {
      if (round > 50) throw new Error(`${user.name}'s work never gets through`)
      // A session may still end by a request that was sent while the network was bad.
      if (app.getUserId() !== user.id) {
        await finish(app.endSession())
        await signIn(app, user)
      }
      device.setConnected(true)
      const isCalm = !app.getState().offlineMode.loading
      await finish(app.replay())
      void app.refresh()
      await pass(device, MINUTE)
      const { backgroundSync, offlineMode } = app.getState()
      if (backgroundSync.data.some(({ status }) => status === 'error' || status === 'paused')) app.retry()
      const waiting = getNames(JSON.stringify(backgroundSync.data))
      const isSent = works.every(({ name, isRefusedForEver }) => isRefusedForEver || !waiting.includes(name))
      if (!isCalm || app.getUserId() !== user.id || !isSent) continue
      // What the service refuses must not keep its user from signing out.
      await finish(app.signOut())
      if (app.getUserId()) continue
      kept.push(...waiting, ...getNames(JSON.stringify([offlineMode.goodsInData, offlineMode.stockCheckData])))
      break
    }
  }

  const notes = (await device.openStorage('values').getItem('root/halfDone')) ?? ''
  for (const work of works) {
    const { name, units, isRefusedForEver } = work
    const booked = work.countUnits(notes)
    if (maybeLost.has(work) && !booked) continue
    if (booked !== (isRefusedForEver ? 0 : units)) faults.push(`${name}: ${booked} of ${units} units booked`)
    if (kept.includes(name) !== isRefusedForEver)
      faults.push(`${name} is ${isRefusedForEver ? 'gone from' : 'still on'} the device`)
    const mustBeCompleted = !isRefusedForEver && !maybeLost.has(work) && !refusedCompletions.has(name)
    if (mustBeCompleted && work.isCompleted?.() === false) faults.push(`${name} is not completed as asked`)
  }
  expect(faults).toEqual([])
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
