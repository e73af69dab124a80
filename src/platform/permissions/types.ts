export type PermissionName = 'bluetoothConnect' | 'bluetoothScan' | 'location' | 'camera' | 'notifications'

/**
 * `blocked`: refused for good, the system no longer asks. `limited`: the rough location only.
 * `unavailable`: this device has no such permission.
 */
export type PermissionResult = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable'

/** Shown by the system before it asks a second time. */
export type Rationale = {
  title: string
  message: string
  buttonPositive: string
  buttonNegative?: string
  buttonNeutral?: string
}

export type RequestPermission = (name: PermissionName, rationale?: Rationale) => Promise<PermissionResult>
