import type { ExitOrderDetails, ExitOrderItem, PropertyTag, WristbandEntry } from '@/constants'

// Orders for the tests. An entry's item has the id "id-" and its tag.

export const line = (tag: string, state: Partial<ExitOrderItem> = {}): ExitOrderItem => ({
  _id: tag,
  inventory_id: `id-${tag}`,
  tag,
  location: ['SHELF'],
  ...state,
})

export const property = (tag: string, state: Partial<PropertyTag> = {}): PropertyTag => ({
  _id: tag,
  property_id: `id-${tag}`,
  tag,
  location: 'SHELF',
  ...state,
})

export const wristband = (
  tag: string,
  propertyTags: PropertyTag[],
  state: Partial<WristbandEntry> = {},
): WristbandEntry => ({ _id: tag, wristband_id: `id-${tag}`, tag, location: ['ROOM'], propertyTags, ...state })

export const plain = (...orderItems: ExitOrderItem[]): ExitOrderDetails => ({
  orderDetails: { status: '1' },
  orderItems,
})

export const complex = (...data: WristbandEntry[]): ExitOrderDetails => ({
  isComplex: true,
  status: '1',
  orderDetails: { status: '1' },
  data,
})
