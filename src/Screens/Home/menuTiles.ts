import type { AppSettingsState, Flow, Process, ProcessRouteParams } from '@/constants'
import { ProcessName } from '@/constants'
import type { Destination } from '@/navigation/routes'

export interface MenuTile {
  key: string
  process: Pick<Process, '_id' | 'name' | 'label' | 'iconName'>
  disabled: boolean
  /** Where a tap leads, and what it leaves in the diagnostic log. */
  route: Destination
  breadcrumb: string
}
export interface Spacer {
  key: string
  isSpacer: true
}

export const isSpacer = (cell: MenuTile | Spacer): cell is Spacer => 'isSpacer' in cell

export const getNumColumns = (windowWidth: number) => (windowWidth < 600 ? 2 : windowWidth < 900 ? 3 : 4)

const isInMenu = ({ name, enabled, showInApp, enableInClient }: Process) => {
  if (enableInClient) return true
  if (name === ProcessName.GoodsIn) return !!enabled && !!showInApp
  return !!enabled && name !== ProcessName.POS && name !== ProcessName.Catering
}

type ScanMode = AppSettingsState['scanMode']

/** The first screen of a process and what it is given. */
export function getProcessRoute(process: Process, scanMode: ScanMode): MenuTile['route'] {
  const { _id, name, label: title, captureLocation, guidedPutAway } = process
  const scanRoute = (route: 'ScanProduct' | 'BatchScan') => {
    const params: ProcessRouteParams = {
      title,
      name,
      captureLocation,
      processId: _id,
      scanType: scanMode || process.scanType,
    }
    return { name: route, params }
  }
  switch (name) {
    case ProcessName.Inventory:
      return { name: 'Inventory' }
    case ProcessName.Orders:
      return { name: 'Orders', params: { title } }
    case ProcessName.ConfirmProperty:
      return { name: 'ConfirmPropertyNavigator', params: { screen: 'ConfirmPropertyScreen', params: { name, title } } }
    case ProcessName.PropertyPicklist:
    case ProcessName.WristBandPicklist:
    case ProcessName.DepatureProcess:
      return {
        name: 'OrdersExitProcessNavigator',
        params: { screen: 'ExitProcessOrdersList', params: { title, processName: name } },
      }
    case ProcessName.StockCheck:
      return { name: 'StockCheck' }
    case ProcessName.POS:
      return { name: 'POS', params: { title } }
    case ProcessName.Catering:
      return { name: 'CateringEvent', params: { title } }
    case ProcessName.OrdersIn:
      return { name: 'OrdersInNavigator', params: { screen: 'OrdersInList', params: { title } } }
    case ProcessName.PutAway:
      return { name: 'PutAwayNavigator', params: { screen: 'PutAwayScreen' } }
    case ProcessName.MoveAB:
      return { name: 'BatchScan', params: { title, name } }
    case ProcessName.ChangeBagOwner:
      return { name: 'ChangeBagOwnerNavigator', params: { screen: 'ScanBagScreen' } }
    case ProcessName.KitSettings:
      return {
        name: 'KitsProcessNavigator',
        params: { screen: 'KitsProcessScreen', params: { title, processId: _id } },
      }
    case ProcessName.AssociateTag:
      return { name: 'AssociateTag', params: { process } }
    case ProcessName.Search:
      return scanRoute('ScanProduct')
    case ProcessName.GoodsIn:
      return scanRoute(guidedPutAway ? 'ScanProduct' : 'BatchScan')
    default:
      return scanRoute('BatchScan')
  }
}

/** The menu: the processes, then the flows. Offline, only processes that can work offline stay enabled. */
export function getMenuTiles(
  processes: Process[],
  flows: Flow[],
  { isOnline, scanMode }: { isOnline: boolean; scanMode: ScanMode },
): MenuTile[] {
  const processTiles = processes.filter(isInMenu).map((process) => ({
    key: `${process.name}-${process.label}`,
    process,
    disabled: !isOnline && !process.useOffine,
    route: getProcessRoute(process, scanMode),
    breadcrumb: `Process -> ${process.name}`,
  }))
  const flowTiles = flows.map((flow) => ({
    key: `${flow._id}-${flow.name}`,
    process: { _id: flow._id, name: flow.type, label: flow.name, iconName: flow.iconName },
    disabled: !isOnline,
    route: { name: flow.screenName ?? 'FlowStockCheckScreen', params: { flow } },
    breadcrumb: `Process Flows -> ${flow.name}`,
  }))
  return [...processTiles, ...flowTiles]
}

/** The tiles row by row. The last row is filled, so that its tiles are as wide as the others. */
export function fillRows(tiles: MenuTile[], columns: number): (MenuTile | Spacer)[][] {
  const missing = (columns - (tiles.length % columns)) % columns
  const spacers = Array.from({ length: missing }, (_, index) => ({
    key: `__spacer__${index}`,
    isSpacer: true as const,
  }))
  const cells = [...tiles, ...spacers]
  return Array.from({ length: cells.length / columns }, (_, row) => cells.slice(row * columns, (row + 1) * columns))
}
