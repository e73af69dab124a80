import { keyValue } from '@/platform/keyValue'
import { AppConfig } from './AppConfig'
import { readToken } from './session'

export const Environments = {
  PROD: 'prod',
  PROD_REPLICA: 'prod-replica',
  PROD_MAIN: 'prod-main',
  TEST: 'test',
  PRE_PROD: 'pre-prod',
  PRE_PROD_V2: 'pre-prod-v2',
  PRE_PROD_STAGING: 'pre-prod-staging',
  PRE_PROD_REPLICA: 'pre-prod-replica',
  DEMO: 'demo',
  DEV: 'dev',
  CUSTOM: 'custom',
  LOCAL: 'local',
} as const

const deployedBaseUrls: Partial<Record<string, string>> = {
  [Environments.PROD]: AppConfig.PROD_BASE_URL,
  [Environments.PROD_REPLICA]: AppConfig.PROD_REPLICA_BASE_URL,
  [Environments.PROD_MAIN]: AppConfig.PROD_MAIN_BASE_URL,
  [Environments.TEST]: AppConfig.TEST_BASE_URL,
  [Environments.PRE_PROD]: AppConfig.PRE_PROD,
  [Environments.PRE_PROD_V2]: AppConfig.PRE_PROD_V2,
  [Environments.PRE_PROD_STAGING]: AppConfig.PRE_PROD_STAGING,
  [Environments.PRE_PROD_REPLICA]: AppConfig.PRE_PROD_REPLICA,
  [Environments.DEMO]: AppConfig.DEMO_URL,
  [Environments.DEV]: AppConfig.DEV_URL,
}

/** The chosen environment and its base address, read anew for each request: a change counts at once. */
export async function getBaseURL(): Promise<{ env: string; url: string }> {
  const [storedEnv, typedUrl] = await Promise.all([
    keyValue.getItem(AppConfig.envId),
    keyValue.getItem(AppConfig.envUrlId),
  ])
  const env = storedEnv ?? ''
  if (env === Environments.CUSTOM || env === Environments.LOCAL) return { env, url: typedUrl ?? '' }
  return { env, url: AppConfig.SANDBOX_URL || (deployedBaseUrls[env] ?? AppConfig.DEFAULT_BASE_URL) }
}

/** Names the server that a session belongs to: the same user id on another server is somebody else. */
export async function getEnvironmentName() {
  const { env, url } = await getBaseURL()
  if (env === Environments.CUSTOM || env === Environments.LOCAL) return url
  // Nothing chosen and "prod" chosen are one and the same where both lead to one server.
  return (
    env || (AppConfig.SANDBOX_URL || AppConfig.DEFAULT_BASE_URL === AppConfig.PROD_BASE_URL ? Environments.PROD : '')
  )
}

const serviceUrl = (localPort: number, segment: string) => async () => {
  const { env, url } = await getBaseURL()
  return env === Environments.LOCAL ? `${url}:${localPort}/` : url + segment
}

export const getUserApiUrl = serviceUrl(3000, AppConfig.USER_ENDPOINT)
export const getInventoryApiUrl = serviceUrl(3001, AppConfig.INVENTORY_ENDPOINT)
export const getStockCheckApiUrl = serviceUrl(3002, AppConfig.STOCKCHECK_ENDPOINT)
export const getPosApiUrl = serviceUrl(3003, AppConfig.POS_ENDPOINT)
export const getCateringApiUrl = serviceUrl(3004, AppConfig.CATERING_ENDPOINT)
export const getOrdersInApiUrl = serviceUrl(3007, AppConfig.ORDERSIN_ENDPOINT)

export async function getForgotPasswordURL() {
  const { env, url } = await getBaseURL()
  return url + (env === Environments.LOCAL ? ':3010' : '') + AppConfig.FORGOT_PASSWORD_ENDPOINT
}

/** Where a sandbox build finds what has no base address of its own; undefined in any other build. */
async function getSandboxGateway() {
  if (!AppConfig.SANDBOX_URL) return undefined
  const { env, url } = await getBaseURL()
  return env === Environments.CUSTOM ? url : AppConfig.SANDBOX_URL
}

/** The provider of an order's live-update address. The address holds the session token: never log it. */
export const getWebsocketUrlOrderDetails = (orderId: string) => async () => {
  const [{ env }, gateway, token] = await Promise.all([getBaseURL(), getSandboxGateway(), readToken()])
  const isTest = env === Environments.TEST
  const endpoint = gateway
    ? `${gateway.replace(/^http/, 'ws')}/${isTest ? 'dev' : 'prod'}`
    : isTest
      ? AppConfig.WEBSOCKET_TEST
      : AppConfig.WEBSOCKET_PROD
  // What is left without one is no address, and the platform's complaint about that may quote the token.
  if (!endpoint) throw new Error('This build has no address for live updates')
  return `${endpoint}/?channelId=order/${orderId}&authorization=${token ?? ''}`
}

const cloudUrls: Partial<Record<string, string>> = {
  [Environments.TEST]: AppConfig.CLOUD_TEST,
  [Environments.LOCAL]: AppConfig.CLOUD_TEST,
  [Environments.PRE_PROD]: AppConfig.CLOUD_PRE_PROD,
}

/** Base address of the cloud order service, which the departure process uses. */
export async function getAmazonAWSUrl() {
  const [{ env }, gateway] = await Promise.all([getBaseURL(), getSandboxGateway()])
  return gateway ?? cloudUrls[env] ?? AppConfig.CLOUD_PROD
}
