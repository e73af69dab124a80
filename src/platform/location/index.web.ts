/*
 * Turns the browser's callbacks for a position into a promise, and its error object, which is no
 * `Error`, into one.
 */
import type { GetPosition } from './types'

export const getPosition: GetPosition = () =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude, altitude, accuracy } }) => resolve({ latitude, longitude, altitude, accuracy }),
      (error) => reject(new Error(error.message)),
      { enableHighAccuracy: true, timeout: 10_000, maximumAge: 10_000 },
    )
  })
