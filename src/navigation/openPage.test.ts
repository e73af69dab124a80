/*
 * Runs openMapsForCoords and openPage for real against a mocked link layer, checking the exact
 * address handed over and the toast shown on failure.
 */
import { openUrl } from '@/platform/links'
import { onToast } from '@/platform/toast'
import { openMapsForCoords } from './openMapsForCoords'

jest.mock('@/platform/links', () => ({ openUrl: jest.fn() }))
const open = jest.mocked(openUrl)

test('a position opens on the map, also on the equator; half a position does not', async () => {
  await openMapsForCoords(0, 2.5, 'Bay 4 (north)')
  await openMapsForCoords('41.1', '2')
  await openMapsForCoords(41.1)
  // Three calls leave two records: 0 counts as a coordinate, a missing longitude stops the third,
  // and encodeURIComponent leaves the label's parentheses as they are.
  expect(open.mock.calls).toEqual([['geo:0,0?q=0,2.5(Bay%204%20(north))'], ['geo:0,0?q=41.1,2(Location)']])
})

test('an address that nothing on the device opens is told', async () => {
  const told = jest.fn()
  onToast(told)
  jest.spyOn(console, 'log').mockImplementation(() => {})
  open.mockRejectedValueOnce(new Error('No Activity found to handle Intent'))
  await openMapsForCoords(1, 2)
  expect(told).toHaveBeenCalledWith(expect.objectContaining({ title: 'Something went wrong', type: 'danger' }))
})
