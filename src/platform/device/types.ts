export type DeviceInfo = {
  appVersion: string
  buildNumber: string
  manufacturer: string
  model: string
  osName: string
  osVersion: string
}
