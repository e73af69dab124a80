/*
 * Ties the scan route names to their screens. `ScanProduct` and `Location` share one component,
 * which reads its mode from the parameters and the process, not from the route name, so opening
 * `Location` alone doesn't select location mode.
 */
import type { RouteTable } from '@/navigation/routes'
import { CameraScan } from './CameraScan/CameraScan'
import { ManualScan } from './ManualScan/ManualScan'
import { ScanProduct } from './ScanProduct/ScanProduct'
import { ScanTagScreen } from './ScanTag/ScanTagScreen'

export const scanRoutes = {
  ScanProduct: { screen: () => ScanProduct, ownHeader: true },
  Location: { screen: () => ScanProduct, ownHeader: true },
  // Nothing opens it: the screens that need its choice draw `ScanChooser` themselves.
  ScanTag: { screen: () => ScanTagScreen, ownHeader: true },
  CameraScan: { screen: () => CameraScan },
  ManualScan: { screen: () => ManualScan, ownHeader: true },
} satisfies RouteTable
