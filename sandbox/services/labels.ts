/*
 * Keeps the list of labels and puts labels on records or takes them off. A record holds copies of
 * its labels, so changing or deleting a label in data.labels also goes through the items to bring
 * their copies in line.
 */
import type { Label } from '../../src/constants/records'
import type { Data } from '../data'
import { itemById } from '../lookUp'
import { knownById, need, route } from '../router'
import { newId } from '../world'

type Labelled = { labels?: Label[] }

/** Puts a label on an item or an order line, once. */
export function addLabel({ labels }: Data, record: Labelled, labelId: unknown) {
  const label = knownById(labels, labelId, 'Label')
  // Compared by id, so adding a label again changes nothing. The copy keeps the record apart from
  // the object in data.labels.
  if (!record.labels?.some(({ _id }) => _id === label._id)) record.labels = [...(record.labels ?? []), { ...label }]
}

/**
 * An id that isn't on the record changes nothing, and the label need not exist any more: the
 * delete route has already dropped it from data.labels.
 */
export function removeLabel(record: Labelled, labelId: unknown) {
  record.labels = record.labels?.filter(({ _id }) => _id !== labelId)
}

export const labelRoutes = [
  route('GET labels', ({ data }) => data.labels),
  route('POST labels', ({ data, body }) => {
    need(body, 'color', 'text')
    const { _id, color, text } = body
    // Without an id a new label is made; with one, the stored label is changed in place.
    if (!_id) return void data.labels.push({ _id: newId('label'), color, text })
    const label = Object.assign(knownById(data.labels, _id, 'Label'), { color, text })
    for (const item of data.items) item.labels = item.labels?.map((one) => (one._id === _id ? { ...label } : one))
  }),
  route('DELETE labels/{id}', ({ data, params }) => {
    const { _id } = knownById(data.labels, params.id, 'Label')
    data.labels = data.labels.filter((label) => label._id !== _id)
    for (const item of data.items) removeLabel(item, _id)
  }),
  route('POST inventory/label/{itemId}', ({ data, params, body }) => {
    addLabel(data, itemById(data, params.itemId), body?.labelId)
  }),
  route('DELETE inventory/label/{itemId}', ({ data, params, body }) => {
    removeLabel(itemById(data, params.itemId), body?.labelId)
  }),
]
