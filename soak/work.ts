/*
 * Makes the pieces of work that the soak test submits, and tells afterwards what the server holds
 * of them. A maker draws its quantities, puts what it needs into the server's data and returns a
 * Work: handOver submits it through the app, countUnits and isCompleted read the same server data
 * again. The name doubles as location, order, job or stock check id, which keeps one work's units
 * apart from another's. Chances are drawn while the work is made, not in handOver, so the timing
 * of a submit does not shift the seed's sequence.
 */
import type { Data } from '../sandbox/data'
import type { App } from './app'
import { BANNED_TAG } from './device'
import type { Random } from './random'

/** One submit of a user. Its name stands in all its requests, and names its location, order, job or stock check. */
export interface Work {
  name: string
  /** Resolves as the hand-over does: whether the device has stored it. */
  handOver(app: App): Promise<boolean>
  /** How many units the server must hold for it in the end, and how many it holds. `notes`: the device's on moves. */
  units: number
  countUnits(notes?: string): number
  /** Whether its completion has had the effect that was asked for, and no other. */
  isCompleted?(): boolean
}

interface Setting {
  name: string
  userId: string
  random: Random
  data: Data
}

const TAG = 'BOLT-M8'
/**
 * Far above what one work can take, which is at most 14 scans of 4, or 56 units, so a shortage
 * cannot be why goods are missing.
 */
const IN_STOCK = 1000
const sum = (rows: { quantity: number }[]) => rows.reduce((total, { quantity }) => total + quantity, 0)
const now = () => new Date().toISOString()
const scanSome = (random: Random) =>
  Array.from({ length: random.between(1, 14) }, () => ({ quantity: random.between(1, 4) }))
/**
 * Adds up the rows of that place whatever their status, and gives 0 where nothing has been booked
 * yet.
 */
const stockAt = (data: Data, name: string) => sum(data.variants.filter(({ locationName }) => locationName === name))

/** Asks for its location first, so that the session may end between the press and the hand-over. */
function goodsIn({ name, random, data }: Setting): Work {
  const items = scanSome(random).map(({ quantity }) => ({ itemTag: TAG, quantity, time: now() }))
  return {
    name,
    async handOver(app) {
      // The hand-over is opened before the question is asked, so it belongs to the session in
      // which the button was pressed.
      const { addBackgroundTask, unlessSignedOut } = app.openScreen()
      // A failed lookup does not stop the submit: the goods then go out with the location's tag
      // and no id.
      const location = await unlessSignedOut(() => app.resolveLocation(name)).catch(() => undefined)
      const dataToSend = { locationTag: name, locationId: location?._id, items }
      return addBackgroundTask({ processName: 'goods-in', dataToSend })
    },
    units: sum(items),
    countUnits: () => stockAt(data, name),
  }
}

/**
 * The batch id travels with each item. The banned kind uses it to put its mark into the request
 * body, where the device looks for it.
 */
function goodsOut({ name, random, data }: Setting, batchId?: string): Work {
  const inventoryId = data.items.find(({ tag }) => tag === TAG)!._id
  // A stock row of its own, so that what is missing from it was taken by this work.
  data.variants.push({
    _id: name,
    inventoryId,
    locationName: name,
    quantity: IN_STOCK,
    variantStatus: 'ACTIVE',
    updatedAt: now(),
  })
  const items = scanSome(random).map(({ quantity }) => ({ inventoryId, quantity, batchId }))
  return {
    name,
    handOver: (app) =>
      app.openScreen().addBackgroundTask({ processName: 'goods-out', dataToSend: { locationTag: name, items } }),
    units: sum(items),
    // With 12 units scanned, 988 left gives 12. A second booking would leave 976 and show as 24.
    countUnits: () => IN_STOCK - stockAt(data, name),
  }
}

/** From its own place to the same place's "-B". What is between the two counts as long as the device knows of it. */
function move({ name, random, data }: Setting): Work {
  const { _id } = data.items.find(({ tag }) => tag === TAG)!
  const target = `${name}-B`
  const toPlace = (place: string) => ({ locationId: place, locationName: place })
  data.locations.push(...[name, target].map((place) => ({ _id: place, name: place })))
  data.variants.push({
    _id: name,
    inventoryId: _id,
    locationName: name,
    quantity: IN_STOCK,
    variantStatus: 'ACTIVE',
    updatedAt: now(),
  })
  const entry = {
    _id,
    tag: TAG,
    name,
    variantId: name,
    items: [{}],
    quantityChange: random.between(1, 9),
    isUniqueItems: false,
    scanTime: now(),
    isFetched: true,
    isMoving: true,
  }
  return {
    name,
    async handOver(app) {
      // The result is not looked at, so true only says that the move has run to its end. The soak
      // test swaps a move for goods-in while the storage fails.
      await app.moveEntries([entry], { from: toPlace(name), to: toPlace(target) })
      return true
    },
    units: IN_STOCK,
    // The whole stock is counted, not just what moves: 4 units moved leave 996 and 4, again 1000.
    // Between the halves the server holds only 996, and a note naming the place stands for the
    // full amount. The quotes keep "Ana-1" from matching Ana-12 or the target Ana-1-B.
    countUnits: (notes = '') => (notes.includes(`"${name}"`) ? IN_STOCK : stockAt(data, name) + stockAt(data, target)),
  }
}

function flowStep({ name, random, data }: Setting): Work {
  const step = { flowId: 'flow-returns', orderId: name, stepKey: 'receive' }
  const { flowId, stepKey } = step
  data.flowOrders.push({
    _id: name,
    flowId,
    orderCode: name,
    status: 'pending',
    createdAt: now(),
    orderItems: [],
    stepStatus: [],
  })
  const items = scanSome(random).map(({ quantity }) => ({
    productBarCode: TAG,
    quantity,
    stepKey,
    toLocationBarCode: name,
  }))
  // About half of the orders are completed with a payload. It carries the work's name, so that
  // isCompleted can recognise it.
  const podPayload = random.between(0, 1)
    ? { receivedBy: name, signatureBase64: 'data:image/png;base64,AAAA' }
    : undefined
  return {
    name,
    // Booking and completion go over in one call. The test reports a fault if the completion
    // reaches the server before the units are all booked.
    handOver: (app) =>
      app.openScreen().addBackgroundTask(
        { processName: 'flow-orders', dataToSend: { ...step, items } },
        {
          processName: podPayload ? 'flow_orders_complete_pod' : 'flow_orders_complete',
          dataToSend: { ...step, podPayload },
        },
      ),
    units: sum(items),
    countUnits: () => stockAt(data, name),
    isCompleted() {
      const [status] = data.flowOrders.find(({ _id }) => _id === name)!.stepStatus
      // Without a payload both receivers are undefined and match, so a receiver that nobody gave
      // fails the check. An order with no step status yet is not completed.
      return status?.status === 'fulfilled' && status.podData?.receivedBy === podPayload?.receivedBy
    },
  }
}

function jobCount({ name, userId, random, data }: Setting): Work {
  const job = { flowId: 'flow-cycle-count', orderId: name }
  data.flowStockChecks.push({
    _id: name,
    flowId: job.flowId,
    stockCheckName: name,
    status: 'processing',
    createdAt: now(),
    updatedAt: now(),
    users: [],
  })
  const scans = scanSome(random)
  const items = scans.map((product) => ({ product, productBarCode: 'UNKNOWN', locationBarCode: name }))
  // Decides which of the two completions is sent, and so what isCompleted has to look for.
  const isForAll = !!random.between(0, 1)
  return {
    name,
    handOver: (app) =>
      app
        .openScreen()
        .addBackgroundTask(
          { processName: 'stock_check', dataToSend: { ...job, items } },
          { processName: isForAll ? 'stock_check_complete' : 'stock_check_complete_for_user', dataToSend: job },
        ),
    units: sum(scans),
    countUnits: () => sum(data.flowStockCheckEntries.filter(({ jobId }) => jobId === name)),
    isCompleted() {
      const { status, users } = data.flowStockChecks.find(({ _id }) => _id === name)!
      // Closing for everybody must end the job. Closing for one user must mark that user and leave
      // the job processing, so a job closed for everybody by mistake fails here.
      if (isForAll) return status !== 'processing'
      return status === 'processing' && users.some(({ _id, isComplete }) => _id === userId && isComplete)
    },
  }
}

function offlineGoodsIn({ name, random, data }: Setting, tag = TAG): Work {
  const scans = scanSome(random)
  // The tag is the only difference between goods that get booked and the banned ones.
  const items = scans.map(({ quantity }) => ({ tag, quantityChange: quantity, scanTime: now() }))
  return {
    name,
    handOver: (app) => app.openScreen().offlineModeSaveGoodsInData({ locationName: name, items }),
    units: sum(scans),
    countUnits: () => stockAt(data, name),
  }
}

/** Joined, counted and closed without a connection. */
function offlineReadings({ name, userId, random, data }: Setting, status: 'PENDING' | 'COMPLETE' = 'PENDING'): Work {
  const check = { _id: name, name, status, updatedAt: now(), users: [] }
  // The server gets a copy, since the app is handed `check` itself later and must not see the
  // server's changes through it.
  data.stockChecks.push(structuredClone(check))
  // Only the number of scans is used: one product an item, so units are items and not quantities.
  const items = scanSome(random).map(() => ({ tag: TAG, products: [{}] }))
  const record = { stockCheckId: name, locationTag: name, items, stockCheckItemCount: items.length }
  return {
    name,
    handOver(app) {
      app.markStockCheck(check, 'JOINED')
      // The save starts between joining and closing but is not awaited, so the closing is
      // dispatched while it may still be under way. Only the save decides whether the work counts
      // as stored.
      const isStored = app.openScreen().offlineModeSaveStockCheckData(record)
      app.markStockCheck(check, 'COMPLETED')
      return isStored
    },
    units: items.length,
    // Readings may arrive in several records: one of 5 items and one of 3 count as 8, and a record
    // booked twice shows as too many.
    countUnits: () =>
      data.stockCheckReadings
        .filter(({ stockCheckId }) => stockCheckId === name)
        .flatMap(({ stockCheckItems }) => stockCheckItems).length,
    isCompleted: () =>
      data.stockChecks
        .find(({ _id }) => _id === name)!
        .users.some(({ user, isComplete }) => user._id === userId && isComplete),
  }
}

/**
 * The keys are the names by which the soak test deals work. A new kind comes up only once it has a
 * weight there, and one that is refused for ever must also be in the test's list of those, or its
 * missing units count as a fault.
 */
export const workKinds = {
  goodsIn,
  goodsOut,
  move,
  flowStep,
  jobCount,
  offlineGoodsIn,
  offlineReadings,
  // These the service refuses for ever.
  bannedGoodsOut: (setting: Setting) => goodsOut(setting, BANNED_TAG),
  bannedGoodsIn: (setting: Setting) => offlineGoodsIn(setting, BANNED_TAG),
  // The stock check is already complete on the server when the readings arrive, and the test
  // expects none of them to be booked.
  lateReadings: (setting: Setting) => offlineReadings(setting, 'COMPLETE'),
}
