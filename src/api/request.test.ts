import { UnsentError } from '@/platform/http/types'
import { keyValue } from '@/platform/keyValue'
import { secureStore } from '@/platform/secureStore'
import { AppConfig } from './AppConfig'
import {
  getAmazonAWSUrl,
  getEnvironmentName,
  getForgotPasswordURL,
  getInventoryApiUrl,
  getUserApiUrl,
  getWebsocketUrlOrderDetails,
} from './environments'
import { ErrorTypes, isErrorNamed, isUnanswered } from './errors'
import { connectRequest, inventoryApiAxiosRequest, inventoryApiRequest, json, request } from './request'
import { beginSession, clearSession, isBetweenSessions, readToken } from './session'

const mockSend = jest.fn()
jest.mock('@/platform/http', () => ({
  ...jest.requireActual('@/platform/http'),
  send: (...call: unknown[]) => mockSend(...call),
}))
jest.mock('./AppConfig', () => {
  const { AppConfig: real } = jest.requireActual('./AppConfig')
  return {
    AppConfig: {
      ...real,
      DEFAULT_BASE_URL: 'https://default',
      PROD_BASE_URL: 'https://prod',
      TEST_BASE_URL: 'https://test',
      PRE_PROD: 'https://pre-prod',
      WEBSOCKET_PROD: 'wss://live/prod',
      WEBSOCKET_TEST: 'wss://live/dev',
      CLOUD_PROD: 'https://cloud',
      CLOUD_PRE_PROD: 'https://cloud-pre',
      CLOUD_TEST: 'https://cloud-test',
    },
  }
})

const reply = (
  status: number,
  body = '',
  headers: Record<string, string> = { 'content-type': 'application/json' },
) => ({
  status,
  ok: status >= 200 && status < 300,
  headers,
  body,
})
const ask = (options = {}) => request({ apiUrl: 'https://prod/inventory/', endpoint: 'flow', ...options })
const choose = async (env: string, url = '') => {
  await keyValue.setItem(AppConfig.envId, env)
  await keyValue.setItem(AppConfig.envUrlId, url)
}
const store = {
  getLocationCoords: jest.fn(),
  onUnauthorized: jest.fn(async () => {}),
  onEnvironment: jest.fn(),
}

beforeEach(async () => {
  jest.clearAllMocks()
  AppConfig.SANDBOX_URL = ''
  connectRequest(store)
  beginSession()
  await choose('')
  await secureStore.setItem(AppConfig.storeId, 'T1')
  mockSend.mockResolvedValue(reply(200, '{"ok":true}'))
})

test.each([
  ['', '', 'https://default', 'https://default/inventory/', 'https://cloud', 'wss://live/prod'],
  ['prod', '', 'https://prod', 'https://prod/inventory/', 'https://cloud', 'wss://live/prod'],
  ['test', '', 'https://test', 'https://test/inventory/', 'https://cloud-test', 'wss://live/dev'],
  ['pre-prod', '', 'https://pre-prod', 'https://pre-prod/inventory/', 'https://cloud-pre', 'wss://live/prod'],
  ['custom', 'http://box:80', 'http://box:80', 'http://box:80/inventory/', 'https://cloud', 'wss://live/prod'],
  ['local', 'http://box', 'http://box:3010', 'http://box:3001/', 'https://cloud-test', 'wss://live/prod'],
  ['unheard-of', '', 'https://default', 'https://default/inventory/', 'https://cloud', 'wss://live/prod'],
])('the addresses of environment "%s"', async (env, typed, page, inventory, cloud, live) => {
  await choose(env, typed)
  expect(await getForgotPasswordURL()).toBe(`${page}/forgot-password`)
  expect(await getInventoryApiUrl()).toBe(inventory)
  expect(await getAmazonAWSUrl()).toBe(cloud)
  expect(await getWebsocketUrlOrderDetails('O1')()).toBe(`${live}/?channelId=order/O1&authorization=T1`)
})

test.each([
  ['prod', '', 'http://gate:8080', 'http://gate:8080/user/'],
  ['custom', 'http://other:1', 'http://other:1', 'http://other:1/user/'],
  ['local', 'http://box', 'http://gate:8080', 'http://box:3000/'],
])('a sandbox build reaches nothing beyond the gateway in "%s"', async (env, typed, gateway, user) => {
  AppConfig.SANDBOX_URL = 'http://gate:8080'
  await choose(env, typed)
  expect(await getUserApiUrl()).toBe(user)
  expect(await getAmazonAWSUrl()).toBe(gateway)
  expect(await getWebsocketUrlOrderDetails('O1')()).toContain(`${gateway.replace('http', 'ws')}/prod/?channelId=`)
})

test('a session is told apart by its server, not by how the server was chosen', async () => {
  expect(await getEnvironmentName()).toBe('')
  AppConfig.SANDBOX_URL = 'http://gate:8080'
  expect(await getEnvironmentName()).toBe('prod')
  await choose('custom', 'http://other:1')
  expect(await getEnvironmentName()).toBe('http://other:1')
})

test('common headers replace those of the call, and every request has an id of its own', async () => {
  store.getLocationCoords.mockReturnValue({ latitude: 41.5, longitude: -2 })
  await ask({ config: json('POST', { a: undefined, b: null }, { sourceApp: '9', 'idempotency-key': 'K' }) })
  await ask()
  const [[url, first], [, second]] = mockSend.mock.calls
  expect(url).toBe('https://prod/inventory/flow')
  expect(first).toMatchObject({ method: 'POST', body: '{"b":null}', credentials: 'same-origin' })
  expect(first.headers).toMatchObject({
    'Content-type': 'application/json',
    'idempotency-key': 'K',
    authorization: 'Bearer T1',
    sourceApp: '2',
    location: '41.5,-2',
  })
  expect(first.headers.clientRequestId).toMatch(/^[\da-f]{8}-[\da-f]{4}-4/)
  expect(second.headers.clientRequestId).not.toBe(first.headers.clientRequestId)
})

test('cookies of any reply set the token and name the environment', async () => {
  mockSend.mockResolvedValueOnce(reply(200, '{}', { 'set-cookie': 'environment=prod; Path=/' }))
  await ask()
  expect(store.onEnvironment).toHaveBeenCalledWith('prod')
  expect(await readToken()).toBe('T1')

  mockSend.mockResolvedValueOnce(reply(500, 'No', { 'set-cookie': 'token=T2; Path=/, environment=; Path=/' }))
  await expect(ask()).rejects.toThrow('No')
  expect(await readToken()).toBe('T2')
  expect(store.onEnvironment).toHaveBeenCalledTimes(1)

  mockSend.mockResolvedValueOnce(reply(200, '{}', { 'set-cookie': 'token=; Path=/' }))
  await ask()
  await ask()
  expect(mockSend.mock.lastCall[1].headers).not.toHaveProperty('authorization')
})

test.each([
  ['a body', reply(200, '{"a":1}'), { a: 1 }, { response: { status: 200 }, data: { a: 1 } }],
  ['a body without a type', reply(200, '{"a":1}', {}), { a: 1 }, { data: { a: 1 } }],
  ['an accepted operation', reply(202, '{"operationId":"X"}'), { operationId: 'X' }, { response: { status: 202 } }],
  ['a text', reply(200, 'Only 2 available', { 'content-type': 'text/plain' }), 'Only 2 available', 'Only 2 available'],
  ['nothing', reply(204, '', {}), null, null],
])('%s is answered as it is, and with its status where that is asked for', async (_case, answer, data, raw) => {
  mockSend.mockResolvedValue(answer)
  expect(await ask()).toEqual(data)
  const rawReply = await ask({ returnRawRequest: true })
  if (typeof raw === 'object' && raw) expect(rawReply).toMatchObject(raw)
  else expect(rawReply).toBe(raw)
})

test.each([
  [400, ErrorTypes.USER_ERROR],
  [401, ErrorTypes.GENERIC_ERROR],
  [404, ErrorTypes.NOT_FOUND_ERROR],
  [409, ErrorTypes.GENERIC_ERROR],
  [500, ErrorTypes.GENERIC_ERROR],
])('status %i raises %s with the text of the reply', async (status, name) => {
  mockSend.mockResolvedValue(reply(status, 'Why not', { 'content-type': 'text/plain' }))
  const error = await ask().catch((thrown: unknown) => thrown)
  expect(isErrorNamed(error, name)).toBe(true)
  expect(error).toMatchObject(
    name === ErrorTypes.GENERIC_ERROR ? { message: 'Why not', status } : { message: 'Why not' },
  )
  expect(store.onUnauthorized).toHaveBeenCalledTimes(status === 401 ? 1 : 0)
})

test.each([200, 400, 404, 502])('a page of HTML with status %i is a failure, told in a sentence', async (status) => {
  mockSend.mockResolvedValue(reply(status, '\n<!DOCTYPE html><title>Gateway</title>', { 'content-type': 'text/html' }))
  await expect(ask()).rejects.toMatchObject({
    name: ErrorTypes.GENERIC_ERROR,
    message: expect.stringContaining(status === 200 ? 'Check whether the Wi-Fi asks you to sign in' : `(${status})`),
  })
  expect(await ask().catch(isUnanswered)).toBe(true)
  mockSend.mockResolvedValue(reply(status, '<BOX-1> is locked', { 'content-type': 'text/html' }))
  expect(await ask().catch((error) => error.message)).toBe('<BOX-1> is locked')
})

test('the end of a session fails its requests at once, and their replies mean nothing to the next', async () => {
  let answer = (_reply: object) => {}
  mockSend.mockReturnValue(new Promise((resolve) => (answer = resolve)))
  const late = ask().catch((error) => error.message)
  await new Promise(setImmediate)
  await clearSession()
  expect(await late).toContain('Your session has ended')
  await expect(inventoryApiRequest({ endpoint: 'flow' })).rejects.toThrow('Your session has ended')
  expect(mockSend).toHaveBeenCalledTimes(1)

  await secureStore.setItem(AppConfig.storeId, 'NEXT')
  beginSession()
  answer(reply(401, 'Session expired', { 'set-cookie': 'token=OLD; Path=/' }))
  await new Promise(setImmediate)
  expect(await readToken()).toBe('NEXT')
  expect(store.onUnauthorized).not.toHaveBeenCalled()
})

test.each([
  ['the first refused request', () => store.onUnauthorized.mockImplementationOnce(() => clearSession())],
  ['the user', () => void clearSession()],
])('what %s ends with its session fails only once the sign-out is through', async (_case, begin) => {
  jest.spyOn(secureStore, 'removeItem').mockImplementationOnce(() => new Promise<void>(setImmediate))
  const answers: ((reply: object) => void)[] = []
  mockSend.mockImplementation(() => new Promise((answer) => answers.push(answer)))
  const calls = [ask(), ask()]
  await new Promise(setImmediate)
  calls.push(ask()) // not sent yet
  begin()
  for (const answer of answers) answer(reply(401, 'Session expired'))
  expect(await Promise.all(calls.map((call) => call.catch(isBetweenSessions)))).toEqual([true, true, true])
})

test('a failure of the connection reaches the caller as it is', async () => {
  mockSend.mockRejectedValue(new TypeError('Network request failed'))
  await expect(inventoryApiRequest({ endpoint: 'flow' })).rejects.toThrow(TypeError)
})

test.each([
  ['broke off may have arrived', new TypeError('Network request failed'), true],
  ['never left the device has not', new UnsentError('No network'), false],
])('a request that %s', async (_case, failure, isInDoubt) => {
  mockSend.mockRejectedValue(failure)
  const error = await ask().catch((thrown: unknown) => thrown)
  expect(error).toMatchObject({ message: 'The server could not be reached. Please try again.' })
  expect(isUnanswered(error)).toBe(isInDoubt)
})

test.each([
  ['a call', () => ask()],
  ['a call for the raw reply', () => ask({ returnRawRequest: true })],
  ['the plain call', () => inventoryApiAxiosRequest({ method: 'POST', url: 'order/closeOrder/O1' })],
])('to %s a reply that was cut off midway is none', async (_case, call) => {
  mockSend.mockResolvedValue(reply(200, '{"success":tr'))
  const error = await call().catch((thrown: unknown) => thrown)
  expect(error).toMatchObject({ message: 'The server could not be reached. Please try again.' })
  expect(isUnanswered(error)).toBe(true)
})

test('the plain call carries nothing but what it is given', async () => {
  mockSend.mockResolvedValue(reply(200, '{"data":[]}'))
  const params = { limit: 25, search: undefined, filters: '{"eventId":"E"}' }
  expect(await inventoryApiAxiosRequest({ method: 'GET', url: 'order/orders', params, headers: { a: 'b' } })).toEqual({
    data: [],
  })
  expect(mockSend).toHaveBeenCalledWith(
    'https://default/inventory/order/orders?limit=25&filters=%7B%22eventId%22%3A%22E%22%7D',
    { method: 'GET', headers: { a: 'b' }, body: undefined },
  )
  mockSend.mockResolvedValue({ status: 200, ok: true, headers: {}, body: '' })
  expect(await inventoryApiAxiosRequest({ url: 'order/closeOrder/O1' })).toBe('')
  mockSend.mockResolvedValue(reply(500, 'No'))
  await expect(inventoryApiAxiosRequest({ url: 'order/orders' })).rejects.toThrow('500')
})
