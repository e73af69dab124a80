/*
 * Reads and changes a tenant's configuration over the inventory service: the three reads pass
 * through checkAnswer, which turns an odd reply into a failure, while the two label changes hand
 * back the reply as it comes.
 */
import type { Application, FieldDefinition, Label } from '@/constants'
import { checkAnswer, isApplication, isListOfRecords, orNone } from './configuration'
import { inventoryApiRequest, json } from './request'
import { urlPath } from './urlPath'

export const fetchApplication = () =>
  checkAnswer(inventoryApiRequest<Application>({ endpoint: 'application' }), isApplication)

export const fetchApplicationSettings = () =>
  checkAnswer(inventoryApiRequest<FieldDefinition[]>({ endpoint: 'inventorysettings/fields' }), isListOfRecords)

/**
 * orNone has to run inside checkAnswer: a null reply becomes [] and passes, whereas null itself is
 * no list and would throw.
 */
export const fetchLabels = () =>
  checkAnswer(orNone(inventoryApiRequest<Label[]>({ endpoint: 'labels' }), []), isListOfRecords)

/** Changes the label of that `_id`, else makes a new one. */
export const addLabel = (label: Omit<Label, '_id'> & { _id?: string }) =>
  inventoryApiRequest<unknown>({ endpoint: 'labels/', config: json('POST', label) })

export const removeLabel = (labelId: string) =>
  inventoryApiRequest<unknown>({ endpoint: urlPath`labels/${labelId}`, config: json('DELETE') })
