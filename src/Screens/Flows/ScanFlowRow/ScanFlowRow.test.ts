/*
 * Checks how an item becomes the badges and names of a row, and which changes make a memoized row
 * draw again. The first two tables call `describeFlowItem` on bare items; the last compares a base
 * row with a changed copy through `isSameRow`. No component is rendered.
 */
import { describeFlowItem, type FlowRowItem } from './describeFlowItem'
import { isSameRow, type ScanFlowRowProps } from './ScanFlowRow'

/**
 * The counts differ so that reading the wrong step would show: 10 less the 4 of 'pick' leaves 6,
 * while 'pack' would leave 1.
 */
const steps = [
  { stepKey: 'pick', filledQuantity: 4 },
  { stepKey: 'pack', filledQuantity: 9 },
]
const order = { isOrders: true, currentStepKey: 'pick' }
const both = { ...order, tapToSelect: true }

test.each([
  [
    'what is left of an order line',
    { quantity: 10, stepStatus: steps },
    { ...order, sectionType: 'incomplete' },
    ['6'],
  ],
  ['what is done elsewhere', { quantity: 10, stepStatus: steps }, { ...order, sectionType: 'complete' }, ['4']],
  ['both ways', { quantity: 10, _quantityOut: 5 }, { ...both, sectionType: 'incomplete' }, ['IN • 10', 'OUT • 5']],
  ['both ways, done', { quantity: 10, _quantityOut: 5 }, { ...both, sectionType: 'complete' }, ['IN • 0', 'OUT • 0']],
  ['one way', { quantity: 10 }, { ...both, sectionType: 'incomplete' }, ['IN • 10']],
  ['a counted entry', { totalQuantity: 0, quantity: 5 }, {}, ['0']],
  ['an entry without a count', { quantity: 5 }, {}, []],
  ['alerts first', { warningQuantity: 2, criticalQuantity: 1, totalQuantity: 3 }, {}, ['2', '1', '3']],
  ['no alerts of 0', { warningQuantity: 0, criticalQuantity: 0, totalQuantity: 3 }, {}, ['3']],
])('the badges show %s', (_case, item, view, labels) => {
  // Compares labels in order, so the place of the alerts before the total is checked too.
  expect(describeFlowItem(item, view).badges.map(({ label }) => label)).toEqual(labels)
})

// An unknown item loses its code and name even though both were given, and keeps its tag.
// `toMatchObject` ignores properties that a case does not list.
test.each<[string, FlowRowItem, object]>([
  ['unknown', { tag: 'T', name: 'N', _sku: 'S' }, { isNotFound: true, code: undefined, name: undefined, tag: 'T' }],
  ['known by its unit', { itemDetails: { productId: 'P' } }, { isNotFound: false, name: '-' }],
  ['being identified', { inventoryId: 'loading' }, { isNotFound: false, loading: true }],
  [
    'known by its original',
    { originalInventoryDetails: { sku: 'S', name: 'N' } },
    { isNotFound: false, code: 'S', name: 'N', tag: 'S' },
  ],
])('a row is %s', (_case, item, shown) => expect(describeFlowItem(item, {})).toMatchObject(shown))

// True means the redraw is skipped. A new name or a change in 'pack' is ignored, while 'pick'
// going from 4 to 5 is not.
test.each<[string, Partial<ScanFlowRowProps<FlowRowItem>>, boolean]>([
  ['nothing but a new record', { item: { _id: '1', stepStatus: steps } }, true],
  ['a name', { item: { _id: '1', stepStatus: steps, name: 'New' } }, true],
  ['another step', { item: { _id: '1', stepStatus: [steps[0]!] } }, true],
  ['this step', { item: { _id: '1', stepStatus: [{ stepKey: 'pick', filledQuantity: 5 }] } }, false],
  ['a count', { item: { _id: '1', stepStatus: steps, totalQuantity: 1 } }, false],
  ['the tag', { item: { _id: '1', stepStatus: steps, tag: 'OTHER' } }, false],
  ['the section', { sectionType: 'complete' }, false],
])('a row is drawn again by what it shows: %s', (_case, change, isSame) => {
  // Both rows share one `onPress`; a new function for the copy would make every case unequal.
  const row = { item: { _id: '1', stepStatus: steps }, onPress: () => {}, currentStepKey: 'pick' }
  expect(isSameRow(row, { ...row, ...change })).toBe(isSame)
})
