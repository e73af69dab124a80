import type {
  Flow,
  InventoryDetails,
  InventoryRecord,
  KitComponent,
  StepStatus,
  Variant,
} from '../src/constants/records'
import type { Data, Item, StockVariant } from './data'
import { isActive, locationNamed, rootsOf } from './lookUp'
import { known } from './router'

const groupBy = <Row, Key>(rows: Row[], keyOf: (row: Row) => Key) => {
  const groups = new Map<Key, Row[]>()
  for (const row of rows) {
    const group = groups.get(keyOf(row))
    if (group) group.push(row)
    else groups.set(keyOf(row), [row])
  }
  return groups
}

const unique = <Value>(values: Value[]) => [...new Set(values)]

/** Items as the services answer them, with what follows from the stock and from the links between items. */
export function itemRecords(data: Data, items: Item[] = data.items): InventoryRecord[] {
  const active = groupBy(data.variants.filter(isActive), ({ inventoryId }) => inventoryId)
  const byTag = new Map(data.items.map((item) => [item.tag, item]))
  const childrenOf = groupBy(data.items, ({ parentLink }) => parentLink)
  const roots = rootsOf(data)
  return items.map((item) => {
    const variants = active.get(item._id) ?? []
    const places = unique(variants.map(({ locationName }) => locationName))
    const parent = item.parentLink ? byTag.get(item.parentLink) : undefined
    const children = childrenOf.get(item.tag) ?? []
    return {
      ...item,
      status: item.status ?? 'ACTIVE',
      quantity: variants.reduce((sum, { quantity }) => sum + quantity, 0),
      variantsCount: variants.length,
      items: variants.slice(0, 1).map(({ serialNumber }) => (serialNumber ? { serialNumber } : {})),
      location: places[0] ?? item.location,
      locations: places.join(', '),
      rootLocation: unique(places.map((place) => roots.get(place)).filter(Boolean)).join(', '),
      parent: parent ? { _id: parent._id, tag: parent.tag, name: parent.name } : null,
      children: children.map(({ _id, tag, name, status = 'ACTIVE' }) => ({ _id, tag, name, status })),
    }
  })
}

/** By their tags, the records of those items that exist. */
export function recordsByTag(data: Data, tags: unknown[]) {
  const wanted = new Set(tags)
  const items = data.items.filter(({ tag }) => wanted.has(tag))
  return new Map(itemRecords(data, items).map((record) => [record.tag, record]))
}

export const itemRecord = (data: Data, item: Item) => itemRecords(data, [item])[0]!

/** Fields of an item that follow from elsewhere: a saved record brings them along, and they are not kept. */
export const DERIVED_FIELDS = [
  'quantity',
  'variantsCount',
  'variants',
  'items',
  'location',
  'locations',
  'rootLocation',
  'parent',
  'children',
  'success',
]

/** An item in short, with the tenant's item fields beside. */
export function itemDetails(data: Data, item: Item): InventoryDetails {
  const own = data.fields.filter(({ aggregate, type }) => !aggregate && type !== 'photo').map(({ name }) => name)
  const names = ['_id', 'tag', 'name', 'sku', 'preferredStorageLocation', 'isAsset', 'type', 'trackBy', ...own]
  return Object.fromEntries(names.filter((name) => item[name] !== undefined).map((name) => [name, item[name]]))
}

export function variantRecord(data: Data, variant: StockVariant): Variant {
  const place = locationNamed(data, variant.locationName)
  return {
    ...variant,
    status: variant.variantStatus,
    location: place ? [{ _id: place._id, name: place.name }] : [],
    ...(variant.epc && { _epc: variant.epc }),
  }
}

/** The steps of an order, or of one of its lines, that nobody has begun. */
export const newStepStatus = ({ steps }: Flow): StepStatus[] =>
  steps.map(({ key }, i) => ({ stepKey: key, status: 'pending', filledQuantity: 0, _canStartStep: i === 0 }))

/** What an instance of a kit holds, none of it filled yet. */
export const newKitComponents = (items: Item[], kit: Item): KitComponent[] =>
  (kit.kitComponents ?? []).map(({ tag, quantity }) => {
    const component = known(
      items.find((item) => item.tag === tag),
      'Component',
    )
    return {
      tag,
      name: component.name ?? tag,
      inventoryId: component._id,
      quantityHas: 0,
      quantityNeeds: quantity,
      isKitComponent: component.isKit ?? false,
      scannedItems: [],
    }
  })
