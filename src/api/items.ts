/*
 * Builds the requests for item lists, printing, item history, photos, labels and variants, and for
 * asking how queued operations stand. List calls first tidy their parameters, dropping empty ones
 * or filling in defaults, and then turn them into a query; filters for history and variants pass
 * through `formatGs1Dates` before they become JSON. Changes are sent as JSON or as a photo upload.
 * The functions share no state, and the answers are typed but, except for the local templates, not
 * checked here.
 */
import {
  anyObjectToUrlSearchParams,
  type HistoryEntry,
  type InventoryRecord,
  type PagedData,
  type PhotoFile,
  RESULT_LIST_CHUNK_LENGTH,
  type Variant,
} from '@/constants'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import { checkAnswer, holdsList } from './configuration'
import { inventoryApiRequest, json, jsonHeaders, photoUpload } from './request'
import { toQuery } from './toQuery'
import { urlPath } from './urlPath'

export interface ListQuery {
  limit?: number
  offset?: number
  search?: string
  sort?: string
  order?: number
  filters?: string // JSON
}

/**
 * These keys go out exactly as written, mixed capitals included, so changing their case changes
 * the request.
 */
export interface WebPrintRequest {
  printerName: string
  FilePath: string // the template
  Quantity: number
  tag: string
  productIds?: string[]
}

export const getProducts = (params: ListQuery, signal?: AbortSignal) => {
  // The default stands first so that the caller's limit wins. A `limit` key that is present but
  // undefined would also replace it, so leave the key out to get the default. The spread makes a
  // copy, which keeps the deletions below away from the caller's object.
  const query: ListQuery = { limit: RESULT_LIST_CHUNK_LENGTH, ...params }
  // Empty text and undefined are treated alike: the key is removed.
  if (!query.search) delete query.search
  // A direction means nothing without a field to sort by, so `order` goes along with `sort`: `{
  // order: -1 }` alone sends neither.
  if (!query.sort) {
    delete query.sort
    delete query.order
  }
  return inventoryApiRequest<PagedData<InventoryRecord>>({ endpoint: `inventory/items?${toQuery(query)}`, signal })
}

/**
 * Passes no `limit` key, so the default page length of `getProducts` applies. It takes no signal,
 * so a search started here cannot be aborted.
 */
export const searchProducts = (search: string, sort?: string, order?: number, offset?: number) =>
  getProducts({ search, sort, order, offset })

export const getPrinters = () => inventoryApiRequest<{ PrinterName: string }[]>({ endpoint: 'printer/printers' })

/** File paths for Bartender, records for the other printing types. */
export const getTemplates = () =>
  inventoryApiRequest<({ fileName: string; fileNameWithoutHash: string } | string)[]>({ endpoint: 'printer/templates' })

export const printTemplate = (request: WebPrintRequest) =>
  inventoryApiRequest<unknown>({ endpoint: 'printer/print', config: json('POST', request) })

/**
 * Takes the same body as `printTemplate`; only the endpoint differs.
 */
export const printProducts = (request: WebPrintRequest) =>
  inventoryApiRequest<unknown>({ endpoint: 'printer/print-products', config: json('POST', request) })

/**
 * `files` is optional in the type, so the answer is put to the `holdsList('files')` test.
 */
export const getLocalTemplates = () =>
  checkAnswer(
    inventoryApiRequest<{ files?: { fileName: string; fileContent: string }[] }>({
      endpoint: 'printer/getTemplatesContent',
    }),
    holdsList('files'),
  )

interface HistoryQuery {
  filters?: object
  limit?: number
  offset?: number
  sort?: string
  order?: number
  type?: string
}

export const fetchHistory = (itemId: string, { filters, ...params }: HistoryQuery = {}) => {
  const query = anyObjectToUrlSearchParams(params)
  // Dates are formatted before the filters become text, since afterwards they could no longer be
  // reached by field.
  const asked = formatGs1Dates(filters ?? {})
  // With no filters, or an empty object, the parameter is left out altogether, unlike in
  // `getInventoryVariants`, which then sends `{}`.
  if (Object.keys(asked).length) query.append('filters', JSON.stringify(asked))
  return inventoryApiRequest<{ data: HistoryEntry[]; metaData: { total: number } }>({
    endpoint: `${urlPath`inventory/history/${itemId}`}?${query}`,
  })
}

/** The item's latest picture, or null. */
export const fetchLatestPhoto = (itemId: string, type: 'image' | 'photo') =>
  inventoryApiRequest<{ photo: string } | null>({ endpoint: urlPath`inventory/history/${itemId}?type=${type}` })

export const addComment = (itemId: string, comment: string, commentType?: string) =>
  inventoryApiRequest<unknown>({
    endpoint: 'inventory/comment',
    config: json('POST', { comment, itemId, commentType }),
  })

export const addLabelToItem = (itemId: string, labelId: string) =>
  inventoryApiRequest<unknown>({ endpoint: urlPath`inventory/label/${itemId}`, config: json('POST', { labelId }) })

/**
 * Same path as adding; the method alone decides, and the label id travels in the body of the
 * DELETE.
 */
export const removeLabelFromItem = (itemId: string, labelId: string) =>
  inventoryApiRequest<unknown>({ endpoint: urlPath`inventory/label/${itemId}`, config: json('DELETE', { labelId }) })

/**
 * Without `isSignature` the picture is filed as a photo. This posts to the item's history, whereas
 * `addPhoto` uses another endpoint and gives back the item's record.
 */
export const addHistoryPhoto = (itemId: string, photo: PhotoFile, isSignature?: boolean) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`inventory/history/${isSignature ? 'signature' : 'photo'}/${itemId}`,
    config: photoUpload(photo),
  })

export const addPhoto = (itemId: string, photo: PhotoFile) =>
  inventoryApiRequest<InventoryRecord>({
    endpoint: urlPath`inventory/photo/${itemId}`,
    config: photoUpload(photo),
  })

export const deletePhoto = (itemId: string) =>
  inventoryApiRequest<InventoryRecord>({
    endpoint: urlPath`inventory/photo/${itemId}`,
    config: { method: 'DELETE' },
  })

/** `parentLink` is the parent's tag; empty text removes the link. */
export const updateParentLink = (inventoryId: string, parentLink: string) =>
  inventoryApiRequest<{ message: string }>({
    endpoint: 'inventory/updateParentLink',
    config: json('POST', { inventoryId, parentLink }),
  })

/** With `checkForAllItems`, everything that lies there; the first argument is then the location's name. */
export const getItemVariantsAtLocation = (first: string, locationId: string, checkForAllItems = false) =>
  inventoryApiRequest<{ data: Variant[] }>({
    endpoint:
      urlPath`product/locationSpecificItemVariantList/${first}/${locationId}` +
      (checkForAllItems ? '?checkForAllItems=true' : ''),
    config: { headers: jsonHeaders },
  })

/**
 * All three body fields are required: a missing parent or archive is given as null, and no
 * children as an empty list.
 */
export const inheritParentChildrenFromItem = (
  itemId: string,
  body: { parentId: string | null; childrenIds: string[]; archiveId: string | null },
) =>
  inventoryApiRequest<unknown>({
    endpoint: urlPath`inventory/item/${itemId}/inheritHierarchy`,
    config: json('POST', body),
  })

export { fetchApplicationSettings as getInventoryFields } from './application'

interface VariantsQuery {
  inventoryId: string
  filters?: object
  limit?: number
  offset?: number
  order?: number
  sort?: string
  extraParams?: Record<string, string | number | boolean>
}

/**
 * The defaults replace only undefined. To send no limit, order or sort, pass 0 or empty text,
 * which the query below turns into undefined.
 */
export const getInventoryVariants = ({
  inventoryId,
  filters = {},
  limit = 20,
  offset = 0,
  order = -1,
  sort = 'updatedAt',
  extraParams,
}: VariantsQuery) => {
  // An offset goes out only above zero: 0 becomes undefined, 40 stays 40. `extraParams` is spread
  // last, so a key such as `limit` in it overrides the value worked out above.
  const query = {
    limit: limit || undefined,
    offset: offset > 0 ? offset : undefined,
    order: order || undefined,
    sort: sort || undefined,
    filters: JSON.stringify(formatGs1Dates(filters)),
    ...extraParams,
  }
  return inventoryApiRequest<PagedData<Variant>>({
    endpoint: `${urlPath`product/products/${inventoryId}`}?${toQuery(query)}`,
  })
}

export const associateTidToItem = (tid: string, body: { imei: string; gtin: string }) =>
  inventoryApiRequest<{ success: boolean; message?: string }>({
    endpoint: urlPath`inventory/associateTagToItem/${tid}`,
    config: json('POST', body),
  })

/**
 * A reply can arrive normally and still report failure, so test `success` and the presence of
 * `data` before using the fields.
 */
export interface AssociationItem {
  success: boolean
  message?: string
  data?: { description: string; itemNumber: string; gtin: string; imei: string }
}

export const getVestikoItem = (code: string) =>
  inventoryApiRequest<AssociationItem>({ endpoint: urlPath`inventory/getVestikoItem/${code}` })

/**
 * Takes the `operationId` values found in the replies to queued calls, several at a time.
 */
export const checkOperationStatus = (operationIds: string[]) =>
  inventoryApiRequest<{
    /**
     * `received` and `processing` are not final, so such an operation has to be asked about again.
     */
    operations: { operationId: string; status: 'received' | 'processing' | 'succeeded' | 'failed' }[]
  }>({ endpoint: '/inventory/operations/status', config: json('POST', { operationIds }) })
