import { Platform } from 'react-native'
import { ENV_ID_KEY, ENV_URL_ID_KEY } from '@/constants'

// The settings of a build, which .env.example explains. The bundler fills them in only where they are written out so.
const sandboxSetting = process.env.EXPO_PUBLIC_SANDBOX
const pageOrigin = Platform.OS === 'web' ? globalThis.location?.origin : undefined

export const AppConfig = {
  // keys of the device's key-value store
  storeId: '@session_cookie',
  envId: ENV_ID_KEY,
  envUrlId: ENV_URL_ID_KEY,
  envCustomUrlId: '@env_custom_url_id',

  /** The gateway that a sandbox build takes every service from; empty in any other build. */
  SANDBOX_URL: sandboxSetting === 'off' ? '' : sandboxSetting || pageOrigin || '',

  DEFAULT_BASE_URL: process.env.EXPO_PUBLIC_DEFAULT_BASE_URL || '',
  PROD_BASE_URL: process.env.EXPO_PUBLIC_PROD_BASE_URL || '',
  PROD_REPLICA_BASE_URL: process.env.EXPO_PUBLIC_PROD_REPLICA_BASE_URL || '',
  PROD_MAIN_BASE_URL: process.env.EXPO_PUBLIC_PROD_MAIN_BASE_URL || '',
  PRE_PROD: process.env.EXPO_PUBLIC_PRE_PROD || '',
  PRE_PROD_V2: process.env.EXPO_PUBLIC_PRE_PROD_V2 || '',
  PRE_PROD_STAGING: process.env.EXPO_PUBLIC_PRE_PROD_STAGING || '',
  PRE_PROD_REPLICA: process.env.EXPO_PUBLIC_PRE_PROD_REPLICA || '',
  TEST_BASE_URL: process.env.EXPO_PUBLIC_TEST_BASE_URL || '',
  DEMO_URL: process.env.EXPO_PUBLIC_DEMO_URL || '',
  DEV_URL: process.env.EXPO_PUBLIC_DEV_URL || '',
  /** Suggested for the LOCAL environment: scheme and host, the services' ports follow it. */
  LOCAL_BASE_URL: process.env.EXPO_PUBLIC_LOCAL_BASE_URL || 'http://127.0.0.1',

  INVENTORY_ENDPOINT: process.env.EXPO_PUBLIC_INVENTORY_ENDPOINT || '/inventory/',
  USER_ENDPOINT: process.env.EXPO_PUBLIC_USER_ENDPOINT || '/user/',
  STOCKCHECK_ENDPOINT: process.env.EXPO_PUBLIC_STOCKCHECK_ENDPOINT || '/stockcheck/',
  POS_ENDPOINT: process.env.EXPO_PUBLIC_POS_ENDPOINT || '/pos/',
  CATERING_ENDPOINT: process.env.EXPO_PUBLIC_CATERING_ENDPOINT || '/catering/',
  ORDERSIN_ENDPOINT: process.env.EXPO_PUBLIC_ORDERSIN_ENDPOINT || '/orders-in/',
  FORGOT_PASSWORD_ENDPOINT: process.env.EXPO_PUBLIC_FORGOT_PASSWORD_ENDPOINT || '/forgot-password',

  WEBSOCKET_PROD: process.env.EXPO_PUBLIC_WEBSOCKET_PROD || '',
  WEBSOCKET_TEST: process.env.EXPO_PUBLIC_WEBSOCKET_TEST || '',
  CLOUD_PROD: process.env.EXPO_PUBLIC_CLOUD_PROD || '',
  CLOUD_PRE_PROD: process.env.EXPO_PUBLIC_CLOUD_PRE_PROD || '',
  CLOUD_TEST: process.env.EXPO_PUBLIC_CLOUD_TEST || '',

  TERMS_AND_CONDITIONS_URL: process.env.EXPO_PUBLIC_TERMS_AND_CONDITIONS_URL || 'https://pellumo.example/terms',
  PRIVACY_POLICY_URL: process.env.EXPO_PUBLIC_PRIVACY_POLICY_URL || 'https://pellumo.example/privacy',
  CRASH_REPORT_DSN: process.env.EXPO_PUBLIC_CRASH_REPORT_DSN || '',
  REDUX_STORE_VERSION: Number(process.env.EXPO_PUBLIC_REDUX_STORE_VERSION || 1),
}
