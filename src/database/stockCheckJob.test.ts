/*
 * Runs the stock check against the real database functions: a test saves expected stock, feeds in
 * scans, look-up answers or recorded entries, and compares the variant rows that result. Rows move
 * between the types incomplete, complete and extra, and become sent once a submit has taken them.
 * The helpers at the top build the input and render the rows as short strings, so an expected list
 * reads like the stored table. The database is shared by the tests, so each test or nested setup
 * saves its own job before it scans. Look-up answers are passed to `resolveExtras` by hand, in
 * place of a server.
 */
import type { FlowStockCheckEntryGroup, Gs1Fields, InventoryDetails } from '@/constants'
import { getListItemsWithAggregates, getVariantsForItem } from './aggregates'
import { inTransaction } from './DBHandler'
import { resolveExtras } from './extras'
import { handleScanStockcheck, recountAgainst } from './handleScanStockcheck'
import { removeItem, removeVariant, saveStockCheckJob, takeUnsentUnits } from './jobStore'
import { filterAlreadyCompletedItems, saveEnteries } from './recordedEntries'
import type { ListVariants } from './records'

/**
 * What a test may set for one variant. `quantity` (1 when left out) and `availableIds` are split
 * off by `item`; the other fields become the `productDetails` against which scans are matched.
 */
type Stock = Gs1Fields & { quantity?: number; availableIds?: string[] }

/** An expected item; its variants have the ids BOLT-0, BOLT-1 and so on. */
const item = (tag: string, variants: Stock[], details: InventoryDetails = {}) => ({
  inventoryId: `item-${tag}`,
  inventoryDetails: { tag, name: tag.toLowerCase(), ...details },
  stockCheckItems: variants.map(({ quantity = 1, availableIds, ...fields }, index) => ({
    inventoryId: `item-${tag}`,
    inventoryItem: `item-${tag}`,
    quantity,
    itemDetails: { productId: `${tag}-${index}`, locationName: 'A', locationId: 'a', availableIds },
    productDetails: { ...fields, variantStatus: 'ACTIVE' },
  })),
})
/**
 * Called without groups it saves a job that expects nothing, so whatever is scanned afterwards
 * becomes an extra.
 */
const expectStock = (...inventoryGroups: ReturnType<typeof item>[]) => saveStockCheckJob({ inventoryGroups })

/**
 * Barcode mode: the arguments are separate units of one tag, handed over in a single call, and
 * `{}` is a unit of which nothing but the tag is known. The reply names the tags that still have
 * to be looked up.
 */
const scan = (tag: string, ...units: Gs1Fields[]) =>
  handleScanStockcheck(
    units.map((parsedGs1Fields) => ({ tag, parsedGs1Fields })),
    false,
  )
/** A reader may give all its tags one code. */
const CODE = 'CODE'
/**
 * TID mode: with one code for all tags, the TID is what tells the units apart, and it comes back
 * in the reply so that an answer can be matched to its unit.
 */
const readTids = (...tids: string[]) =>
  handleScanStockcheck(
    tids.map((tid) => ({ tag: CODE, parsedGs1Fields: { tid } })),
    true,
  )

/**
 * Plays back what was already recorded. The entries must be saved before
 * `filterAlreadyCompletedItems` counts them against the job, and the job must have been saved
 * before both.
 */
async function replay(tag: string, entries: Partial<FlowStockCheckEntryGroup['entries'][number]>[], isTidMode = false) {
  // The entry is spread last, so it overrides the defaults: an entry with `toLocationBarCode: 'B'`
  // stays outside the location 'A' that is replayed below.
  const filled = entries.map((entry) => ({ quantity: 1, toLocationBarCode: 'A', productDetails: {}, ...entry }))
  await saveEnteries({ content: [{ inventoryDetails: { tag }, entries: filled }] })
  await filterAlreadyCompletedItems('A', isTidMode)
}

/** Every variant row in short, such as "complete BOLT-0 ×2 sent". Each must stand under one item of its tab. */
async function rows() {
  // The types sort alphabetically, complete before extra before incomplete, and rows of one type
  // by rowid. The order of the expected lists depends on this.
  const variants = await inTransaction((db) => db.all<ListVariants>('SELECT * FROM variant_items ORDER BY type, rowid'))
  const { incomplete, complete, extra } = await getListItemsWithAggregates()
  const keyOf = ({ type, tag }: { type: string; tag: string }) => `${type} ${tag}`
  // Duplicates are removed on the variant side but not on the item side. An item listed twice in
  // its tab therefore fails here, as does an item without variants or a variant without its item.
  expect([...incomplete, ...complete, ...extra].map(keyOf).sort()).toEqual([...new Set(variants.map(keyOf))].sort())
  // An extra that has no product id yet is shown by its tag, so "extra BOLT ×1" is a unit that
  // matched no expected variant.
  return variants.map(
    (row) => `${row.type} ${row.productId ?? row.tag} ×${row.quantity}${row.isSubmitted ? ' sent' : ''}`,
  )
}

/**
 * Taking the units also marks them as sent, so a second call gives an empty list until something
 * new is counted.
 */
const submit = () => takeUnsentUnits('A')

// Recorded entries outlive a newly saved job, as the first submit test shows. Starting with none
// keeps units sent in one test from being replayed in the next.
beforeEach(() => saveEnteries())

describe('scans', () => {
  const serial = { serialNumber: 'S1' }
  // The columns are the case, the expected variants, the units scanned and the rows afterwards.
  // With 3 expected and 2 scanned, 2 are complete and 1 stays incomplete; with 2 expected and 3
  // scanned, the complete row grows to 3 and no incomplete row is left. Units without a batch fill
  // the variants in turn, so two of them complete BOLT-0 and then BOLT-1. A barcode date is
  // YYMMDD: 270630 finds the variant that expires on 2027-06-30. A serial number identifies the
  // unit even if another batch is read with it.
  test.each<[string, Stock[], Gs1Fields[], string[]]>([
    ['move units one by one', [{ quantity: 3 }], [{}, {}], ['complete BOLT-0 ×2', 'incomplete BOLT-0 ×1']],
    ['count beyond what is expected', [{ quantity: 2 }], [{}, {}, {}], ['complete BOLT-0 ×3']],
    [
      'count each batch under itself',
      [{ batchNumber: 'B1' }, { batchNumber: 'B2' }],
      [{}, {}],
      ['complete BOLT-0 ×1', 'complete BOLT-1 ×1'],
    ],
    [
      'find their batch, by dates in the form of a barcode',
      [{ expirationDate: '2027-01-31T00:00:00.000Z' }, { expirationDate: '2027-06-30T00:00:00.000Z' }],
      [{ expirationDate: '270630' }],
      ['complete BOLT-1 ×1', 'incomplete BOLT-0 ×1'],
    ],
    [
      'count a serial number once, though it is listed twice',
      [serial, serial],
      [serial, serial, { ...serial, batchNumber: 'B9' }],
      ['complete BOLT-0 ×1', 'incomplete BOLT-1 ×1'],
    ],
    [
      'of other batches are extras',
      [{ batchNumber: 'B1' }],
      [{ batchNumber: 'B2' }, { batchNumber: 'B3' }, { batchNumber: 'B2' }],
      ['extra BOLT ×2', 'extra BOLT ×1', 'incomplete BOLT-0 ×1'],
    ],
    ['disregard the TID outside TID mode', [{ quantity: 2 }], [{ tid: 'E1' }, { tid: 'E2' }], ['complete BOLT-0 ×2']],
  ])('%s', async (_case, stock, units, expected) => {
    await expectStock(item('BOLT', stock))
    // Frozen objects make any write to the parsed fields throw. Some cases pass the same object
    // twice, where such a write would leak into another unit.
    await scan('BOLT', ...units.map((unit) => Object.freeze(unit)))
    expect(await rows()).toEqual(expected)
  })

  test('count an asset once', async () => {
    await expectStock(item('DRILL', [{ quantity: 2 }], { isAsset: true }))
    // The two reads count as one, because an asset is a single thing: of the 2 expected, 1 becomes
    // complete and 1 stays open.
    await scan('DRILL', {}, {})
    expect(await rows()).toEqual(['complete DRILL-0 ×1', 'incomplete DRILL-0 ×1'])
  })

  test('in TID mode go by the TID or one of its alternatives', async () => {
    // The stored ids differ from the reads in letter case and by a trailing space, and still have
    // to match: 'e1 ' is E1 and 'a1' is A1.
    await expectStock(item('BOLT', [{ tid: 'e1 ' }, { quantity: 3, availableIds: ['a1', 'A2', 'A3'] }]))
    // Repeated reads of one TID add nothing, and the reply holds just the unknown FF, once. BOLT-1
    // goes from 3 to 2 open units through A1.
    expect(await readTids('E1', 'A1', 'A1', 'E1', 'FF', 'FF')).toEqual([{ tag: CODE, tid: 'FF' }])
    expect(await rows()).toEqual(['complete BOLT-0 ×1', 'complete BOLT-1 ×1', 'extra CODE ×1', 'incomplete BOLT-1 ×2'])
    // An alternative id is used up when it is read: A1 leaves the open variant, so it cannot stand
    // for a second unit.
    expect(await getVariantsForItem('BOLT', 'incomplete')).toMatchObject([{ availableIds: 'A2, A3' }])
    // The submitted unit carries the TID that was read, also where it matched through
    // `availableIds`.
    expect((await submit()).map(({ product }) => product.tid)).toEqual(['FF', 'E1', 'A1'])
  })
})

describe('extras', () => {
  test('get their item, and keep it when a later look-up fails', async () => {
    await expectStock()
    // Both reads are stored before the tag is known to be an asset. The answer with `isAsset`
    // brings the total down to 1.
    await scan('DRILL', {}, {})
    await scan('NUT', { batchNumber: 'B1' })
    const drill = { _id: 'item-drill', name: 'Drill', isAsset: true }
    await resolveExtras(
      [
        { tag: 'DRILL', item: drill },
        { tag: 'NUT', item: { _id: 'item-nut' } },
      ],
      false,
    )
    // Another batch of NUT is reported for look-up again, although the item of the tag is already
    // known.
    expect(await scan('NUT', { batchNumber: 'B2' })).toEqual([{ tag: 'NUT' }])
    // An answer without an item stands for a failed look-up. It must not wipe `item-nut`, under
    // which both batches are counted, hence the total of 2.
    await resolveExtras([{ tag: 'NUT' }], false)

    expect((await getListItemsWithAggregates()).extra).toMatchObject([
      { inventoryId: 'item-drill', name: 'Drill', totalQuantity: 1 },
      { inventoryId: 'item-nut', totalQuantity: 2 },
    ])
  })

  test('in TID mode become expected units once they are known, one unit a read', async () => {
    await expectStock(item('BOLT', [{ batchNumber: 'B1' }]))
    const units = await readTids('E1', 'E2', 'E3')
    // The quantity of 50 belongs to the product record and must not be counted: a TID read is one
    // unit.
    const product = { _id: 'elsewhere', batchNumber: 'B1', quantity: 50 }
    await resolveExtras(
      units.map((unit) => ({ ...unit, item: { _id: 'item-BOLT', tag: 'BOLT' }, product })),
      true,
    )
    // One unit of batch B1 is expected, so the first of the three fills BOLT-0 and the other two
    // stay extras under the id of their product.
    expect(await rows()).toEqual(['complete BOLT-0 ×1', 'extra elsewhere ×1', 'extra elsewhere ×1'])
    expect((await submit()).map(({ product }) => product.tid).sort()).toEqual(['E1', 'E2', 'E3'])
  })

  test('in TID mode are each the item of their own TID, though their tags hold one code', async () => {
    await expectStock()
    // The unknown units come back in the order they were read, so `nut` has E1 and `bolt` has E2.
    // The answers below are given in another order, which shows that they are matched by TID and
    // not by position.
    const [nut, bolt] = await readTids('E1', 'E2', 'E3')
    await resolveExtras(
      [
        { ...bolt!, item: { _id: 'item-BOLT', tag: 'BOLT', name: 'Bolt' }, product: { _id: 'B' } },
        { ...nut!, item: { _id: 'item-NUT', tag: 'NUT', name: 'Nut' }, product: { _id: 'N' } },
        { tag: CODE, tid: 'E3' },
      ],
      true,
    )
    // Resolving keeps the rows in reading order. E3 was answered without an item, so it is still
    // shown by its code.
    expect(await rows()).toEqual(['extra N ×1', 'extra B ×1', 'extra CODE ×1'])
    const { extra } = await getListItemsWithAggregates()
    expect(extra.map(({ inventoryId, name }) => [inventoryId, name])).toEqual([
      ['', ''],
      ['item-BOLT', 'Bolt'],
      ['item-NUT', 'Nut'],
    ])
  })

  test('that are gone by the time they are known do not come back as empty rows', async () => {
    await expectStock()
    const [unit] = await readTids('E1')
    const [nut] = await scan('NUT', {})
    // Removal happens between the scan and its answer, as when a user deletes a row while the
    // look-up is running. The answer may update rows that exist, but must not insert any.
    await removeItem({ tag: CODE, type: 'extra' })
    await removeItem({ tag: 'NUT', type: 'extra' })
    await resolveExtras(
      [
        { ...unit!, item: { _id: 'item-BOLT', tag: 'BOLT' } },
        { ...nut!, item: { _id: 'item-NUT' } },
      ],
      true,
    )
    expect(await rows()).toEqual([])
  })

  test('in TID mode wait for the answer to their own TID, though a barcode of their code is answered first', async () => {
    await expectStock()
    await scan(CODE, { serialNumber: 'S1' })
    const units = await readTids('1', '2')
    const item = { _id: 'item-PUMP', tag: CODE }
    // This answer has no TID, so it settles the barcode unit alone; the two TID units share its
    // code but must go on waiting for their own answers.
    await resolveExtras([{ tag: CODE, item }], true)
    // TID 1 turns out to be S1, which the barcode already counted, so it drops out. TID 2 is S2
    // and stays, which leaves two units to submit.
    await resolveExtras(
      units.map((unit) => ({ ...unit, item, product: { serialNumber: `S${unit.tid}` } })),
      true,
    )
    expect((await submit()).map(({ product }) => product.serialNumber).sort()).toEqual(['S1', 'S2'])
  })

  test('in TID mode are no second unit when their serial number was counted by barcode', async () => {
    await expectStock(item('BOLT', [{ serialNumber: 'S1' }]))
    // S1 completes the expected unit and S2 becomes an extra. Of the TIDs 1, 2 and 3, which
    // resolve to S1, S2 and S3, just the last adds a unit; the two extra rows are S2 and S3.
    await scan('BOLT', { serialNumber: 'S1' }, { serialNumber: 'S2' })
    const units = await readTids('1', '2', '3')
    await resolveExtras(
      units.map((unit) => ({
        ...unit,
        item: { _id: 'item-BOLT', tag: 'BOLT' },
        product: { serialNumber: `S${unit.tid}` },
      })),
      true,
    )
    expect(await rows()).toEqual(['complete BOLT-0 ×1', 'extra BOLT ×1', 'extra BOLT ×1'])
    expect((await submit()).map(({ product }) => product.serialNumber).sort()).toEqual(['S1', 'S2', 'S3'])
  })
})

describe('recorded entries', () => {
  test('land on the variant they were counted against, and are not sent again', async () => {
    await expectStock(
      item('BOLT', [
        { batchNumber: 'B1', quantity: 10 },
        { batchNumber: 'B2', quantity: 2 },
      ]),
    )
    // The first two entries name BOLT-1 and keep separate rows, 2 and 1, although 2 were expected.
    // The third has no product id and is matched by its batch: 10 − 4 leaves 6 open. B7 matches
    // nothing and becomes an extra. The last was counted at location B, so it takes nothing from
    // those 6.
    await replay('BOLT', [
      { productId: 'BOLT-1', quantity: 2 },
      { productId: 'BOLT-1' },
      { quantity: 4, productDetails: { batchNumber: 'B1' } },
      { productDetails: { batchNumber: 'B7' } },
      { productId: 'BOLT-0', toLocationBarCode: 'B' },
    ])
    expect(await rows()).toEqual([
      'complete BOLT-1 ×2 sent',
      'complete BOLT-1 ×1 sent',
      'complete BOLT-0 ×4 sent',
      'extra BOLT ×1 sent',
      'incomplete BOLT-0 ×6',
    ])
    expect(await submit()).toEqual([])
  })

  test('take no further scans: those open rows of their own, unless the unit is unique', async () => {
    const [expected, extra, unique] = [{ batchNumber: 'B1' }, { batchNumber: 'B7' }, { serialNumber: 'S1' }]
    await expectStock(item('BOLT', [{ ...expected, quantity: 2 }, unique]))
    await replay(
      'BOLT',
      [expected, extra, unique].map((productDetails) => ({ productDetails })),
    )
    // The recorded rows are already sent, so adding to them would hide the new units from the next
    // submit. B1 and B7 therefore each open a row of 2, while the serial number S1 was counted
    // before and adds nothing.
    await scan('BOLT', expected, expected, extra, extra, unique)
    expect((await submit()).map(({ product }) => [product.batchNumber, product.quantity])).toEqual([
      ['B7', 2],
      ['B1', 2],
    ])
  })
})

test('what was counted before the expected stock could be loaded is counted against it, once', async () => {
  await expectStock()
  await replay('BOLT', [{ productDetails: { batchNumber: 'B1' } }])
  // Without expected stock all of this is held as extras: one recorded B1, two scanned B1 and one
  // B9.
  await scan('BOLT', { batchNumber: 'B1' }, { batchNumber: 'B1' }, { batchNumber: 'B9' })
  await resolveExtras([{ tag: 'BOLT', item: { _id: 'item-BOLT' } }], false)
  const inventoryGroups = [item('BOLT', [{ batchNumber: 'B1', quantity: 5 }])]
  // The recount sorts the same units against 5 expected of B1: 1 sent and 2 scanned leave 2 open.
  // B9 remains an extra, and its tag is returned for another look-up.
  expect(await recountAgainst({ inventoryGroups }, 'A', false)).toEqual([{ tag: 'BOLT' }])
  expect(await rows()).toEqual([
    'complete BOLT-0 ×1 sent',
    'complete BOLT-0 ×2',
    'extra BOLT ×1',
    'incomplete BOLT-0 ×2',
  ])
})

describe('a submit', () => {
  test('hands each unit over once, and never the placeholder id', async () => {
    await expectStock(item('BOLT', [{ batchNumber: 'B1', quantity: 2 }]))
    await scan('BOLT', {})
    await scan('NUT', {})

    // The extra comes before the completed unit in the list.
    const [nut, bolt] = await submit()
    // An extra that was never resolved is submitted with `inventoryId` null and without a `tag`;
    // its code travels in `productBarCode`.
    expect(nut).toMatchObject({ product: { inventoryId: null, quantity: 1 }, productBarCode: 'NUT' })
    expect(nut?.product).not.toHaveProperty('tag')
    expect(bolt).toMatchObject({
      product: { inventoryId: 'item-BOLT', tag: 'BOLT', _id: 'BOLT-0', quantity: 1, batchNumber: 'B1', imei: null },
      locationBarCode: 'A',
    })
    expect(await submit()).toEqual([])

    // Saving the job again resets the expected stock to 2. The replay then restores the submitted
    // units as sent, leaving 1 of BOLT open and nothing to be sent twice.
    await expectStock(item('BOLT', [{ batchNumber: 'B1', quantity: 2 }]))
    await filterAlreadyCompletedItems('A', false)
    expect(await rows()).toEqual(['complete BOLT-0 ×1 sent', 'extra NUT ×1 sent', 'incomplete BOLT-0 ×1'])
  })

  test('leaves out what was removed', async () => {
    await expectStock(item('BOLT', [{}]))
    await scan('BOLT', {})
    await scan('NUT', { batchNumber: 'B1' }, { batchNumber: 'B2' })
    // Removing a completed variant does not put its unit back among the incomplete ones, which is
    // why no row is left at the end.
    await removeVariant((await getVariantsForItem('BOLT', 'complete'))[0]!)
    await removeItem({ tag: 'NUT', type: 'extra' })
    expect(await rows()).toEqual([])
  })
})

describe('aggregates', () => {
  // Dates are relative to now, so the day limits hold whenever the tests run. In the stock below,
  // 30 days is still critical, 31 and 90 days are warnings, and 91 and 200 days have no class.
  const inDays = (days: number) => ({ expirationDate: new Date(Date.now() + days * 86_400_000).toISOString() })
  const alerts = { expiryAlertEnabled: true }
  const only = (name: string) => ({ critical: name === 'critical', warning: name === 'warning' })
  const tagsOf = (list: { tag: string }[]) => list.map(({ tag }) => tag)

  // Runs after the outer `beforeEach`, so the recorded entries are already reset when this stock
  // is saved.
  beforeEach(async () => {
    await expectStock(
      item('A', [{ quantity: 5 }], { type: 'tool', sku: 'A-1' }),
      item('B', [{ ...inDays(31), quantity: 2 }, inDays(91)], { type: "o'food" }),
      item('C', [{ ...inDays(200), quantity: 3 }, inDays(30), inDays(90)], { type: "o'food" }),
    )
    // This unit names no batch and is counted against C-0, the first variant, whose open quantity
    // falls from 3 to 2. The units of C at 30 and 90 days stay open, and the figures below rely on
    // that.
    await scan('C', {})
    await scan('X', {})
  })

  test('without expiry alerts nothing has a class', async () => {
    // The filter for critical goods is passed on purpose: with alerts switched off it has no
    // effect, and all three items stay listed.
    const all = await getListItemsWithAggregates(only('critical'))
    expect(all.incomplete).toMatchObject([
      { tag: 'A', _sku: 'A-1', totalQuantity: 5 },
      { tag: 'B', totalQuantity: 3, variantCount: 2, warningQuantity: 0 },
      { tag: 'C', totalQuantity: 4, criticalQuantity: 0 },
    ])
    // The incomplete total includes what is already complete: 5 + 3 + 4 open units and 1 completed
    // unit make 13.
    expect(all.total).toEqual({ incomplete: 13, complete: 1, extra: 1, archive: 0 })
    expect(all.totalToSubmit).toEqual({ incomplete: 0, complete: 1, extra: 1, archive: 0 })
  })

  test('the most urgent come first, and the expiry filter takes whole items into the totals', async () => {
    expect(tagsOf((await getListItemsWithAggregates(undefined, {}, alerts)).incomplete)).toEqual(['C', 'B', 'A'])
    // An empty type list filters nothing. C is listed because one of its variants is critical, and
    // it then counts in full: 4 open and 1 complete give the total of 5. The completed unit is not
    // critical itself, so the complete list is empty. `warning` covers the listed items (1 unit of
    // C), while `allWarning` adds the 2 units of B.
    const critical = await getListItemsWithAggregates(only('critical'), { type: [] }, alerts)
    expect(critical).toMatchObject({
      incomplete: [{ tag: 'C', criticalQuantity: 1, warningQuantity: 1 }],
      complete: [],
      total: { incomplete: 5, complete: 1, extra: 0 },
      warning: { incomplete: 1 },
      allWarning: { incomplete: 3 },
      allCritical: { incomplete: 1 },
    })
    expect(await getVariantsForItem('B', 'incomplete', only('warning'), alerts)).toMatchObject([{ productId: 'B-0' }])
    // Variants follow the same order of urgency as items: 30, then 90, then 200 days.
    const variants = await getVariantsForItem('C', 'incomplete', undefined, alerts)
    expect(variants.map(({ productId }) => productId)).toEqual(['C-1', 'C-2', 'C-0'])
  })

  test('goods without an expiry are what the tenant says', async () => {
    const config = { ...alerts, warningTypeForNoExpiryDate: 'critical' as const }
    // The 5 units of A and the extra X have no expiry date and become critical; with the one unit
    // of C at 30 days the incomplete count is 6.
    expect((await getListItemsWithAggregates(undefined, {}, config)).allCritical).toMatchObject({
      incomplete: 6,
      extra: 1,
    })
  })

  test('the type filter hides rows, but not that they are still to be sent', async () => {
    // The apostrophe in the type must reach the query as plain text and not end a string there.
    expect(tagsOf((await getListItemsWithAggregates(undefined, { type: ["o'food"] })).incomplete)).toEqual(['B', 'C'])
    // With the filter on tools just the 5 units of A are in the totals, but the hidden unit of C
    // and the extra X still count in `totalToSubmit`.
    expect(await getListItemsWithAggregates(undefined, { type: ['tool'] }, alerts)).toMatchObject({
      extra: [],
      total: { incomplete: 5, complete: 0, extra: 0 },
      allWarning: { incomplete: 0 },
      totalToSubmit: { complete: 1, extra: 1 },
    })
  })
})
