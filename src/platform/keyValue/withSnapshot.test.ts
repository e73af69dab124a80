/*
 * Checks which reads the wrapped store answers from the snapshot and which reach the device. Each
 * test builds its own device, and the spy on `getItem` shows whether it was asked.
 */
import { createStorage } from '../testing/storage'
import { withSnapshot } from './withSnapshot'

function setUp(snapshot?: Record<string, string>) {
  const device = createStorage()
  const values = snapshot && new Map(Object.entries(snapshot))
  return { device, read: jest.spyOn(device, 'getItem'), store: withSnapshot(device, async () => values), values }
}

test('first reads, also of what is not there, do not reach the device, and leave nothing in memory', async () => {
  const { store, read, values } = setUp({ queue: 'long' })
  expect(await Promise.all([store.getItem('queue'), store.getItem('address')])).toEqual(['long', null])
  expect(read).not.toHaveBeenCalled()
  // This is the very map the store was given, so an empty one proves that the long text is let go
  // after its first read.
  expect(values?.size).toBe(0)
  await store.getItem('queue')
  expect(read).toHaveBeenCalledWith('queue')
})

test('what was written or removed since the snapshot counts', async () => {
  const { store } = setUp({ address: 'old', token: 'old' })
  // Each of these takes its key out of the snapshot before it writes, so the old values cannot
  // come back. `tenant` was never in there, but has to be marked as used too, or its read would
  // answer null.
  await Promise.all([store.setItem('address', 'new'), store.removeItem('token'), store.setItem('tenant', 'new')])
  expect(await Promise.all(['address', 'token', 'tenant'].map(store.getItem))).toEqual(['new', null, 'new'])
})

test('without a snapshot nothing passes for absent: the device answers, or fails', async () => {
  const { store, device, read } = setUp()
  await device.setItem('queue', 'long')
  expect(await store.getItem('queue')).toBe('long')
  read.mockRejectedValueOnce(new Error('damaged'))
  await expect(store.getItem('auth')).rejects.toThrow('damaged')
})
