/*
 * Ties the names of the location screens to their components and their settings. Each `screen` is
 * a function, so the component is looked up when the function is called and not while this table
 * is built.
 */
import type { RouteTable } from '@/navigation/routes'
import { CheckoutLocationPicker } from './CheckoutLocationPicker/CheckoutLocationPicker'
import { ItemLocationPicker } from './ItemLocationPicker/ItemLocationPicker'
import { LocationCameraScan } from './LocationCameraScan/LocationCameraScan'
import { LocationCapture } from './LocationCapture/LocationCapture'
import { LocationManualScan } from './LocationManualScan/LocationManualScan'
import { LocationRead } from './LocationRead/LocationRead'

/**
 * `satisfies` checks the entries against RouteTable but keeps the exact keys, which a type
 * annotation could widen.
 */
export const locationRoutes = {
  LocationCameraScan: { screen: () => LocationCameraScan, ownHeader: true },
  LocationManualScan: { screen: () => LocationManualScan, ownHeader: true },
  LocationRead: { screen: () => LocationRead },
  LocationCapture: { screen: () => LocationCapture, initialParams: { shouldVerifyLocationOnServer: true } },
  // Nothing opens it: a goods in that fails must not lead to a screen that takes goods out.
  GoodsOutLocationPicker: { screen: () => CheckoutLocationPicker },
  ItemLocationPicker: { screen: () => ItemLocationPicker },
} satisfies RouteTable
