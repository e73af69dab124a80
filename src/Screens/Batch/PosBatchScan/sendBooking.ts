import { book } from '@/api/book'
import { createProduct, removeProduct } from '@/api/inventory'
import { globalIntl } from '@/i18n'
import { messages } from './messages'
import type { Booking } from './rows'

interface Options {
  isGoodsIn: boolean
  locationId?: string
  productData?: Record<string, unknown>
}

/** Puts the units in or takes them out. Throws the reason when that did not happen, or may not have. */
export async function sendBooking({ inventoryId, units, fields }: Booking, options: Options) {
  const { isGoodsIn, locationId, productData } = options
  const body = { inventoryId, quantity: units.length }
  const call = isGoodsIn
    ? createProduct({ ...body, locationId, ...fields, ...productData })
    : removeProduct({ ...body, ...productData })
  // These calls take no key by which the service would know a repeat.
  await book(call, globalIntl.formatMessage(messages.unanswered))
}
