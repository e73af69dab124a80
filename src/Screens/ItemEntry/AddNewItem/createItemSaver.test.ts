/*
 * Checks that the saver picks up after a failure at the right place, with the service mocked. The
 * cases fail at different steps: the photo, a change, a creation that is refused, and a creation
 * whose reply holds no item. What is sent next shows what the saver believes is already stored.
 */
import { createNewInventoryItem, getInventoryItem } from '@/api/inventory'
import { addPhoto } from '@/api/items'
import { createItemSaver } from './createItemSaver'

// The lookup by tag in `findItem` is not mocked itself, so it ends at this `getInventoryItem`.
jest.mock('@/api/inventory', () => ({ createNewInventoryItem: jest.fn(), getInventoryItem: jest.fn() }))
jest.mock('@/api/items', () => ({ addPhoto: jest.fn() }))
/**
 * Answers are queued with the `Once` methods and used up in order, so each save must make just the
 * calls prepared for it.
 */
const send = jest.mocked(createNewInventoryItem)
const item = { _id: 'i1', tag: 'BOX-1', quantity: 0 }

test('a change after a failed photo counts only once the service says that it is saved', async () => {
  const photo = { uri: 'p', type: 'image/png', name: 'p' }
  const saver = createItemSaver('BOX-1')
  send.mockResolvedValueOnce({ ...item })
  jest.mocked(addPhoto).mockRejectedValueOnce(new Error('Too large'))
  // The creation succeeded and only the photo failed, so the saver now holds the item and the next
  // save is a change of it.
  await expect(saver.save({ name: 'Torch' }, photo)).rejects.toThrow('Too large')

  // 'Lamp' must not be noted as saved here; otherwise the same values below would be taken for
  // stored and not sent.
  send.mockResolvedValueOnce({ ...item, success: false })
  await expect(saver.save({ name: 'Lamp' })).rejects.toThrow()
  send.mockResolvedValueOnce({ ...item, name: 'Lamp', success: true })
  expect(await saver.save({ name: 'Lamp' })).toMatchObject({ name: 'Lamp' })
  expect(send).toHaveBeenLastCalledWith({ ...item, name: 'Lamp' })
})

test.each([
  ['a text', 'Tag is blocked'],
  ['success: false', { success: false, message: 'Tag is blocked' }],
])('a creation or a photo that is answered with %s is not done', async (_case, refusal) => {
  const saver = createItemSaver('BOX-1')
  send.mockResolvedValueOnce(refusal as never)
  await expect(saver.save({})).rejects.toThrow('Tag is blocked')
  // A refusal is a clear answer, so no item is kept and none is assumed to exist.
  expect(saver.getItem()).toBeUndefined()

  send.mockResolvedValueOnce(item)
  jest.mocked(addPhoto).mockResolvedValueOnce(refusal as never)
  const withPhoto = createItemSaver('BOX-1').save({}, { uri: 'p', type: 'image/png', name: 'p' })
  await expect(withPhoto).rejects.toThrow('Tag is blocked')
})

// Neither reply has an `_id` or a refusal, which leaves open whether the item was made.
test.each([null, {}])('after a creation answered with %j, the item is looked for and not made twice', async (reply) => {
  const saver = createItemSaver('BOX-1')
  send.mockResolvedValueOnce(reply as never)
  await expect(saver.save({ name: 'Torch' })).rejects.toThrow()

  // The second save finds the item by its tag first. The body then carries its `_id`, which makes
  // it a change, and a change needs `success: true` to count.
  jest.mocked(getInventoryItem).mockResolvedValueOnce(item)
  send.mockResolvedValueOnce({ ...item, success: true })
  await saver.save({ name: 'Torch' })
  expect(send).toHaveBeenLastCalledWith({ ...item, name: 'Torch' })
})
