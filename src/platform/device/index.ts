import * as Application from 'expo-application'
import { randomUUID } from 'expo-crypto'
import * as Device from 'expo-device'
import { Platform } from 'react-native'
import type { DeviceInfo } from './types'

export const deviceInfo: DeviceInfo = {
  appVersion: Application.nativeApplicationVersion ?? '',
  buildNumber: Application.nativeBuildVersion ?? '',
  manufacturer: Device.manufacturer ?? '',
  model: Device.modelName ?? '',
  osName: Platform.OS,
  osVersion: Device.osVersion ?? '',
}

/** The same for as long as the app is installed. */
export const getDeviceId = (): string => Application.getAndroidId() ?? ''

/** A new version 4 UUID. */
export const createUuid = (): string => randomUUID()
