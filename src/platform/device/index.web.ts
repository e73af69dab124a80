import { expo } from '../../../app.json'
import type { DeviceInfo } from './types'

const browser = /(Edg|Firefox|Chrome|Version)\/([\d.]+)/.exec(navigator.userAgent)

export const deviceInfo: DeviceInfo = {
  appVersion: expo.version,
  buildNumber: String(expo.android.versionCode),
  manufacturer: 'Browser',
  model: browser?.[1]?.replace('Version', 'Safari') ?? 'Unknown',
  osName: 'web',
  osVersion: browser?.[2] ?? '',
}

/** A new version 4 UUID. `crypto.randomUUID` is missing on pages that are served without encryption. */
export function createUuid(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16))
  bytes[6] = (bytes[6]! & 0x0f) | 0x40
  bytes[8] = (bytes[8]! & 0x3f) | 0x80
  const hex = [...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join('')
  return hex.replace(/^(.{8})(.{4})(.{4})(.{4})/, '$1-$2-$3-$4-')
}

/** The same for as long as the browser keeps the app's data. */
export function getDeviceId(): string {
  const known = localStorage.getItem('deviceId')
  if (known) return known
  const id = createUuid()
  localStorage.setItem('deviceId', id)
  return id
}
