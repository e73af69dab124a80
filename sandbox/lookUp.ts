import type { Data, StockVariant } from './data'
import { knownById } from './router'

export const findById = <Row extends { _id: string }>(rows: Row[], id: unknown) => rows.find(({ _id }) => _id === id)

export const findItem = (data: Data, tag: unknown) => data.items.find((item) => item.tag === tag)

/** Without one the answer is 404. */
export const itemById = (data: Data, id: unknown) => knownById(data.items, id, 'Item')

export const locationNamed = (data: Data, name: unknown) => data.locations.find((location) => location.name === name)

/** By the name of a location, the title of its site. */
export const rootsOf = (data: Data) => new Map(data.locations.map(({ name, root }) => [name, root]))

export const isActive = ({ variantStatus }: StockVariant) => variantStatus === 'ACTIVE'

/** The stock at a location, of whichever item. */
export const lyingAt = (data: Data, name?: string) =>
  data.variants.filter((variant) => variant.locationName === name && isActive(variant))
