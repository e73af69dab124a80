/*
 * Checks, with one set of seen tags shared by successive calls, that a list given again yields
 * only the tags added to it since.
 */
import { formatAndFilterRFIDItems } from './formatAndFilterRFIDItems'

const entry = (tag: string, ...variants: { epc: string; tid?: string }[]) => ({ tag, epc: variants[0]!.epc, variants })

test('each tag is returned once, until the memory is cleared', () => {
  const seen = new Set<string>()
  const names = (list: ReturnType<typeof entry>[]) =>
    formatAndFilterRFIDItems(list, seen).map(({ tag, epc, parsedGs1Fields }) => [tag, epc, parsedGs1Fields.tid])
  const first = [entry('A', { epc: 'a1', tid: 't1' }), entry('B', { epc: 'b1' }, { epc: 'b2' })]
  expect(names(first)).toEqual([
    ['A', 'a1', 't1'],
    ['B', 'b1', undefined],
    ['B', 'b1', undefined],
  ])
  expect(names(first)).toEqual([])
  const grown = [entry('A', { epc: 'a1', tid: 't1' }, { epc: 'a1', tid: 't2' }, { epc: 'a2', tid: 't1' }), first[1]!]
  // The first tag of A is known. The second differs by its tid and the third by its epc, so both
  // are new, though each row shows the entry's epc, a1.
  expect(names(grown)).toEqual([
    ['A', 'a1', 't2'],
    ['A', 'a1', 't1'],
  ])
  seen.clear()
  expect(names(grown)).toHaveLength(5)
})
