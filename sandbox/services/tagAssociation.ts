/*
 * Finds the unit behind a scanned code and writes a tag's chip number into the unit with a given
 * IMEI. Both routes search data.variants and report failure as success: false with a message.
 */
import { findById, findItem } from '../lookUp'
import { need, route } from '../router'
import { addHistory } from '../stock'

const hasCode = (code: string) => (unit: { imei?: string; serialNumber?: string }) =>
  unit.imei === code || unit.serialNumber === code

/** Links the tag sewn into a garment, or stuck to a device, to the unit with an IMEI. */
export const tagAssociationRoutes = [
  route('GET inventory/getVestikoItem/{code}', ({ data, params }) => {
    const named = findItem(data, params.code)
    const units = data.variants.filter(({ imei }) => imei)
    // A unit's own IMEI or serial number goes first. Otherwise the code is read as an item's, and
    // its first unit with an IMEI but no tag yet is offered.
    const unit = units.find(hasCode(params.code)) ?? units.find((one) => one.inventoryId === named?._id && !one.tid)
    const item = findById(data.items, unit?.inventoryId)
    if (!unit || !item) return { success: false, message: 'Unknown code' }
    const { name = '', sku = '', tag } = item
    return { success: true, data: { description: name, itemNumber: sku, gtin: tag, imei: unit.imei } }
  }),
  route('POST inventory/associateTagToItem/{tid}', (call) => {
    const { data, params, body } = call
    need(body, 'imei')
    // Checked before anything changes, so one chip number never links to two units through this
    // route.
    if (data.variants.some(({ tid }) => tid === params.tid)) return { success: false, message: 'Tag in use' }
    const unit = data.variants.find(({ imei }) => imei === body.imei)
    if (!unit) return { success: false, message: 'Unknown IMEI' }
    unit.tid = params.tid
    // The time of the history entry is reused, so the unit and its history agree.
    unit.updatedAt = addHistory(call, unit.inventoryId, 'event', `Tag ${params.tid} linked to ${body.imei}`)
    return { success: true }
  }),
]
