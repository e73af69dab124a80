import { closesByItself, type ExitOrder, getFooterAction, getFooterData, matchScan } from './exitOrder'
import { complex, line, plain, property, wristband } from './testOrders'

const [PROPERTY, WRISTBAND, DEPARTURE] = ['property-picklist', 'wristband-picklist', 'departure-process']
const done = { fulfilled: true }
const settled = plain(line('A', done), line('B', { location: ['DC022'] }))

test.each<[string, ExitOrder, string, boolean]>([
  ['lines that are done or archived', settled, WRISTBAND, true],
  ['the same in the property pick list', settled, PROPERTY, false],
  ['an open line', plain(line('A', done), line('B')), DEPARTURE, false],
  ['no lines', plain(), DEPARTURE, false],
  ['no wristbands', complex(), PROPERTY, true],
  ['an answer without the wristbands', { isComplex: true }, DEPARTURE, false],
  ['an open wristband', complex(wristband('W', [property('A', done)])), WRISTBAND, false],
])('whether a load closes an order with %s', (_case, order, processName, closes) => {
  expect(closesByItself(order, processName)).toBe(closes)
})

const ready = wristband('W', [
  property('A', done),
  property('B', { isLost: true }),
  property('C', { location: 'DC022' }),
])

test.each<[string, ExitOrder, string, string]>([
  ['every wristband is done', { ...complex(), fulfilledStatus: true }, DEPARTURE, 'departure'],
  ['it has departed', { ...complex(), fulfilledStatus: true, status: '2' }, DEPARTURE, 'done'],
  ['no property is left in hand', complex(ready), DEPARTURE, 'next'],
  ['the same in a pick list', complex(ready), WRISTBAND, 'done'],
  ['only the wristband is left in a pick list', complex(wristband('W', [property('A', done)])), WRISTBAND, 'next'],
  ['the same in the other', complex(wristband('W', [property('A', done)])), PROPERTY, 'next'],
  ['the wristband has no property', complex(wristband('W', [])), DEPARTURE, 'next'],
  ['property is open', complex(wristband('W', [property('A')])), DEPARTURE, 'done'],
  ['every line is picked', plain(line('A', done)), PROPERTY, 'submit'],
  ['it is submitted', { ...plain(line('A', done)), orderDetails: { status: '2' } }, PROPERTY, 'done'],
  ['nothing is loaded', {}, PROPERTY, 'done'],
])('the footer when %s', (_case, order, processName, action) => {
  expect(getFooterAction(order, processName, order.data?.[0])).toBe(action)
})

test.each([
  ['open', {}, undefined],
  ['lost, even if fulfilled', { isLost: true, fulfilled: true }, undefined],
  ['fulfilled', done, 'propertyAlreadyScanned'],
  ['archived', { location: 'DC022' }, 'alreadyArchived'],
  ['nowhere', { location: '' }, 'invalidLocation'],
  ['of another tag', { tag: 'B' }, 'notOnList'],
])('a scan of property that is %s', (_case, state, refusal) => {
  const bag = property('A', state)
  const chosen = wristband('W', [bag])
  expect(matchScan('A', complex(chosen), chosen)).toEqual(refusal ? { refusal } : { property: bag })
})

test('property is not found before its wristband, which is chosen even when it is done', () => {
  const worn = wristband('W', [property('A')], done)
  expect(matchScan('A', complex(worn))).toEqual({ refusal: 'notOnList' })
  expect(matchScan('W', complex(worn))).toEqual({ wristband: worn })
})

test('the counter rounds down, and counts nothing as 0%', () => {
  expect(getFooterData([line('A', done), line('B', done), line('C')])).toEqual({ completed: 2, total: 3, percent: 66 })
  expect(getFooterData([]).percent).toBe(0)
})
