/*
 * Sends five label changes in one go against a mocked service, then checks what is shown before
 * and after the answers. Changes of one label wait for each other, while different labels go out
 * side by side.
 */
import { act, renderHook } from '@testing-library/react-native'
import { addLabelToItem, removeLabelFromItem } from '@/api/items'
import { toast } from '@/platform/toast'
import { useItemLabels } from './useItemLabels'

jest.mock('@/api/items')
jest.mock('@/platform/toast')

test('a change shows at once; one that fails is told, and put back to what the service has', async () => {
  const { result } = renderHook(() => useItemLabels('item', [{ _id: 'cold' }, 'sterile']))
  jest.mocked(addLabelToItem).mockRejectedValue(new Error('Down'))
  jest.mocked(removeLabelFromItem).mockResolvedValueOnce({}).mockResolvedValue({ success: false, message: 'Locked' })
  let outcomes: Promise<boolean>[] = []
  act(() => {
    const { addLabel, removeLabel } = result.current
    // Removing "cold" goes out first and takes the single success. Adding "new" fails without a
    // put-back, since a later change of that label is pending.
    outcomes = [removeLabel('cold'), addLabel('cold'), removeLabel('sterile'), addLabel('new'), removeLabel('new')]
  })
  expect(result.current.selectedLabels).toEqual(['cold'])
  await act(async () => expect(await Promise.all(outcomes)).toEqual([true, false, false, false, false]))
  expect(result.current.selectedLabels).toEqual(['sterile'])
  expect(toast.error).toHaveBeenCalledWith('Down')
  expect(toast.error).toHaveBeenCalledWith('Locked')
})
