import type { Flow, Process } from '@/constants'
import { fillRows, getMenuTiles, getNumColumns, getProcessRoute, isSpacer } from './menuTiles'

const process = (name: string, more: Partial<Process> = {}): Process => ({
  _id: `id-${name}`,
  name,
  label: `The ${name}`,
  enabled: true,
  ...more,
})
const online = { isOnline: true, scanMode: undefined }
const namesOf = (processes: Process[]) => getMenuTiles(processes, [], online).map((tile) => tile.process.name)

test.each([
  ['an enabled process', process('orders'), true],
  ['a disabled process', process('orders', { enabled: false }), false],
  ['goods in that is not for the app', process('goods-in'), false],
  ['goods in for the app', process('goods-in', { showInApp: true }), true],
  ['pos, though enabled', process('pos'), false],
  ['catering, though enabled', process('catering'), false],
  ['pos when the client shows it', process('pos', { enableInClient: true }), true],
  ['a disabled goods in when the client shows it', process('goods-in', { enabled: false, enableInClient: true }), true],
])('menu and %s', (_case, one, isShown) => {
  expect(namesOf([one])).toEqual(isShown ? [one.name] : [])
})

test('offline, only processes made for it can be opened', () => {
  const flow = { _id: 'flow-1', name: 'Cycle count', type: 'stock_check' } as Flow
  const processes = [process('goods-in', { showInApp: true, useOffine: true }), process('orders')]
  const tiles = getMenuTiles(processes, [flow], { isOnline: false, scanMode: undefined })
  expect(tiles.map(({ key, disabled }) => [key, disabled])).toEqual([
    ['goods-in-The goods-in', false],
    ['orders-The orders', true],
    ['flow-1-Cycle count', true],
  ])
})

test('a tap leads to the first screen of the process, with what that needs', () => {
  const scan = { title: 'The goods-out', name: 'goods-out', processId: 'id-goods-out', captureLocation: undefined }
  expect(getProcessRoute(process('goods-out', { scanType: 'barcode' }), 'rfid')).toEqual({
    name: 'BatchScan',
    params: { ...scan, scanType: 'rfid' },
  })
  expect(getProcessRoute(process('goods-out', { scanType: 'barcode' }), undefined).params).toMatchObject({
    scanType: 'barcode',
  })
  const title = (name: string) => `The ${name}`
  const cases: [Process, string, object?][] = [
    [process('goods-in', { guidedPutAway: true }), 'ScanProduct'],
    [process('goods-in'), 'BatchScan'],
    [process('search'), 'ScanProduct'],
    [process('locationing'), 'BatchScan'],
    [process('anything'), 'BatchScan'],
    [process('move-a-to-b'), 'BatchScan', { title: title('move-a-to-b'), name: 'move-a-to-b' }],
    [process('inventory'), 'Inventory'],
    [process('orders'), 'Orders', { title: title('orders') }],
    [process('orders-in'), 'OrdersInNavigator', { screen: 'OrdersInList', params: { title: title('orders-in') } }],
    [process('put-away'), 'PutAwayNavigator', { screen: 'PutAwayScreen' }],
    [
      process('departure-process'),
      'OrdersExitProcessNavigator',
      {
        screen: 'ExitProcessOrdersList',
        params: { title: title('departure-process'), processName: 'departure-process' },
      },
    ],
    [
      process('kitSettings'),
      'KitsProcessNavigator',
      { screen: 'KitsProcessScreen', params: { title: title('kitSettings'), processId: 'id-kitSettings' } },
    ],
  ]
  for (const [one, name, params] of cases) {
    const route = getProcessRoute(one, undefined)
    expect(route.name).toBe(name)
    if (params) expect(route.params).toEqual(params)
  }
})

test('the columns follow the width, and the last row is filled', () => {
  expect([599, 600, 899, 900].map(getNumColumns)).toEqual([2, 3, 3, 4])
  const tiles = getMenuTiles(
    ['a', 'b', 'c', 'd', 'e'].map((name) => process(name)),
    [],
    online,
  )
  expect(fillRows(tiles, 2).flat().filter(isSpacer)).toEqual([{ key: '__spacer__0', isSpacer: true }])
  expect(fillRows(tiles, 4).map((row) => row.length)).toEqual([4, 4])
  expect(fillRows(tiles, 5)).toEqual([tiles])
})
