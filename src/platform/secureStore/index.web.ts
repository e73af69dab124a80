/*
 * Is the key-value store itself, so both names share the same entries.
 */
import { keyValue } from '../keyValue'
import type { SecureStore } from './types'

export const secureStore: SecureStore = keyValue
