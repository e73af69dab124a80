import type {
  FlowOrder,
  FlowOrderEntry,
  FlowOrderItem,
  FlowScanPayload,
  Gs1Fields,
  InventoryDetails,
} from '@/constants'
import { createListeners } from '@/platform/listeners'
import { getTagKey } from '@/scanning/rfidProducts'
import { getFilledQuantity } from '../ScanFlowRow/describeFlowItem'
import { consolidatePayloads, getEntryRead, getSerialKey, isRfidRead, mergeOrder } from './payloads'

/** A scan that stays on the device until the user hands the step's work to the queue. */
export interface LocalScan {
  id: string
  payload: FlowScanPayload
  /** as scanned; the payload has them with the dates converted */
  fields: Gs1Fields
}

export type StepEntry = FlowOrderEntry & { isLocal?: boolean }

/** A line as the user sees it. It stays the very same record until something of it changes. */
export interface StepLine {
  /** with the scans on the device counted in */
  item: FlowOrderItem
  filled: number
  /** newest first */
  entries: StepEntry[]
}

/** What is known of one line. */
interface Account {
  item: FlowOrderItem
  entries: FlowOrderEntry[]
  /** the scans of each local entry, by what they have in common */
  groups: Map<string, LocalScan[]>
  /** kept on the device, here or in the queue: shown as filled */
  onDevice: number
  /** being sent at once: shown when the service has answered */
  unanswered: number
  shown?: StepLine
}

/** A product that may stand for a line which names only its SKU. */
export type SkuProduct = InventoryDetails & { _sku?: string }

function noteSerial(serials: Set<string>, tag?: string, serialNumber?: string) {
  if (tag && serialNumber) serials.add(getSerialKey(tag, serialNumber))
}

/**
 * One step of an order: what the service has booked, and laid over it what still waits on the device. The two are kept
 * apart, so that a fresh order neither hides a scan nor counts it twice. A scan touches only its own line; anything else
 * lays all out anew.
 */
export class StepLedger {
  order: FlowOrder
  /** Rises at every change. */
  version = 0
  private bookedEntries: FlowOrderEntry[] = []
  private products = new Map<string, SkuProduct>()
  private unsent: FlowScanPayload[] = []
  private local = new Set<LocalScan>()
  private queued: FlowScanPayload[] = []
  /** the tags of calls that failed, and may have been booked all the same */
  private readonly tagsInDoubt = new Set<string>()

  private accounts = new Map<string, Account>()
  private byTag = new Map<string, Account>()
  private bySku = new Map<string, Account>()
  private bookedSerials = new Set<string>()
  private waitingSerials = new Set<string>()
  private localEntryCount = 0
  private itemList?: FlowOrderItem[]
  private readonly extraLineIds = new Map<string, string>()
  private readonly listeners = createListeners()
  readonly subscribe = this.listeners.add

  constructor(
    order: FlowOrder,
    private readonly stepKey: string,
    private readonly createId: () => string,
    /** being sent, by an earlier screen of the step too */
    private readonly underWay = new Set<FlowScanPayload>(),
  ) {
    this.order = { ...order, orderItems: order.orderItems ?? [] }
    this.layOut()
  }

  /** The lines as ordered, then the extra ones made here. The list changes only when lines come or go or are reloaded. */
  get items() {
    this.itemList ??= [...this.accounts.values()].map(({ item }) => item)
    return this.itemList
  }

  /** The order with the scans on the device counted in. */
  get shownOrder(): FlowOrder {
    return { ...this.order, orderItems: [...this.accounts.values()].map((account) => this.show(account).item) }
  }

  get entryCount() {
    return this.bookedEntries.length + this.localEntryCount
  }

  /** The scans that "Leave" would drop. */
  get pendingCount() {
    return this.local.size
  }

  /** Whether a scan waits in the pause before sending. */
  get hasUnsent() {
    return this.unsent.length > 0
  }

  getLine(id: string) {
    const account = this.accounts.get(id)
    return account && this.show(account)
  }

  /** The line that a code is counted on, with the scans of it that the service has not booked yet. */
  findLine(tag: string, isBySku: boolean) {
    const account = this.findAccount(tag, isBySku)
    if (!account) return undefined
    const { item, onDevice, unanswered } = account
    return { item, booked: getFilledQuantity(item, this.stepKey), waiting: onDevice + unanswered }
  }

  hasSerial(tag: string, serialNumber: string) {
    const key = getSerialKey(tag, serialNumber)
    return this.bookedSerials.has(key) || this.waitingSerials.has(key)
  }

  /** Those of the scans whose unit the service has booked by now: it may have told so only after they were checked. */
  findBooked(payloads: FlowScanPayload[]) {
    const inDoubt = this.tagsInDoubt
    const tags = new Set(inDoubt.size ? this.bookedEntries.map((entry) => getTagKey(getEntryRead(entry))) : [])
    return payloads.filter(
      ({ productBarCode, product }) =>
        (product.serialNumber && this.bookedSerials.has(getSerialKey(productBarCode, product.serialNumber))) ||
        (inDoubt.has(getTagKey(product)) && tags.has(getTagKey(product))),
    )
  }

  /** What the service has booked on a line. */
  getBooked(id: string) {
    const account = this.accounts.get(id)
    return account ? getFilledQuantity(account.item, this.stepKey) : 0
  }

  isLocal(scan: LocalScan) {
    return this.local.has(scan)
  }

  getLocalScans() {
    return [...this.local]
  }

  /** None for an entry of the service. */
  getScansOf({ _id, orderItemId }: FlowOrderEntry) {
    const groups = this.accounts.get(orderItemId)?.groups.values() ?? []
    return [...groups].find((scans) => scans[0]?.id === _id) ?? []
  }

  /** What the service says now; `queued` are the scans of earlier visits that the queue has yet to bring there. */
  load({ order, entries, queued }: { order?: FlowOrder; entries?: FlowOrderEntry[]; queued?: FlowScanPayload[] }) {
    if (order) this.order = { ...order, orderItems: order.orderItems ?? [] }
    this.bookedEntries = entries ?? this.bookedEntries
    this.queued = queued ?? this.queued
    this.layOut()
  }

  addProducts(products: SkuProduct[]) {
    for (const product of products) {
      if (product.tag && !this.products.has(product.tag)) this.products.set(product.tag, product)
    }
    this.layOut()
  }

  addUnsent(payload: FlowScanPayload) {
    this.unsent.push(payload)
    this.countUnanswered(payload)
  }

  /** The scans to send now, merged. They go on counting until they are settled. */
  takeUnsent() {
    const payloads = consolidatePayloads(this.unsent.splice(0))
    for (const payload of payloads) this.underWay.add(payload)
    return payloads
  }

  /** Payloads that go out as they are, without the pause. */
  addUnderWay(payloads: FlowScanPayload[]) {
    for (const payload of payloads) {
      this.underWay.add(payload)
      this.countUnanswered(payload)
    }
  }

  /** The call for these payloads has ended: with what it booked, or with nothing. */
  settle(payloads: FlowScanPayload[], order?: FlowOrder, entries: FlowOrderEntry[] = []) {
    for (const payload of payloads) this.underWay.delete(payload)
    if (order) this.order = mergeOrder(this.order, order)
    const ids = new Set(entries.map(({ _id }) => _id))
    this.bookedEntries = [...entries, ...this.bookedEntries.filter(({ _id }) => !ids.has(_id))]
    this.layOut()
  }

  /** The call for these payloads has failed, which leaves open whether it booked them. */
  fail(payloads: FlowScanPayload[]) {
    for (const { product } of payloads) if (isRfidRead(product)) this.tagsInDoubt.add(getTagKey(product))
    this.settle(payloads)
  }

  addLocal(payload: FlowScanPayload, fields: Gs1Fields) {
    const scan = { id: `local-${this.createId()}`, payload, fields }
    this.local.add(scan)
    this.countLocal(scan)
    this.tell()
    return scan
  }

  removeLocal(scans: LocalScan[]) {
    for (const scan of scans) this.local.delete(scan)
    this.layOut()
  }

  /** The local scans, merged, for the queue. They stay in the lines' counts. */
  handOverLocal() {
    const payloads = consolidatePayloads(this.getLocalScans().map(({ payload }) => payload))
    this.local.clear()
    this.load({ queued: [...this.queued, ...payloads] })
    return payloads
  }

  private tell() {
    this.version++
    this.listeners.tell()
  }

  private layOut() {
    this.accounts = new Map()
    this.byTag = new Map()
    this.bySku = new Map()
    this.bookedSerials = new Set()
    this.waitingSerials = new Set()
    this.localEntryCount = 0
    this.itemList = undefined
    for (const item of this.order.orderItems) this.openAccount(item)
    for (const entry of this.bookedEntries) this.countBooked(entry)
    // A chunk whose reply was lost is booked and still queued.
    const booked = new Set(this.findBooked(this.queued))
    for (const payload of this.queued) if (!booked.has(payload)) this.countOnDevice(payload)
    for (const scan of this.local) this.countLocal(scan)
    for (const payload of [...this.underWay, ...this.unsent]) this.countUnanswered(payload)
    this.tell()
  }

  private openAccount(item: FlowOrderItem) {
    const account: Account = { item, entries: [], groups: new Map(), onDevice: 0, unanswered: 0 }
    const tag = item.inventoryDetails?.tag
    const sku = item.isExtra ? undefined : item.originalInventoryDetails?.sku
    this.accounts.set(item._id, account)
    if (tag && !this.byTag.has(tag)) this.byTag.set(tag, account)
    if (sku && !this.bySku.has(sku)) this.bySku.set(sku, account)
    this.itemList = undefined
    return account
  }

  private openExtraAccount(tag: string) {
    const _id = this.extraLineIds.get(tag) ?? `local-extra-${this.createId()}`
    this.extraLineIds.set(tag, _id)
    const details = this.products.get(tag) ?? { tag }
    const line = { _id, isExtra: true, quantity: 0, category: 'item', stepStatus: [] }
    return this.openAccount({ ...line, inventoryDetails: details, originalInventoryDetails: details })
  }

  private findAccount(tag: string, isBySku: boolean) {
    const sku = isBySku ? this.products.get(tag)?._sku : undefined
    return this.byTag.get(tag) ?? (sku ? this.bySku.get(sku) : undefined)
  }

  private countBooked(entry: FlowOrderEntry) {
    const account = this.accounts.get(entry.orderItemId)
    account?.entries.push(entry)
    if (entry.stepKey !== this.stepKey) return
    const tag = entry.inventoryDetails?.tag ?? entry.tag ?? account?.item.inventoryDetails?.tag
    for (const holder of [entry, entry.extraScanData, entry.product])
      noteSerial(this.bookedSerials, tag, holder?.serialNumber)
  }

  private countUnanswered({ productBarCode, product, quantity }: FlowScanPayload) {
    noteSerial(this.waitingSerials, productBarCode, product.serialNumber)
    const account = this.byTag.get(productBarCode)
    if (account) account.unanswered += quantity
  }

  private countOnDevice({ productBarCode, product, quantity }: FlowScanPayload) {
    noteSerial(this.waitingSerials, productBarCode, product.serialNumber)
    const account = this.findAccount(productBarCode, true) ?? this.openExtraAccount(productBarCode)
    account.onDevice += quantity
    account.shown = undefined
    return account
  }

  private countLocal(scan: LocalScan) {
    const { groups } = this.countOnDevice(scan.payload)
    const { epc: _epc, tid: _tid, ...shared } = scan.fields
    const key = `${scan.payload.productBarCode}|${JSON.stringify(shared)}`
    const group = groups.get(key)
    if (group) return void group.push(scan)
    groups.set(key, [scan])
    this.localEntryCount++
  }

  private show(account: Account) {
    if (account.shown) return account.shown
    const { item, onDevice, groups, entries } = account
    const { stepKey } = this
    const booked = getFilledQuantity(item, stepKey)
    const filled = item.isExtra ? booked + onDevice : Math.max(booked, Math.min(booked + onDevice, item.quantity))
    const otherSteps = () => (item.stepStatus ?? []).filter((status) => status.stepKey !== stepKey)
    account.shown = {
      item: onDevice ? { ...item, stepStatus: [...otherSteps(), { stepKey, filledQuantity: filled }] } : item,
      filled,
      entries: [...[...groups.values()].reverse().map((scans) => this.toEntry(scans, item)), ...entries],
    }
    return account.shown
  }

  private toEntry(scans: LocalScan[], item: FlowOrderItem): StepEntry {
    const [{ id, payload, fields }] = scans as [LocalScan]
    return {
      _id: id,
      orderItemId: item._id,
      stepKey: this.stepKey,
      quantity: scans.length,
      expirationDate: fields.expirationDate,
      extraScanData: fields,
      inventoryDetails: this.products.get(payload.productBarCode) ?? item.inventoryDetails,
      isLocal: true,
    }
  }
}
