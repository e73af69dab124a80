/*
 * Runs stock checks that several users can count on, location by location. Opening a location
 * moves a pending job to processing, add collects counts as entries, and complete puts the job in
 * the state completing and queues the real work in call.due. Until that work runs the stock is
 * untouched; then missing goods can be archived, counted ones are placed, and the job is
 * completed. Entries of all jobs share one list and refer to their job by id.
 */
import type {
  Flow,
  FlowStockCheckEntryGroup,
  FlowStockCheckInventoryGroup,
  FlowStockCheckSubmitItem,
} from '../../src/constants/records'
import { accept, getLaterMs, PROCESSING_MS } from '../chunks'
import type { Data, StoredStockCheckEntry, StoredStockCheckJob } from '../data'
import { pagedContent } from '../lists'
import { findById, findItem, locationNamed } from '../lookUp'
import { itemDetails, variantRecord } from '../records'
import { type Call, known, need, refuse, route } from '../router'
import { addHistory, ensureLocation, fittingVariants, gs1Fields, move, putIn, unitFields } from '../stock'
import { isoNow, newId } from '../world'

/**
 * Accepts flows of each type but 'order', so the id of an order flow counts as not found.
 */
const stockCheckFlow = (data: Data, id: string): Flow =>
  known(
    data.flows.find(({ _id, type }) => _id === id && type !== 'order'),
    'Flow',
  )

const jobOf = ({ data, params }: Call<'flowId' | 'jobId'>): StoredStockCheckJob =>
  known(
    data.flowStockChecks.find(({ _id, flowId }) => _id === params.jobId && flowId === params.flowId),
    'Stock check',
  )

/**
 * Returns the user's own record in the job and adds it on first contact, so callers can set
 * isComplete on the result directly.
 */
function joinJob({ user }: Pick<Call, 'user'>, job: StoredStockCheckJob) {
  let mine = job.users.find(({ _id }) => _id === user._id)
  if (!mine) {
    mine = { _id: user._id, isComplete: false }
    job.users.push(mine)
  }
  return mine
}

const shownJob = ({ flowId: _, ...job }: StoredStockCheckJob) => job

function expectedAt(data: Data, locationName: string): FlowStockCheckInventoryGroup[] {
  const place = locationNamed(data, locationName)
  if (!place) return []
  // The expected goods are the variants that lie at this location now; items with none there drop
  // out.
  return data.items
    .map((item) => ({ item, variants: fittingVariants(data, item, {}, locationName) }))
    .filter(({ variants }) => variants.length)
    .map(({ item, variants }) => ({
      inventoryId: item._id,
      inventoryDetails: itemDetails(data, item),
      stockCheckItems: variants.map((variant) => ({
        inventoryId: item._id,
        inventoryItem: item._id,
        quantity: variant.quantity,
        itemDetails: {
          productId: variant._id,
          locationName,
          locationId: place._id,
          ...(variant.imei && { imei: variant.imei }),
        },
        productDetails: {
          ...gs1Fields(variant),
          variantStatus: variant.variantStatus,
          status: variant.variantStatus,
        },
      })),
    }))
}

/** A count that was accepted for later is not among them until its operation has ended. */
function recordedEntries({ data, now }: Call, jobId: string): FlowStockCheckEntryGroup[] {
  const groups = new Map<string, FlowStockCheckEntryGroup>()
  for (const { jobId: of, tag, listedFrom = 0, ...entry } of data.flowStockCheckEntries) {
    // Entries without a listedFrom get 0 and are listed at once; a time still ahead keeps an entry
    // out.
    if (of !== jobId || listedFrom > now()) continue
    const item = findItem(data, tag)
    // Groups are keyed by tag, so counts of one item at several locations come together. A code
    // that belongs to no item still gets a group, with the bare tag as its details.
    const group = groups.get(tag) ?? { inventoryDetails: item ? itemDetails(data, item) : { tag }, entries: [] }
    group.entries.push(entry)
    groups.set(tag, group)
  }
  return [...groups.values()]
}

function readCount(call: Call, jobId: string, counted: FlowStockCheckSubmitItem): StoredStockCheckEntry {
  const { data, now } = call
  const { product, locationBarCode, productBarCode } = counted
  // The id decides before the code. If neither leads to an item, the entry is kept under the code
  // as it was sent: it shows in the list, but placeCount passes over it for want of an
  // inventoryId.
  const item = findById(data.items, product.inventoryId) ?? findItem(data, productBarCode)
  const fields = unitFields(data, product)
  const variant = findById(data.variants, product._id)
  return {
    jobId,
    tag: item?.tag ?? productBarCode,
    inventoryId: item?._id,
    productId: variant?._id,
    quantity: Number(product.quantity ?? 1),
    fromLocationBarCode: variant?.locationName,
    toLocationBarCode: locationBarCode,
    productDetails: fields,
    listedFrom: now() + getLaterMs(call),
  }
}

/**
 * Puts one counted unit or batch where it was counted; the stock elsewhere falls by as much. Of archived variants only
 * those named come back: others were emptied just now by an earlier count of the same goods.
 */
function placeCount(call: Call, toUnarchive: Set<string>, entry: StoredStockCheckEntry) {
  const { data } = call
  const item = findById(data.items, entry.inventoryId)
  const { quantity, toLocationBarCode: to, productDetails } = entry
  // The negated comparison also catches NaN, which Number gives for unreadable text, along with
  // zero and negative counts.
  if (!item || !(quantity > 0)) return
  const fields = unitFields(data, productDetails)
  const counted = findById(data.variants, entry.productId)
  if (counted?.variantStatus === 'ARCHIVED') {
    if (!toUnarchive.has(counted._id)) return
    // The counted quantity replaces the 0 or whatever the archived variant held; it is not added
    // to it.
    Object.assign(counted, { variantStatus: 'ACTIVE', quantity, locationName: ensureLocation(data, to).name })
    counted.updatedAt = addHistory(call, item._id, 'event', `Found again at ${to}`)
    return
  }
  // An entry that names a variant may match that one alone; otherwise each batch of the item that
  // fits the counted fields is a candidate.
  const variants = entry.productId
    ? fittingVariants(data, item).filter(({ _id }) => _id === entry.productId)
    : fittingVariants(data, item, fields)
  // If one of the candidates already lies at the counted place, the stock is left as it is,
  // quantity included.
  if (variants.some(({ locationName }) => locationName === to)) return
  const [source] = variants
  // With no batch to take from, the goods are new to the stock and are put in.
  if (!source) return void putIn(call, { item, location: to, quantity, fields })
  // No more is moved than the source holds: a count of 5 against a batch of 3 moves 3.
  move(call, { item, to, variantId: source._id, quantity: Math.min(quantity, source.quantity) })
}

/** The ids of the variants that an entry accounts for. */
function countedVariants(data: Data, { productId, inventoryId, productDetails }: StoredStockCheckEntry): string[] {
  // Without a variant id an entry accounts for each fitting variant, wherever it lies, so that
  // complete does not take one of them for missing.
  if (productId) return [productId]
  const item = findById(data.items, inventoryId)
  return item ? fittingVariants(data, item, unitFields(data, productDetails)).map(({ _id }) => _id) : []
}

function complete(call: Call, flow: Flow, jobId: string) {
  const { data } = call
  const job = findById(data.flowStockChecks, jobId)
  // This runs some time after the request, so the job is looked up afresh by its id.
  if (!job) return
  const entries = data.flowStockCheckEntries.filter((entry) => entry.jobId === jobId)
  // Places come from the entries. A location that was opened but got no count is not among them,
  // and its stock is not taken for missing.
  const places = new Set(entries.map(({ toLocationBarCode }) => toLocationBarCode))
  const counted = new Set(entries.flatMap((entry) => countedVariants(data, entry)))
  const missing = data.variants.filter(
    ({ _id, variantStatus, locationName }) =>
      variantStatus === 'ACTIVE' && places.has(locationName) && !counted.has(_id),
  )
  // Noted before the loop below archives anything, so what this run archives is not in the set to
  // bring back.
  const archived = data.variants.filter(({ variantStatus }) => variantStatus === 'ARCHIVED').map(({ _id }) => _id)
  const toUnarchive = new Set(flow.settings.shouldUnarchiveOnUpdate ? archived : [])
  // First what is missing goes, since counted goods may join a batch that lies at their new place.
  for (const variant of flow.settings.shouldArchiveOnUpdate ? missing : []) {
    Object.assign(variant, { variantStatus: 'ARCHIVED', quantity: 0 })
    variant.updatedAt = addHistory(call, variant.inventoryId, 'event', `Not found at ${variant.locationName}`)
  }
  for (const entry of entries) placeCount(call, toUnarchive, entry)
  job.status = 'completed'
  job.updatedAt = isoNow(call)
}

const JOB = 'flow-stock-checks/{flowId}/stock-checks/{jobId}'

export const flowStockCheckRoutes = [
  route('GET flow-stock-checks/{flowId}/stock-checks', ({ data, params, query }) => {
    const { _id } = stockCheckFlow(data, params.flowId)
    const jobs = data.flowStockChecks.filter(({ flowId }) => flowId === _id).map(shownJob)
    return pagedContent(jobs, query, { limit: 20 })
  }),
  route('POST flow-stock-checks/{flowId}/stock-checks', (call) => {
    const { data, params, body } = call
    const flow = stockCheckFlow(data, params.flowId)
    need(body, 'stockCheckName')
    // Names are unique over the jobs of all flows.
    if (data.flowStockChecks.some((job) => job.stockCheckName === body.stockCheckName)) throw refuse('Name taken')
    data.flowStockChecks.push({
      _id: newId('job'),
      flowId: flow._id,
      stockCheckName: body.stockCheckName,
      description: body.description,
      status: 'pending',
      createdAt: isoNow(call),
      updatedAt: isoNow(call),
      users: [],
    })
  }),

  route(`POST ${JOB}/location/{location}`, (call) => {
    const { data, params } = call
    const job = jobOf(call)
    // Opening another location takes back the user's own earlier sign of being done.
    joinJob(call, job).isComplete = false
    if (job.status === 'pending') job.status = 'processing'
    job.updatedAt = isoNow(call)
    // With 'none' as the source the users count without being told what is expected.
    const hasNoSource = stockCheckFlow(data, params.flowId).settings.existingSource === 'none'
    return { inventoryGroups: hasNoSource ? [] : expectedAt(data, params.location) }
  }),
  route(`GET ${JOB}/entries`, (call) => ({ content: recordedEntries(call, jobOf(call)._id) })),

  route(`POST ${JOB}/check-variants`, (call) => {
    const { data, body } = call
    jobOf(call)
    need(body, 'items')
    const responses = body.items.map(({ product }: { product: { tid: string } }) => {
      // The first test keeps variants without a tid from matching a product that has none either.
      const variant = data.variants.find(({ tid }) => tid && tid === product.tid)
      const item = findById(data.items, variant?.inventoryId)
      // An unknown tag gets an empty result instead of being dropped, so the responses stay in
      // step with the items sent.
      if (!variant || !item) return { result: {} }
      const { _id, name, tag, isAsset } = item
      return { result: { inventoryItem: { _id, name, tag, isAsset }, product: variantRecord(data, variant) } }
    })
    return { responses }
  }),

  route(`POST ${JOB}/add`, (call) => {
    const job = jobOf(call)
    need(call.body, 'items')
    // Entries added while the completion is queued would still be read by it, so counting stops as
    // soon as completion is asked for.
    if (job.status === 'completing') throw refuse('The stock check is being completed', 409)
    if (job.status === 'completed') throw refuse('Stock check is completed')
    // All counts are read before one is stored, so an error while reading leaves no part of the
    // batch behind.
    const entries = call.body.items.map((counted: FlowStockCheckSubmitItem) => readCount(call, job._id, counted))
    call.data.flowStockCheckEntries.push(...entries)
    job.updatedAt = isoNow(call)
  }),

  route(`POST ${JOB}/complete`, (call) => {
    const job = jobOf(call)
    if (job.status === 'completed') throw refuse('Stock check is completed')
    // A repeated request while the job is completing queues no second run and is accepted like the
    // first.
    if (job.status !== 'completing') {
      job.status = 'completing'
      job.updatedAt = isoNow(call)
      const flow = stockCheckFlow(call.data, call.params.flowId)
      call.due.push({ at: call.now() + PROCESSING_MS, run: () => complete(call, flow, job._id) })
    }
    return accept(call, false)
  }),
  route(`POST ${JOB}/complete-user`, (call) => {
    const job = jobOf(call)
    if (job.status === 'completed') throw refuse('Stock check is completed')
    joinJob(call, job).isComplete = true
    job.updatedAt = isoNow(call)
  }),
]
