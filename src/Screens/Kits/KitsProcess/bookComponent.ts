import { book, NoReplyError } from '@/api/book'
import { getErrorText } from '@/api/errors'
import { createProduct, removeProduct } from '@/api/inventory'
import { updateKitTopupAndConsume } from '@/api/kits'
import type { Gs1Fields, KitComponent } from '@/constants'
import { guardBooking, toParagraphs } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { resolveLocation } from '@/scanning/resolveLocation'
import { type KitLocation, Mode } from '../kitRules'
import { messages } from '../messages'

export interface Booking {
  kitId: string
  component: KitComponent
  mode: Mode
  quantity: number
  fields: Gs1Fields
  location?: KitLocation
}

/** The kit may or may not have been changed: only loading it again tells. */
export class KitInDoubtError extends Error {}

export const getLocationId = async (location?: KitLocation) =>
  location && (location.id || (await resolveLocation(location.name))._id)

/**
 * Puts a component into a kit or takes it out, and gives the kit's new list if the service sends one. What it throws
 * is in words for the user.
 */
export const bookComponent = (booking: Booking) =>
  // A sign-out between the two calls would leave the goods neither on the shelf nor in the kit.
  guardBooking(sendBooking(booking))

async function sendBooking({ kitId, component, mode, quantity, fields, location }: Booking) {
  const { formatMessage } = globalIntl
  const { inventoryId } = component
  const locationId = await getLocationId(location)
  const stock = { inventoryId, locationId, quantity, ...fields }
  const stockInWords = { quantity, name: component.name || component.tag, location: location?.name }
  // A kit within a kit stays in stock as the instance that it is.
  const takesStock = mode === Mode.TOP_UP && !component.isKitComponent

  if (takesStock) await book(removeProduct(stock), formatMessage(messages.removalUnanswered, stockInWords))
  try {
    const change = { locationId, quantity: mode === Mode.TOP_UP ? quantity : -quantity, ...fields }
    return (await book(updateKitTopupAndConsume(kitId, inventoryId, change)))?.data
  } catch (error) {
    // Nothing goes back on a guess: if the kit did take the goods, they would be in stock twice.
    if (error instanceof NoReplyError) {
      const takenOut = takesStock ? formatMessage(messages.takenOut, stockInWords) : undefined
      throw new KitInDoubtError(toParagraphs(formatMessage(messages.changeUnanswered), takenOut))
    }
    if (takesStock) {
      await book(createProduct(stock)).catch(() => {
        throw new Error(toParagraphs(getErrorText(error), formatMessage(messages.notPutBack, stockInWords)))
      })
    }
    throw error
  }
}
