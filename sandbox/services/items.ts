/*
 * Serves the items of the inventory with their parent links, comments and history. Edits come as
 * whole records, so readItemFields drops what is derived and restores value types before the
 * stored item is changed in place. Parents are linked by tag, not by id, which is why deleting or
 * replacing an item has to mend the links of others. Changes to an item are noted with addHistory,
 * which the history route reads back.
 */
import type { FieldDefinition } from '../../src/constants/records'
import type { Data, Item } from '../data'
import { listPage, pagedData, parseFilters } from '../lists'
import { findItem, itemById } from '../lookUp'
import { DERIVED_FIELDS, itemRecord, itemRecords, recordsByTag } from '../records'
import { known, need, refuse, route } from '../router'
import { addHistory } from '../stock'
import { isoNow, newId } from '../world'

/** Numbers and flags that an edited record brings as text become what they were. */
function readValue(value: unknown, field: FieldDefinition | undefined, before: unknown) {
  // The field definition or the type of the stored value decides: with a number field '12' becomes
  // 12, and with a flag 'true' becomes true and other text false. Values that are not text pass
  // unchanged.
  if (typeof value !== 'string') return value
  if (field?.type === 'number' || typeof before === 'number') return value === '' ? undefined : Number(value)
  if (field?.type === 'boolean' || typeof before === 'boolean') return value === 'true'
  return value
}

function readItemFields({ fields }: Data, body: Record<string, unknown>, before: Partial<Item> = {}) {
  const names = Object.keys(body).filter((name) => !DERIVED_FIELDS.includes(name) && name !== 'photo')
  const fieldOf = (name: string) => fields.find((field) => field.name === name)
  return Object.fromEntries(names.map((name) => [name, readValue(body[name], fieldOf(name), before[name])]))
}

export const itemRoutes = [
  route('GET inventory/item', ({ data, query }) => itemRecord(data, known(findItem(data, query.tag), 'Item'))),

  route('GET inventory/items', ({ data, query }) => {
    const { rootLocation, ...filters } = parseFilters(query)
    // The filter may be one title or a list; flat makes a list of both, and a missing one leaves
    // no titles, which lets all items through.
    const titles = [rootLocation].flat().filter(Boolean)
    // An item's own value can name several locations: 'A, B' is split and matches a filter for
    // either.
    const isThere = ({ rootLocation: at = '' }) => !titles.length || at.split(', ').some((one) => titles.includes(one))
    return pagedData(itemRecords(data).filter(isThere), query, { filters, fields: data.fields })
  }),

  route('POST inventory/item', (call) => {
    const { data, body } = call
    need(body, 'tag')
    const before = body._id ? itemById(data, body._id) : undefined
    // The item being edited is left out of the comparison, so it can be saved under its own tag.
    if (data.items.some((item) => item.tag === body.tag && item !== before)) throw refuse('Item already exists')
    const values = readItemFields(data, body, before)
    const updatedAt = isoNow(call)
    let item: Item
    if (before) item = Object.assign(before, values, { updatedAt })
    else {
      const place = body.location ? { location: body.location } : {}
      // The generated id and times stand after the values from the body and so override them.
      item = { ...values, ...place, _id: newId('item'), tag: body.tag, createdAt: updatedAt, updatedAt }
      data.items.push(item)
    }
    addHistory(call, item._id, 'event', before ? 'Item changed' : 'Item created')
    return { ...itemRecord(data, item), success: true }
  }),

  route('DELETE inventory/item', ({ data, query }) => {
    const item = itemById(data, query._id)
    data.items = data.items.filter((one) => one !== item)
    // Variants and kits refer to the item by id and go with it; children stay and lose their link.
    data.variants = data.variants.filter(({ inventoryId }) => inventoryId !== item._id)
    data.kits = data.kits.filter(({ inventoryId }) => inventoryId !== item._id)
    for (const child of data.items) if (child.parentLink === item.tag) child.parentLink = ''
  }),

  route('POST inventory/itemByTag', ({ data, body }) => {
    const tags: unknown[] = Array.isArray(body?.tag) ? body.tag : [body?.tag]
    const records = recordsByTag(data, tags)
    // One result per tag in the order asked, with null for a tag that has no record.
    return tags.map((tag) => records.get(String(tag)) ?? null)
  }),

  route('POST inventory/updateParentLink', (call) => {
    const { data, body } = call
    need(body, 'inventoryId')
    const item = itemById(data, body.inventoryId)
    const parent = body.parentLink ? known(findItem(data, body.parentLink), 'Parent') : undefined
    if (parent === item) throw refuse('An item cannot belong to itself')
    // The parent's own tag is stored, not the text sent, because children are found by comparing
    // with it. Without a parentLink in the body the link is cleared.
    item.parentLink = parent?.tag ?? ''
    const message = parent ? `Linked to ${parent.name ?? parent.tag}` : 'Link removed'
    addHistory(call, item._id, 'event', message)
    return { message }
  }),

  route('POST inventory/item/{id}/inheritHierarchy', (call) => {
    const { data, params, body } = call
    const heir = itemById(data, params.id)
    const parent = body?.parentId ? itemById(data, body.parentId) : undefined
    // All ids are looked up before the first change, so a lookup that throws leaves the hierarchy
    // as it was.
    const children = (body?.childrenIds ?? []).map((id: string) => itemById(data, id)) as Item[]
    const archived = body?.archiveId ? itemById(data, body.archiveId) : undefined
    if (archived) {
      archived.status = 'ARCHIVED'
      archived.parentLink = ''
      addHistory(call, archived._id, 'event', `Replaced by ${heir.tag}`)
    }
    if (parent) heir.parentLink = parent.tag
    // The heir may be among the children of the item it replaces; without the test it would become
    // its own parent.
    for (const child of children) if (child !== heir) child.parentLink = heir.tag
    addHistory(call, heir._id, 'event', archived ? `Took the place of ${archived.tag}` : 'Hierarchy changed')
  }),

  route('POST inventory/comment', (call) => {
    const { data, body } = call
    need(body, 'itemId', 'comment')
    addHistory(call, itemById(data, body.itemId)._id, 'comment', body.comment)
  }),

  route('POST inventory/history/notifyissue/{id}', (call) => {
    addHistory(call, itemById(call.data, call.params.id)._id, 'event', 'Process finished')
  }),

  route('GET inventory/history/{id}', ({ data, params, query }) => {
    const item = itemById(data, params.id)
    const entries = data.history.filter(({ itemId }) => itemId === item._id)
    if (query.type === 'image' || query.type === 'photo') {
      // The last photo in the history wins over the one on the item itself; with neither the
      // answer is null.
      const photo = entries.findLast((entry) => entry.photo && entry.type === 'photo')?.photo ?? item.photo?.url
      return photo ? { photo } : null
    }
    const ofType = query.type ? entries.filter(({ type }) => type === query.type) : entries
    const { rows, total } = listPage(ofType, query)
    return { data: rows, metaData: { total } }
  }),
]
