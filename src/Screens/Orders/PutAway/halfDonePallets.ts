import { store } from '@/store'

const locationNames = new Map<string, string>()

function keyOf(palletId: string) {
  const { environment, user } = store.getState().auth
  return JSON.stringify([environment, user?.tenantId, palletId])
}

/**
 * The pallets whose goods are in stock while the orders-in service has not been told, with the name of their location.
 * That service would hand them out again, so they are remembered beyond the screen and beyond a sign-out.
 */
export const halfDonePallets = {
  getLocationName: (palletId: string) => locationNames.get(keyOf(palletId)),
  add: (palletId: string, locationName: string) => void locationNames.set(keyOf(palletId), locationName),
  remove: (palletId: string) => void locationNames.delete(keyOf(palletId)),
}
