/*
 * Checks the rows and confirmation values built from an item, the creation of items for unknown
 * tags, and the rules by which units and variants count as the same. The inventory calls are
 * mocked, so the creation test decides by tag what each look-up and each creation answers; the
 * other tests work on plain values.
 */
import { NotFoundError } from '@/api/errors'
import { createNewInventoryItem, getInventoryItem } from '@/api/inventory'
import { getUniqueItems, isItemUnique, isSameItemCheck, isSameVariantCheck } from './itemIdentity'
import { createMissingItemsAndFetchTheirDetails, getConfirmScreenProps, getProductDetails } from './productDetails'

// The factory leaves the module with just these two functions, so code under test that reads
// another of its exports gets undefined.
jest.mock('@/api/inventory', () => ({ createNewInventoryItem: jest.fn(), getInventoryItem: jest.fn() }))
const create = createNewInventoryItem as jest.Mock

/**
 * `more` is spread last and so overrides the defaults, as `showInApp: false` does below.
 */
const field = (name: string, type = 'text', more = {}): any => ({
  name,
  type,
  label: `${name}:`,
  showInApp: true,
  ...more,
})

// Null becomes zero where decimals are set, hence 0.00. For -1.005 the exponent is shifted first:
// 1.005e2 is 100.5, which rounds to 101 and gives 1.01 before the sign is put back. The system day
// is built from local parts, so the expected text does not depend on the machine's time zone.
test.each([
  ['text', field('a'), 'x', 'x'],
  ['nothing, which keeps its row', field('a'), null, null],
  ['a number with decimals', field('a', 'number', { decimals: 2 }), 3, '3.00'],
  ['a tie, away from zero', field('a', 'number', { decimals: 2 }), -1.005, '-1.01'],
  ['no number', field('a', 'number', { decimals: 2 }), null, '0.00'],
  ['a day of the system, in local time', field('_a', 'date'), new Date(2025, 0, 2, 23, 59).toISOString(), '2025-01-02'],
  ['a date of the tenant', field('a', 'date'), '2025-01-02T00:00:00.000Z', '2025-01-02T00:00:00.000Z'],
])('a row shows %s', (_case, definition, value, shown) => {
  const item: any = { [definition.name]: value }
  expect(getProductDetails(item, [definition])).toEqual([
    { key: definition.name, label: definition.label, type: 'text', value: shown },
  ])
})

test('tags, variant fields, hidden and missing fields have no row', () => {
  const item: any = { epc: 'E', batch: 'B', secret: 'S', photo: { url: '/p' }, description: 'Drill', quantity: '4' }
  const definitions = [
    field('epc'),
    field('batch', 'text', { aggregate: true }),
    field('secret', 'text', { showInApp: false }),
    field('name'),
    field('photo', 'photo'),
    field('description'),
  ]
  const rows = getProductDetails(item, definitions)
  expect(rows.map(({ key, type }) => [key, type])).toEqual([
    ['photo', 'photo'],
    ['description', 'text'],
  ])
  // There is no row for a name, so the product name falls back to the description. The quantity is
  // read from the item itself, not from a row, and its text becomes a number.
  expect(getConfirmScreenProps(rows, 'i1', [], item)).toEqual({
    _id: 'i1',
    labels: [],
    productImage: '/p',
    productName: 'Drill',
    quantityStart: 4,
  })
})

test('each unknown tag is created by itself, and only while the inventory lacks it', async () => {
  const replies: Record<string, unknown> = {
    A: { _id: 'a', name: 'Item A' },
    B: null,
    C: { _id: 'c', success: false, message: 'No such location' },
  }
  // D is already there, so its look-up answers and it is missing from the creation calls below.
  // The others are reported as not found, which sends them on to be created.
  jest.mocked(getInventoryItem).mockImplementation(async (tag) => {
    if (tag === 'D') return { _id: 'd', tag, name: 'Item D', quantity: 0 }
    throw new NotFoundError()
  })
  create.mockImplementation(async ({ tag }) => replies[tag])
  const { created, failures } = await createMissingItemsAndFetchTheirDetails([...'ABCD'], [field('name')], 'L1')
  expect([...'AD'].map((tag) => created.get(tag)?.productDetails[0]?.value)).toEqual(['Item A', 'Item D'])
  // B fails because its reply holds no item. C fails although its reply has an id, because a
  // refusal is checked before the id.
  expect([...failures.keys()]).toEqual(['B', 'C'])
  expect(failures.get('C')).toEqual(new Error('No such location'))
  expect(create.mock.calls).toEqual([...'ABC'].map((tag) => [{ tag, location: 'L1' }]))
})

// Once either side has a serial number, it alone decides, so a differing batch does not matter.
// Null counts as having no serial, but the members are then compared strictly, and null is not
// undefined.
test.each([
  ['another tag', 'B', {}, {}, false],
  ['the same serial', 'A', { serialNumber: '7', batchNumber: 'x' }, { serialNumber: '7' }, true],
  ['another serial', 'A', { serialNumber: '8' }, { serialNumber: '7' }, false],
  ['a serial on one side', 'A', {}, { serialNumber: '7' }, false],
  ['the same members', 'A', { batchNumber: 'x', epc: '1' }, { batchNumber: 'x', epc: '2' }, true],
  ['a batch on one side', 'A', { batchNumber: 'x' }, {}, false],
  ['a serial that is null on one side', 'A', { serialNumber: null }, {}, false],
])('the same unit: %s', (_case, tag, fields, unit, isSame) => {
  expect(isSameItemCheck({ tag: 'A', items: [unit] }, tag, fields)).toBe(isSame)
})

test('a unit is kept once, where it came first', () => {
  const unit = (name: string, serialNumber?: string) => ({ name, tag: 'A', items: [{ serialNumber }] })
  // The last two have no serial number and agree in all other members, so they share a key and the
  // later one is dropped.
  const entries = [unit('first', '7'), unit('other', '8'), unit('again', '7'), unit('none'), unit('none again')]
  expect(getUniqueItems(entries).map(({ name }) => name)).toEqual(['first', 'other', 'none'])
})

test('variants are compared by batch only where the other one has a batch', () => {
  // The order of the arguments matters: the second unit's batch decides whether batches are
  // compared, so swapping the same two units turns true into false.
  expect(isSameVariantCheck('A', { batchNumber: 'x' }, 'A', {})).toBe(true)
  expect(isSameVariantCheck('A', {}, 'A', { batchNumber: 'x' })).toBe(false)
  expect(isSameVariantCheck('A', { tid: '1' }, 'A', { tid: '2' })).toBe(false)
  expect(isSameVariantCheck('A', { tid: '1' }, 'A', { tid: '2' }, true)).toBe(true)
  expect([isItemUnique([{}, {}]), isItemUnique([{}, { batchNumber: undefined }])]).toEqual([false, true])
})
