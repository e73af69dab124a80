/*
 * Builds the requests for flows, flow orders and flow stock checks and hands them to
 * `inventoryApiRequest`. Ids reach the path through the `urlPath` tag, list queries are made by
 * `listQuery`, and bodies come from `json`, `photoUpload` or a form. Some calls also serve a queue
 * that needs the raw reply: adding items, fulfilling a step and submitting a proof of delivery
 * return it only when the queue's extra arguments are given, while submitting, closing and
 * completing a stock check return it in every case. No state is kept between calls, so the caller
 * carries the ids from one to the next.
 */
import type {
  Flow,
  FlowAddItemResult,
  FlowOrder,
  FlowOrderEntry,
  FlowScanPayload,
  FlowStockCheckEntryGroup,
  FlowStockCheckInventoryGroup,
  FlowStockCheckJob,
  FlowStockCheckSubmitItem,
  InventoryRecord,
  PagedContent,
  PhotoFile,
  Variant,
} from '@/constants'
import { checkAnswer, isListOfRecords } from './configuration'
import { getBaseURL } from './environments'
import { inventoryApiRequest, json, jsonHeaders, photoUpload, type RawReply } from './request'
import { toQuery } from './toQuery'
import { urlPath } from './urlPath'

/** Sent in the order given; empty texts are sent too. */
interface FlowListQuery {
  offset?: number
  limit?: number
  search?: string
  sort?: string
  order?: number
  /**
   * Given as an object; `listQuery` turns it into JSON text.
   */
  filters?: object
}

/**
 * `submitPod` sends each property as a form field under its own name, so renaming a key here
 * changes the request.
 */
export interface PodPayload {
  customerEmail: string
  customerName: string
  signatureBase64: string // the whole data URI
  receivedBy: string
}

/**
 * Undefined leaves the path as it is, but `false` is sent in words: `a/b` becomes
 * `a/b?offlineProcessing=false`. The path must not hold a query yet, because the question mark is
 * always added.
 */
const withOfflineProcessingQuery = (path: string, isOffline?: boolean) =>
  isOffline === undefined ? path : `${path}?offlineProcessing=${isOffline}`

/**
 * Filters are taken out and put back as one JSON text, so they come last in the query. An empty
 * object still counts as a filter and goes out as `{}`; only a missing one stays undefined.
 */
const listQuery = ({ filters, ...params }: FlowListQuery) =>
  toQuery({ ...params, filters: filters && JSON.stringify(filters) })

/**
 * The type argument checks nothing at run time, so the answer also goes through `checkAnswer`,
 * with `isListOfRecords` as the test.
 */
export const fetchTenantFlows = () => checkAnswer(inventoryApiRequest<Flow[]>({ endpoint: 'flow' }), isListOfRecords)

/**
 * The query is joined on outside the `urlPath` template, so that the tag handles only the flow id
 * and not the finished query text.
 */
export const getFlowOrders = (flowId: string, query: FlowListQuery) =>
  inventoryApiRequest<PagedContent<FlowOrder>>({
    endpoint: `${urlPath`flow-orders/${flowId}/orders`}?${listQuery(query)}`,
  })

export const fetchFlowOrderDetails = (flowId: string, orderId: string) =>
  inventoryApiRequest<FlowOrder>({
    endpoint: urlPath`flow-orders/${flowId}/orders/${orderId}`,
    config: { headers: jsonHeaders },
  })

export const createFlowOrder = (
  flowId: string,
  body: { orderCode: string; customerName?: string; customerEmail?: string },
) => inventoryApiRequest<unknown>({ endpoint: urlPath`flow-orders/${flowId}/create`, config: json('POST', body) })

type AddedItems = { order: FlowOrder; responses: FlowAddItemResult[] }

/** Books scans on a step. The queue gives headers and a signal, and then gets the raw reply. */
export function addFlowOrderItem(
  flowId: string,
  orderId: string,
  items: FlowScanPayload[],
  headers?: undefined,
  signal?: undefined,
  isOffline?: boolean,
): Promise<AddedItems>
/**
 * Overloads are tried in order: a call without headers and signal fits the one above, and a call
 * with a real value for either lands here. Its answer may also hold an `operationId`, which
 * `checkOperationStatus` takes.
 */
export function addFlowOrderItem(
  flowId: string,
  orderId: string,
  items: FlowScanPayload[],
  headers: Record<string, string> | undefined,
  signal: AbortSignal | undefined,
  isOffline?: boolean,
): Promise<RawReply<AddedItems & { operationId?: string }>>
export function addFlowOrderItem(
  flowId: string,
  orderId: string,
  items: FlowScanPayload[],
  headers?: Record<string, string>,
  signal?: AbortSignal,
  isOffline?: boolean,
): Promise<unknown> {
  // Either headers or a signal is enough to switch to the raw reply, and an empty headers object
  // counts as given. This test must keep step with the overloads, or callers would get a shape
  // other than the one their types promise. `isOffline` has no part in the choice.
  return inventoryApiRequest({
    endpoint: withOfflineProcessingQuery(urlPath`flow-orders/${flowId}/orders/${orderId}/add`, isOffline),
    config: json('POST', { items }, headers),
    signal,
    returnRawRequest: !!(headers || signal),
  })
}

/**
 * The answer can be null or carry a `printError`, so a promise that resolves does not prove that
 * printing worked; callers have to look at the field.
 */
export const createAndPrintFlowOrderItem = (
  flowId: string,
  orderId: string,
  itemId: string,
  body: {
    quantity: number
    stepKey: string
    productBarCode: string
    fromLocationBarCode?: string
    toLocationBarCode?: string
    printerName?: string
    filePath?: string
    batchNumber?: string
    expirationDate?: string
    costPrice?: string | number
  },
) =>
  inventoryApiRequest<{ printError?: string } | null>({
    endpoint: urlPath`flow-orders/${flowId}/orders/${orderId}/items/${itemId}/create-and-print`,
    config: json('POST', body),
  })

/**
 * Acts on the order as a whole, whereas `fulfillOrderStep` acts on one step. It takes no signal
 * and has no raw form.
 */
export const fulfillFlowOrder = (flowId: string, orderId: string, isOffline?: boolean) =>
  inventoryApiRequest<unknown>({
    endpoint: withOfflineProcessingQuery(urlPath`flow-orders/${flowId}/orders/${orderId}/fulfill`, isOffline),
    config: json('POST', {}),
  })

/** The queue gives a signal, and then gets the raw reply. */
export function fulfillOrderStep(
  flowId: string,
  orderId: string,
  stepKey: string,
  isOffline: boolean | undefined,
  signal: AbortSignal,
): Promise<RawReply<{ operationId?: string }>>
/**
 * The overload above requires a signal, so a call that stops at `isOffline` falls through to this
 * one.
 */
export function fulfillOrderStep(
  flowId: string,
  orderId: string,
  stepKey: string,
  isOffline?: boolean,
): Promise<unknown>
export function fulfillOrderStep(
  flowId: string,
  orderId: string,
  stepKey: string,
  isOffline?: boolean,
  signal?: AbortSignal,
): Promise<unknown> {
  const path = urlPath`flow-orders/${flowId}/orders/${orderId}/steps/${stepKey}/fulfill`
  // The signal does two jobs: it can abort the request, and its presence asks for the raw reply.
  // Passing one just to be able to cancel therefore changes what the caller gets back.
  return inventoryApiRequest({
    endpoint: withOfflineProcessingQuery(path, isOffline),
    config: json('POST', {}),
    signal,
    returnRawRequest: !!signal,
  })
}

/** The queue gives a signal, and then gets the raw reply. */
export function submitPod(
  flowId: string,
  orderId: string,
  stepKey: string,
  payload: PodPayload,
  isOffline: boolean | undefined,
  signal: AbortSignal,
): Promise<RawReply<{ operationId?: string }>>
/**
 * Without a signal the raw reply is not asked for, as in `fulfillOrderStep`.
 */
export function submitPod(
  flowId: string,
  orderId: string,
  stepKey: string,
  payload: PodPayload,
  isOffline?: boolean,
): Promise<unknown>
export function submitPod(
  flowId: string,
  orderId: string,
  stepKey: string,
  payload: PodPayload,
  isOffline?: boolean,
  signal?: AbortSignal,
): Promise<unknown> {
  // The signature travels as a form field, not as JSON. No content type is set in the config
  // below, because a multipart header must name the boundary that is chosen when the form is
  // encoded.
  const body = new FormData()
  // Every key present is appended, even one whose value is undefined. That works because all
  // fields of `PodPayload` are required texts; an optional field would need a check here.
  for (const [name, value] of Object.entries(payload)) body.append(name, value)
  const path = urlPath`flow-orders/${flowId}/orders/${orderId}/steps/${stepKey}/submit-pod`
  return inventoryApiRequest({
    endpoint: withOfflineProcessingQuery(path, isOffline),
    config: { method: 'POST', body },
    signal,
    returnRawRequest: !!signal,
  })
}

export const getFlowOrderEntries = (flowId: string, orderId: string, query: FlowListQuery) =>
  inventoryApiRequest<PagedContent<FlowOrderEntry>>({
    endpoint: `${urlPath`flow-orders/${flowId}/orders/${orderId}/entries`}?${listQuery(query)}`,
  })

export const addFlowOrderNotes = (flowId: string, orderId: string, notes: string) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`flow-orders/${flowId}/orders/${orderId}/addNotes`,
    config: json('POST', { notes }),
  })

// `itemId` is the order line's `_id` in all that follows.

export const addFlowOrderComment = (flowId: string, orderId: string, itemId: string, comment: string) =>
  inventoryApiRequest<{ success: boolean; message?: string }>({
    endpoint: urlPath`flow-orders/${flowId}/orders/${orderId}/orderComment/${itemId}`,
    config: json('POST', { comment }),
  })

/**
 * The label is named in the path, so the request is posted without a body.
 */
export const addFlowOrderLabel = (flowId: string, orderId: string, itemId: string, labelId: string) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`flow-orders/${flowId}/orders/${orderId}/item/${itemId}/addLabel/${labelId}`,
    config: json('POST'),
  })

/**
 * Removal is a POST too; only the `removeLabel` segment sets it apart from adding.
 */
export const removeFlowOrderLabel = (flowId: string, orderId: string, itemId: string, labelId: string) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`flow-orders/${flowId}/orders/${orderId}/item/${itemId}/removeLabel/${labelId}`,
    config: json('POST'),
  })

/**
 * `photoUpload` supplies the whole request config, so neither method nor headers are set here.
 */
export const addFlowOrderPhoto = (flowId: string, orderId: string, itemId: string, photo: PhotoFile) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`flow-orders/${flowId}/orders/${orderId}/item/${itemId}/photo`,
    config: photoUpload(photo),
  })

/**
 * All five ids are plain strings, so the compiler does not notice two that are swapped. The
 * arguments follow the order in which they stand in the path.
 */
export const removeFlowOrderEntry = (
  flowId: string,
  orderId: string,
  itemId: string,
  stepKey: string,
  entryId: string,
) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`flow-orders/${flowId}/remove-entry/${orderId}/item/${itemId}/step/${stepKey}/${entryId}`,
    config: { method: 'DELETE' },
  })

/**
 * Removes several entries in one request. Their ids go in the body of the DELETE, and no item or
 * step has to be named, unlike in `removeFlowOrderEntry`.
 */
export const removeFlowOrderEntries = (flowId: string, orderId: string, orderEntryIds: string[]) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`flow-orders/${flowId}/remove-entries/${orderId}`,
    config: json('DELETE', { orderEntryIds }),
  })

export const getFlowStockCheckJobs = (flowId: string, query: FlowListQuery) =>
  inventoryApiRequest<PagedContent<FlowStockCheckJob>>({
    endpoint: `${urlPath`flow-stock-checks/${flowId}/stock-checks`}?${listQuery(query)}`,
  })

/**
 * The types allow only a job with an empty item list and the status `pending`. The flow id goes
 * out twice, in the path and in the body, and the caller supplies both.
 */
export const createFlowStockCheckJob = (
  flowId: string,
  body: { flowId: string; stockCheckName: string; description?: string; stockCheckItems: []; status: 'pending' },
) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`flow-stock-checks/${flowId}/stock-checks`,
    config: json('POST', body),
  })

/**
 * The two grouped replies keep their list under different keys: `inventoryGroups` for a location,
 * `content` for the entries of a job.
 */
export type FlowStockCheckLocationGroups = { inventoryGroups: FlowStockCheckInventoryGroup[] }
export type FlowStockCheckEntries = { content: FlowStockCheckEntryGroup[] }

/** Joins the job at a location (its name) and gives what the job expects there. */
export const updateFlowStockCheckJobWithLocation = (flowId: string, jobId: string, location: string) =>
  inventoryApiRequest<FlowStockCheckLocationGroups>({
    endpoint: urlPath`flow-stock-checks/${flowId}/stock-checks/${jobId}/location/${location}?groupByInventory=true`,
    config: { method: 'POST' },
  })

/**
 * Only reads, while `updateFlowStockCheckJobWithLocation` posts. Both ask for grouping by a fixed
 * query in the path text.
 */
export const getGroupByEnteriesFlowStockCheckJob = (flowId: string, jobId: string) =>
  inventoryApiRequest<FlowStockCheckEntries>({
    endpoint: urlPath`flow-stock-checks/${flowId}/stock-checks/${jobId}/entries?groupByInventory=true`,
    config: { headers: jsonHeaders },
  })

export const getVariantDetailsForStockCheck = (
  flowId: string,
  jobId: string,
  body: { items: { product: { tid: string }; productBarCode: string }[] },
) =>
  inventoryApiRequest<{
    responses: {
      /**
       * Both parts are optional, so a caller must be ready for a result with neither an item nor a
       * variant.
       */
      result: { inventoryItem?: Pick<InventoryRecord, '_id' | 'name' | 'tag' | 'isAsset'>; product?: Variant }
    }[]
  }>({
    endpoint: urlPath`flow-stock-checks/${flowId}/stock-checks/${jobId}/check-variants`,
    config: json('POST', body),
  })

/**
 * An empty `reasonForWriteOff` is turned into undefined, and JSON leaves out undefined keys, so
 * `''` sends just the items. The raw reply comes back even when neither headers nor a signal is
 * given.
 */
export const submitFlowStockCheckJob = (
  flowId: string,
  jobId: string,
  { items, reasonForWriteOff }: { items: FlowStockCheckSubmitItem[]; reasonForWriteOff?: string },
  headers?: Record<string, string>,
  signal?: AbortSignal,
) =>
  inventoryApiRequest<{ operationId?: string }>({
    endpoint: urlPath`flow-stock-checks/${flowId}/stock-checks/${jobId}/add`,
    config: json('POST', { items, reasonForWriteOff: reasonForWriteOff || undefined }, headers),
    signal,
    returnRawRequest: true,
  })

/** Completes the job for the signed-in user. */
export const closeFlowStockCheckJob = (flowId: string, jobId: string, signal?: AbortSignal) =>
  inventoryApiRequest<{ operationId?: string }>({
    endpoint: urlPath`flow-stock-checks/${flowId}/stock-checks/${jobId}/complete-user`,
    config: json('POST'),
    signal,
    returnRawRequest: true,
  })

/** Completes the job for everybody. */
export const completeFlowStockCheckJob = (flowId: string, jobId: string, signal?: AbortSignal) =>
  inventoryApiRequest<{ operationId?: string }>({
    endpoint: urlPath`flow-stock-checks/${flowId}/stock-checks/${jobId}/complete`,
    config: json('POST'),
    signal,
    returnRawRequest: true,
  })

/** Where a stored proof-of-delivery signature is shown from. */
export const getPodSignUrl = async (storageKey: string) =>
  `${(await getBaseURL()).url}/inventory/public/get-image?storageKey=${storageKey}`
