export type PermissionName = 'bluetoothConnect' | 'bluetoothScan' | 'location' | 'camera' | 'notifications'

/**
 * `blocked`: refused for good, the system no longer asks. `limited`: the rough location only.
 * `unavailable`: this device has no such permission.
 */
export type PermissionResult = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable'

/** Shown before the system asks a second time; any button but the positive one counts as a refusal. */
export type Rationale = {
  title: string
  message: string
  buttonPositive: string
  buttonNegative?: string
  buttonNeutral?: string
}

export type RequestPermission = (name: PermissionName, rationale?: Rationale) => Promise<PermissionResult>

/** Whether the permission is there, without asking anybody for it. */
export type IsPermitted = (name: PermissionName) => Promise<boolean>
