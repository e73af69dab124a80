import type { Application, FieldDefinition, Label } from '@/constants'
import { inventoryApiRequest, json } from './request'
import { urlPath } from './urlPath'

export const fetchApplication = () => inventoryApiRequest<Application>({ endpoint: 'application' })

export const fetchApplicationSettings = () =>
  inventoryApiRequest<FieldDefinition[]>({ endpoint: 'inventorysettings/fields' })

export const fetchLabels = () => inventoryApiRequest<Label[]>({ endpoint: 'labels' })

/** Changes the label of that `_id`, else makes a new one. */
export const addLabel = (label: Omit<Label, '_id'> & { _id?: string }) =>
  inventoryApiRequest<unknown>({ endpoint: 'labels/', config: json('POST', label) })

export const removeLabel = (labelId: string) =>
  inventoryApiRequest<unknown>({ endpoint: urlPath`labels/${labelId}`, config: json('DELETE') })
