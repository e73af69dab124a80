/*
 * Checks which scanned tags isReadOf matches to removed variants, by TID, EPC, or item and serial
 * number. Every scan has the tag PUMP.
 */
import type { Gs1Fields } from '@/constants'
import type { ListVariants } from '@/database/records'
import { isReadOf } from './isReadOf'

const variant = (more: Partial<ListVariants>) =>
  ({ tag: 'PUMP', serialNumber: null, tid: null, epc: null, isSubmitted: null, ...more }) as ListVariants

// The columns are title, scanned fields, removed variant, whether the whole item goes, and the
// expected answer. The TID case differs in tag and in letter case, yet matches. The batch pair
// differs only in isWholeItem, which decides for scans without a serial number.
test.each<[string, Gs1Fields, Partial<ListVariants>, boolean, boolean]>([
  ['its unit', { serialNumber: 'S1' }, { serialNumber: 'S1' }, false, true],
  ['another unit of the item', { serialNumber: 'S2' }, { serialNumber: 'S1' }, true, false],
  ['its TID, whatever item that turned out to be', { tid: 'e1' }, { tag: 'DRILL', tid: 'E1' }, false, true],
  ['a unit that is sent', { serialNumber: 'S1' }, { serialNumber: 'S1', isSubmitted: 1 }, true, false],
  ['one of several batches, by tags without a number', { epc: '30' }, { batchNumber: 'B1' }, false, false],
  ['the whole item, by tags without a number', { epc: '30' }, { batchNumber: 'B1' }, true, true],
])('whether a tag is free again after the removal of %s', (_case, parsedGs1Fields, removed, isWholeItem, isFree) => {
  expect(isReadOf({ tag: 'PUMP', parsedGs1Fields }, [variant(removed)], isWholeItem)).toBe(isFree)
})
