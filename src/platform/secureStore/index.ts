import * as ExpoSecureStore from 'expo-secure-store'
import { remember } from '../keyValue/remember'
import type { SecureStore } from './types'

// The package allows letters, digits and ".-_" in its keys, and the app's keys begin with "@".
const allowed = (key: string) => key.replace(/[^\w.-]/g, '.')

export const secureStore: SecureStore = remember({
  getItem: (key) => ExpoSecureStore.getItemAsync(allowed(key)),
  setItem: (key, value) => ExpoSecureStore.setItemAsync(allowed(key), value),
  removeItem: (key) => ExpoSecureStore.deleteItemAsync(allowed(key)),
})
