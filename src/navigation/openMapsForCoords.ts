import { openPage } from './openPage'

/** Shows a position in the device's map app; does nothing when one of the coordinates is missing. */
export async function openMapsForCoords(latitude?: number | string, longitude?: number | string, label?: string) {
  if ((latitude ?? '') === '' || (longitude ?? '') === '') return
  await openPage(`geo:0,0?q=${latitude},${longitude}(${encodeURIComponent(label || 'Location')})`)
}
