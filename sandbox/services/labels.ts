import { known, need, route } from '../router'
import { newId } from '../world'
import { itemById } from './items'

const labelById = (labels: { _id: string; text: string; color: string }[], id: unknown) =>
  known(
    labels.find(({ _id }) => _id === id),
    'Label',
  )

export const labelRoutes = [
  route('GET labels', ({ data }) => data.labels),
  route('POST labels', ({ data, body }) => {
    need(body, 'color', 'text')
    const { _id, color, text } = body
    if (!_id) return void data.labels.push({ _id: newId('label'), color, text })
    const label = Object.assign(labelById(data.labels, _id), { color, text })
    for (const item of data.items) item.labels = item.labels?.map((one) => (one._id === _id ? { ...label } : one))
  }),
  route('DELETE labels/{id}', ({ data, params }) => {
    const { _id } = labelById(data.labels, params.id)
    data.labels = data.labels.filter((label) => label._id !== _id)
    for (const item of data.items) item.labels = item.labels?.filter((label) => label._id !== _id)
  }),
  route('POST inventory/label/{itemId}', ({ data, params, body }) => {
    const item = itemById(data, params.itemId)
    const label = labelById(data.labels, body?.labelId)
    if (!item.labels?.some(({ _id }) => _id === label._id)) item.labels = [...(item.labels ?? []), { ...label }]
  }),
  route('DELETE inventory/label/{itemId}', ({ data, params, body }) => {
    const item = itemById(data, params.itemId)
    item.labels = item.labels?.filter(({ _id }) => _id !== body?.labelId)
  }),
]
