import type { IsPermitted, PermissionName, RequestPermission } from './types'

type PlayedName = 'bluetooth' | 'location' | 'camera'
const played: Partial<Record<PlayedName, boolean>> = {}
const playedName = (name: PermissionName): PlayedName => (name === 'location' || name === 'camera' ? name : 'bluetooth')

/** Says how permission requests are answered from now on. */
export function answerPermission(name: PlayedName, isGranted: boolean) {
  played[name] = isGranted
}

/** The browser asks for the camera itself; for a position it asks when one is read. */
async function askForCamera() {
  try {
    const stream = await navigator.mediaDevices.getUserMedia({ video: true })
    for (const track of stream.getTracks()) track.stop()
    return true
  } catch (error) {
    // Any other failure means that there is no camera, not that it is forbidden.
    return (error as Error).name !== 'NotAllowedError'
  }
}

export const request: RequestPermission = async (name) => {
  if (name === 'notifications') return 'granted'
  const isGranted = played[playedName(name)] ?? (name === 'camera' ? await askForCamera() : true)
  return isGranted ? 'granted' : 'denied'
}

export const isPermitted: IsPermitted = async (name) =>
  played[playedName(name)] ??
  (await navigator.permissions.query({ name: name as globalThis.PermissionName })).state === 'granted'
