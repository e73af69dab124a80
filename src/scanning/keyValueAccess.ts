import { keyValue } from '@/platform/keyValue'

/** Plain text values in the device's key-value store. */
export const getData = (key: string): Promise<string | null> => keyValue.getItem(key)

export const setData = (key: string, value: string): Promise<void> => keyValue.setItem(key, value)
