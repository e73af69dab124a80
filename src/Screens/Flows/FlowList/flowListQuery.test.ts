/*
 * Checks that filters survive the way to the service's form and back, and that a saved query
 * returns without its search and offset.
 */
import { DEFAULT_QUERY, readSavedQuery, toSelection, toServiceFilters } from './flowListQuery'

// `toStrictEqual` also fails on a member that is present but undefined, such as `gte` for a blank
// lower bound.
test.each([
  ['one status goes bare', { status: ['fulfilled'] }, { status: 'fulfilled' }],
  ['several go as a list', { status: ['pending', 'fulfilled'] }, { status: { in: ['pending', 'fulfilled'] } }],
  ['a range has only its typed bounds', { orderCode: { from: '', to: '9' } }, { orderCode: { lte: '9' } }],
])('filters: %s, and come back as chosen', (_case, selection, filters) => {
  expect(toServiceFilters(selection)).toStrictEqual(filters)
  expect(toSelection(filters)).toEqual(selection)
})

// The saved empty filters must win over the default ones, which would bring the pending and
// processing statuses back.
test('cleared filters ask for everything, also at the next visit', () => {
  const filters = toServiceFilters({ status: [], orderCode: { from: '', to: '' } })
  const saved = JSON.stringify({ ...DEFAULT_QUERY, filters, search: 'HD', offset: 40, sort: 'status' })
  expect(readSavedQuery(saved)).toEqual({ ...DEFAULT_QUERY, filters: {}, sort: 'status' })
})
