/*
 * Maps the route names of the point-of-sale screens to their components. Each entry is a function,
 * so a component is read only when that function is called and not while the table is built; an
 * import cycle through a screen therefore does not read it too early.
 */
import type { RouteTable } from '@/navigation/routes'
import { POS } from './POS/POS'
import { PosOrderComplete } from './PosOrderComplete/PosOrderComplete'
import { PosOrderDetails } from './PosOrderDetails/PosOrderDetails'
import { PosOrders } from './PosOrders/PosOrders'
import { PosOrdersCheck } from './PosOrdersCheck/PosOrdersCheck'
import { PosProductCameraScan } from './PosProductCameraScan/PosProductCameraScan'
import { PosProductCheck } from './PosProductCheck/PosProductCheck'
import { PosProductManualScan } from './PosProductManualScan/PosProductManualScan'
import { ScanTeam } from './ScanTeam/ScanTeam'
import { ScanTeamCameraScan } from './ScanTeamCameraScan/ScanTeamCameraScan'
import { ScanTeamConfirm } from './ScanTeamConfirm/ScanTeamConfirm'
import { ScanTeamManualScan } from './ScanTeamManualScan/ScanTeamManualScan'

/**
 * The keys are the names that navigation uses, such as 'ScanTeamConfirm' in confirmCustomer, so
 * both change together. With satisfies the table is checked but keeps its exact keys in its type.
 */
export const posRoutes = {
  POS: { screen: () => POS },
  PosOrders: { screen: () => PosOrders },
  PosOrdersCheck: { screen: () => PosOrdersCheck },
  ScanTeam: { screen: () => ScanTeam },
  ScanTeamManualScan: { screen: () => ScanTeamManualScan },
  ScanTeamCameraScan: { screen: () => ScanTeamCameraScan },
  ScanTeamConfirm: { screen: () => ScanTeamConfirm },
  PosOrderDetails: { screen: () => PosOrderDetails },
  PosProductManualScan: { screen: () => PosProductManualScan },
  PosProductCameraScan: { screen: () => PosProductCameraScan },
  PosProductCheck: { screen: () => PosProductCheck },
  PosOrderComplete: { screen: () => PosOrderComplete },
} satisfies RouteTable
