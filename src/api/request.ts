import type { PhotoFile } from '@/constants'
import { commonMessages, globalIntl, storeMessages } from '@/i18n'
import { createUuid, deviceInfo, getDeviceId } from '@/platform/device'
import { appendPhoto, replyCookie, send } from '@/platform/http'
import type { HttpReply } from '@/platform/http/types'
import {
  getCateringApiUrl,
  getInventoryApiUrl,
  getOrdersInApiUrl,
  getPosApiUrl,
  getStockCheckApiUrl,
  getUserApiUrl,
} from './environments'
import {
  GenericError,
  NO_SESSION_TEXT,
  NOT_FOUND_ERROR_CODE,
  NotFoundError,
  PageError,
  UNAUTHORIZED_ERROR_CODE,
  USER_ERROR_CODE,
  UserError,
} from './errors'
import { isBetweenSessions, onSessionChange, readToken, rememberSession, storeToken, whenSignedOut } from './session'
import { toQuery } from './toQuery'

interface RequestConfig {
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE'
  headers?: Record<string, string>
  body?: string | FormData
}

export interface RequestOptions {
  /** Path and query; follows the service's address without a separator. */
  endpoint: string
  apiUrl: string
  config?: RequestConfig
  credentials?: 'omit' | 'same-origin' | 'include'
  signal?: AbortSignal
  /** Asks for `RawReply` in place of the body. */
  returnRawRequest?: boolean
}

/** The reply with its status, and its parsed body; a reply that is not JSON comes as its text, an empty one as null. */
export type RawReply<Data> = { response: HttpReply; data: Data } | string | null

/** What requests need of the store, which stands above this folder and connects itself. */
interface StoreConnection {
  getLocationCoords(): { latitude: number; longitude: number } | undefined
  onUnauthorized(): Promise<unknown>
  /** The server named its environment. */
  onEnvironment(name: string): void
}

let connection: StoreConnection = {
  getLocationCoords: () => undefined,
  onUnauthorized: async () => {},
  onEnvironment: () => {},
}

export const connectRequest = (storeConnection: StoreConnection) => {
  connection = storeConnection
}

export const jsonHeaders = { 'Content-type': 'application/json' }

/** The method and body of a call that speaks JSON. Keys without a value are left out, null is sent. */
export const json = (
  method: 'POST' | 'PUT' | 'DELETE',
  body?: unknown,
  headers?: Record<string, string>,
): RequestConfig => ({ method, headers: { ...jsonHeaders, ...headers }, body: JSON.stringify(body) })

/** A photo as the one field "file" of a form. The content type is left to the platform, which adds the boundary. */
export function imageForm(photo: PhotoFile) {
  const form = new FormData()
  appendPhoto(form, 'file', photo)
  return form
}

export const photoUpload = (photo: PhotoFile): RequestConfig => ({ method: 'POST', body: imageForm(photo) })

function getCommonHeaders(token: string | null): Record<string, string> {
  const { appVersion, buildNumber, manufacturer, model, osName, osVersion } = deviceInfo
  const coords = connection.getLocationCoords()
  return {
    ...(token && { authorization: `Bearer ${token}` }),
    sourceApp: '2',
    clientRequestId: createUuid(),
    appVersion: `${appVersion}(${buildNumber})`,
    // A maker's "™" in a header would make every request fail.
    deviceDetails: `${manufacturer}/${model}/${osName}-${osVersion}`.replace(/[^ -~]/g, ''),
    deviceId: getDeviceId(),
    location: coords ? `${coords.latitude},${coords.longitude}` : '',
  }
}

const sessionEnded = () => new Error(globalIntl.formatMessage(storeMessages.sessionEnded))

/** Screens show the message as it is, and the engine's own ("Failed to fetch") tells a user nothing. */
const noConnection = (cause: unknown) => new TypeError(globalIntl.formatMessage(commonMessages.noConnection), { cause })

/** Fails the moment the session changes: a caller that waited for a slow reply would go on under the next user. */
function withinSession<Result>(work: () => Promise<Result>) {
  return new Promise<Result>((resolve, reject) => {
    const stopListening = onSessionChange(() => reject(sessionEnded()))
    work().then(resolve, reject).finally(stopListening)
  })
}

/** The one way to the back-end services. A failed reply raises one of the errors of `ErrorTypes`. */
export function request<Data>(options: RequestOptions & { returnRawRequest: true }): Promise<RawReply<Data>>
export function request<Data>(options: RequestOptions): Promise<Data>
export async function request({
  endpoint,
  apiUrl,
  config,
  credentials = 'same-origin',
  signal,
  returnRawRequest,
}: RequestOptions): Promise<unknown> {
  const isSameSession = rememberSession()
  const response = await withinSession(async () => {
    const token = await readToken()
    if (!isSameSession()) {
      await whenSignedOut()
      throw sessionEnded()
    }
    const headers = { ...config?.headers, ...getCommonHeaders(token) }
    return send(apiUrl + endpoint, { ...config, headers, credentials, signal }).catch((error) => {
      throw signal?.aborted ? error : noConnection(error)
    })
  })

  const environment = replyCookie(response, 'environment')
  if (environment) connection.onEnvironment(environment)
  const newToken = replyCookie(response, 'token')
  // A late reply must not bring back a session that was signed out meanwhile, nor end the next one.
  if (newToken !== undefined && isSameSession()) await storeToken(newToken)
  if (response.status === UNAUTHORIZED_ERROR_CODE) {
    // Of several refused together, the first signs out and the others wait for that.
    await (isSameSession() ? connection.onUnauthorized().catch(() => {}) : whenSignedOut())
  }

  if (isPage(response)) throw toPageError(response)
  if (!response.ok) throw toError(response)
  return readBody(response, returnRawRequest)
}

function readBody(response: HttpReply, isRaw = false): unknown {
  const contentType = response.headers['content-type']
  if (contentType && !contentType.includes('application/json')) return response.body
  if (response.status === 204) return null
  try {
    const data = JSON.parse(response.body)
    return isRaw ? { response, data } : data
  } catch (error) {
    // On Android a reply that was cut off midway comes as if it were whole. What it said is as unknown as without it.
    throw noConnection(error)
  }
}

/** A page of a proxy or of a Wi-Fi login. Told by its text, since services send plain sentences as "text/html" too. */
const isPage = ({ body }: HttpReply) => /^\s*</.test(body) && /<(!doctype html|html|meta|\/[a-z\d]+>)/i.test(body)

/** Whatever its status, a page is not the service's answer: neither "done", nor "refused", nor "not found". */
function toPageError({ ok, status, body }: HttpReply) {
  // A Wi-Fi login comes as a success, and its number would explain nothing.
  const text = globalIntl.formatMessage(ok ? storeMessages.wifiPage : storeMessages.pageForAnswer, { status })
  return new PageError(status, body.includes(NO_SESSION_TEXT) ? NO_SESSION_TEXT : text)
}

function toError({ status, body }: HttpReply) {
  if (status === NOT_FOUND_ERROR_CODE) return new NotFoundError(body)
  if (status === USER_ERROR_CODE) return new UserError(body)
  return new GenericError(status, body)
}

type ServiceOptions = Omit<RequestOptions, 'apiUrl'>

interface ServiceRequest {
  <Data>(options: ServiceOptions & { returnRawRequest: true }): Promise<RawReply<Data>>
  <Data>(options: ServiceOptions): Promise<Data>
}

/** Between sessions only signing in goes out, so what is left of a submit has failed before the next user is there. */
const serviceRequest = (getUrl: () => Promise<string>, { isForSignIn = false } = {}) =>
  (async (options: ServiceOptions) => {
    if (isBetweenSessions() && !isForSignIn) throw sessionEnded()
    return request({ ...options, apiUrl: await withinSession(getUrl) })
  }) as ServiceRequest

export const inventoryApiRequest = serviceRequest(getInventoryApiUrl)
export const userApiRequest = serviceRequest(getUserApiUrl, { isForSignIn: true })
export const stockCheckApiRequest = serviceRequest(getStockCheckApiUrl)
export const posApiRequest = serviceRequest(getPosApiUrl)
export const cateringApiRequest = serviceRequest(getCateringApiUrl)
export const ordersInApiRequest = serviceRequest(getOrdersInApiUrl)

interface PlainRequest {
  method?: string
  url: string
  params?: object
  data?: unknown
  headers?: Record<string, string>
}

/** A plain call of the inventory service: only the caller's headers, no cookies, no typed errors. */
export async function inventoryApiAxiosRequest<Data>({ method, url, params, data, headers }: PlainRequest) {
  const address = (await getInventoryApiUrl()) + url + (params ? `?${toQuery(params)}` : '')
  const isForm = data instanceof FormData
  if (isBetweenSessions()) throw sessionEnded()
  const response = await withinSession(() =>
    send(address, {
      method,
      headers: data && !isForm ? { ...jsonHeaders, ...headers } : headers,
      body: isForm ? data : JSON.stringify(data),
    }).catch((error) => {
      throw noConnection(error)
    }),
  )
  if (isPage(response)) throw toPageError(response)
  if (!response.ok) throw new Error(`Request failed with status code ${response.status}`)
  // A service that has nothing to say may send just that: no body, and no type.
  const isSilent = !response.body && !response.headers['content-type']
  return (isSilent ? '' : readBody(response)) as Data
}
