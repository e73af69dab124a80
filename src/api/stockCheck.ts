/*
 * Lists stock checks and sends a user's joining, readings and completion to the stock-check
 * service. The list passes through `checkAnswer`, which is given a test for `data`; the three
 * writes ignore the content of their answer, except that `throwUnsuccessful` turns `success:
 * false` into a rejection.
 */
import { anyObjectToUrlSearchParams, type StockCheck, type StockCheckReadings } from '@/constants'
import { checkAnswer, holdsList } from './configuration'
import { json, stockCheckApiRequest } from './request'
import { throwUnsuccessful } from './throwRefusal'
import { urlPath } from './urlPath'

/**
 * Falsy entries are dropped from the query: offset 0, limit 25 and an empty search send only
 * `limit=25`, so the first page carries no offset.
 */
export const getStockCheckByTenantId = (query: {
  offset: number
  limit: number
  search: string
  sort: string
  order: number
}) =>
  checkAnswer(
    stockCheckApiRequest<{ data?: StockCheck[] }>({
      endpoint: `stockcheck/stockchecks?${anyObjectToUrlSearchParams(query)}`,
    }),
    holdsList('data'),
  )

export const joinStockCheck = (id: string) =>
  stockCheckApiRequest<unknown>({ endpoint: urlPath`stockcheck/join/${id}`, config: { method: 'PUT' } }).then(
    throwUnsuccessful,
  )

export const saveStockCheckReadings = (
  id: string,
  readings: StockCheckReadings,
  headers?: Record<string, string>,
  signal?: AbortSignal,
) =>
  stockCheckApiRequest<unknown>({
    endpoint: urlPath`stockcheck/${id}`,
    config: json('POST', readings, headers),
    signal,
  }).then(throwUnsuccessful)

/** Marks the signed-in user's part done; the check stays open for others. */
export const markStockCheckDone = (id: string) =>
  stockCheckApiRequest<unknown>({ endpoint: urlPath`stockcheck/user/status/${id}`, config: { method: 'PUT' } }).then(
    throwUnsuccessful,
  )
