import * as Location from 'expo-location'
import type { GetPosition } from './types'

const LIMIT_MS = 10_000
// Without network location, the package would put the system's offer to switch it on over every visit to the menu.
const options = { accuracy: Location.Accuracy.High, mayShowUserSettingsDialog: false }

export const getPosition: GetPosition = async () => {
  const recent = await Location.getLastKnownPositionAsync({ maxAge: LIMIT_MS })
  if (recent) return recent.coords
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error('No position within 10 seconds.')), LIMIT_MS)
  })
  try {
    const fix = await Promise.race([Location.getCurrentPositionAsync(options), late])
    return fix.coords
  } finally {
    clearTimeout(timer)
  }
}
