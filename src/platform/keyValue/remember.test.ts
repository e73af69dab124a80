/*
 * Checks the memory that `remember` lays over a storage. One test counts how often the device is
 * read, the other holds a write open to see what a reader gets meanwhile. In both a write fails,
 * after which the device's old value must be back.
 */
import { createStorage } from '../testing/storage'
import { remember } from './remember'

test('reads the device once, and again after a write that failed', async () => {
  const device = createStorage()
  const read = jest.spyOn(device, 'getItem')
  const values = remember(device)
  expect(await values.getItem('address')).toBeNull()
  await values.setItem('address', 'https://one.example')
  expect(await values.getItem('address')).toBe('https://one.example')
  // The one read was the first, which found nothing. The write then supplied the value, so the
  // second `getItem` did not need the device.
  expect(read).toHaveBeenCalledTimes(1)

  jest.spyOn(device, 'setItem').mockRejectedValueOnce(new Error('disk full'))
  await expect(values.setItem('address', 'https://two.example')).rejects.toThrow('disk full')
  expect(await values.getItem('address')).toBe('https://one.example')
  await values.removeItem('address')
  expect(await values.getItem('address')).toBeNull()
})

test('a value counts as soon as it is being written, also for whoever reads while the write fails', async () => {
  const device = createStorage()
  await device.setItem('session', 'T1')
  const values = remember(device)
  let fail = (_error: Error) => {}
  // The write stays open until `fail` is called, so the read below begins while its outcome is
  // unknown.
  jest.spyOn(device, 'setItem').mockReturnValueOnce(new Promise((_, reject) => (fail = reject)))
  const writing = values.setItem('session', 'T2')
  const reading = values.getItem('session')
  fail(new Error('disk full'))
  await expect(writing).rejects.toThrow('disk full')
  // This reader had joined the write and keeps `T2`, while the next one gets `T1` again.
  expect(await reading).toBe('T2')
  expect(await values.getItem('session')).toBe('T1')
})
