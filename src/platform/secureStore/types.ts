import type { TextStore } from '../keyValue/types'

/** Keeps secrets, such as the session token: encrypted on Android, in the key-value store in the browser. */
export type SecureStore = TextStore
