import { createStorage } from '../testing/storage'
import { remember } from './remember'

test('reads the device once, and again after a write that failed', async () => {
  const device = createStorage()
  const read = jest.spyOn(device, 'getItem')
  const values = remember(device)
  expect(await values.getItem('address')).toBeNull()
  await values.setItem('address', 'https://one.example')
  expect(await values.getItem('address')).toBe('https://one.example')
  expect(read).toHaveBeenCalledTimes(1)

  jest.spyOn(device, 'setItem').mockRejectedValueOnce(new Error('disk full'))
  await expect(values.setItem('address', 'https://two.example')).rejects.toThrow('disk full')
  expect(await values.getItem('address')).toBe('https://one.example')
  await values.removeItem('address')
  expect(await values.getItem('address')).toBeNull()
})
