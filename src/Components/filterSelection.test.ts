/*
 * Checks how filter values are judged, cleared, compared and turned into days. The first tests are
 * plain tables of values; the last group runs under two real time zones, one on either side of
 * UTC, since a day can slip either way.
 */
import { runInThisContext } from 'node:vm'
import { formatGs1Dates } from '@/utils/formatGs1Dates'
import {
  clearFilters,
  type FilterField,
  formatDayFilter,
  getActiveFilters,
  hasActiveFilters,
  isFilterSet,
  isSameSelection,
  toDayFilter,
} from './filterSelection'

test.each<[unknown, boolean]>([
  [undefined, false],
  ['', false],
  [[], false],
  [{ from: '', to: '' }, false],
  [{}, false],
  [['Active'], true],
  [{ from: '5' }, true],
  [{ to: '9' }, true],
  ['box', true],
  [new Date(), true],
])('%p counts as set: %p', (value, isSet) => expect(isFilterSet(value)).toBe(isSet))

test('only what is set goes into the request and marks the button', () => {
  const selection = { status: ['Active'], name: '', size: { from: '', to: '3' }, kind: [], note: undefined }
  // A range with one bound is kept whole, its blank `from` included.
  expect(getActiveFilters(selection)).toEqual({ status: ['Active'], size: { from: '', to: '3' } })
  expect(hasActiveFilters(selection)).toBe(true)
  expect(hasActiveFilters({ name: '', kind: [] })).toBe(false)
  expect(hasActiveFilters(undefined)).toBe(false)
})

const fields: FilterField[] = (['list', 'select', 'range', 'text', 'date'] as const).map((type) => ({
  name: type,
  label: type,
  type,
}))

test.each<[[] | undefined]>([[[]], [undefined]])('cleared filters keep a key for every field (%p)', (emptyList) => {
  const cleared = clearFilters(fields, emptyList)
  // The keys are checked on their own because `toEqual` ignores those that hold undefined, as
  // `text` and `date` do here.
  expect(Object.keys(cleared)).toEqual(['list', 'select', 'range', 'text', 'date'])
  expect(cleared).toEqual({ list: emptyList, select: [], range: { from: '', to: '' } })
  expect(hasActiveFilters(cleared)).toBe(false)
})

// Order counts in lists, dates compare by their time, and an empty list differs from an empty
// object though neither has keys.
test.each<[unknown, unknown, boolean]>([
  [{ status: ['a', 'b'] }, { status: ['a', 'b'] }, true],
  [{ status: ['a', 'b'] }, { status: ['b', 'a'] }, false],
  [{ size: { from: '1' } }, { size: { from: '1', to: '2' } }, false],
  [{ name: undefined }, {}, false],
  [{ day: new Date(5) }, { day: new Date(5) }, true],
  [{ day: new Date(5) }, { day: new Date(6) }, false],
  [{ list: [] }, { list: {} }, false],
])('%j and %j are the same selection: %p', (one, other, isSame) => expect(isSameSelection(one, other)).toBe(isSame))

// Jest hands tests a copy of the environment; Node changes its zone when the real one changes.
const setZone = (zone = '') => runInThisContext(zone ? `process.env.TZ = '${zone}'` : 'delete process.env.TZ')

describe.each(['America/New_York', 'Pacific/Auckland'])('in %s', (zone) => {
  beforeAll(() => setZone(zone))
  // Jest's copy of the environment was not touched by `setZone`, so it still holds the zone to
  // return to; if it has none, the variable is deleted.
  afterAll(() => setZone(process.env.TZ))

  test('a chosen day stays that calendar day', () => {
    // Proves that the zone switch took effect; in UTC the checks below would pass without testing
    // any shift.
    expect(new Date(2027, 2, 15).getTimezoneOffset()).not.toBe(0)
    // The day's edges are where UTC differs: midnight in Auckland is 11:00 UTC on the 14th, and
    // 23:00 in New York is 03:00 UTC on the 16th.
    for (const hour of [0, 12, 23]) {
      const filter = toDayFilter(new Date(2027, 2, 15, hour))
      expect(filter).toBe('2027-03-15T00:00:00.000Z')
      expect(formatDayFilter(filter)).toBe('15/03/27')
      expect(formatGs1Dates({ expirationDate: filter })).toEqual({ expirationDate: filter })
    }
  })

  test.each([
    ['270315', '15/03/27'],
    ['15 March 2027', '15/03/27'],
    ['soon', 'soon'],
    [undefined, ''],
  ])('the filter %p reads %p', (value, shown) => expect(formatDayFilter(value)).toBe(shown))
})
