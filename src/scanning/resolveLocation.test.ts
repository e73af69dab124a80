/*
 * Checks `resolveLocation` with its default lookup against a faked inventory service. What matters
 * is when `createLocation` is called, since a wrong call would leave a second location behind.
 */
import { GenericError, NotFoundError, UserError } from '@/api/errors'
import { createLocation, getLocationByName } from '@/api/inventory'
import { resolveLocation } from './resolveLocation'

jest.mock('@/api/inventory', () => ({ createLocation: jest.fn(), getLocationByName: jest.fn() }))
const find = jest.mocked(getLocationByName)
const create = jest.mocked(createLocation)

const shelf = { _id: 'l1', name: 'A1' }
beforeEach(() => {
  // A reset, unlike a clear, also drops answers set by the test before.
  find.mockReset()
  create.mockReset().mockResolvedValue({ _id: 'new', name: 'A1' })
})

test.each([
  ['known', () => Promise.resolve(shelf), 'l1', 0],
  ['not found', () => Promise.reject(new NotFoundError('Location not found')), 'new', 1],
  ['an empty answer', () => Promise.resolve(null), 'new', 1],
  ['a record without an id', () => Promise.resolve({ name: 'A1' }), 'new', 1],
])('a location is created only when the answer is that none has the name: %s', async (_case, answer, id, created) => {
  find.mockImplementation(answer)
  expect(await resolveLocation('A1')).toMatchObject({ _id: id })
  expect(create).toHaveBeenCalledTimes(created)
})

test('a failed or refused question creates nothing', async () => {
  find.mockRejectedValue(new GenericError(503, 'Down'))
  await expect(resolveLocation('A1')).rejects.toThrow('Down')
  // The service may refuse with a text instead of an error; taken for a missing location, it would
  // lead to a creation.
  find.mockResolvedValue('Under maintenance' as never)
  await expect(resolveLocation('A1')).rejects.toThrow('Under maintenance')
  expect(create).not.toHaveBeenCalled()
})

test('a location that somebody else created meanwhile serves both; another refusal is told', async () => {
  create.mockRejectedValue(new UserError('Location already exists'))
  // The first lookup finds none, the creation is refused, and the second lookup finds the other
  // person's location. With none found again, the refusal itself is thrown.
  find.mockResolvedValueOnce(null).mockResolvedValueOnce(shelf)
  expect(await resolveLocation('A1')).toBe(shelf)
  find.mockResolvedValue(null)
  await expect(resolveLocation('A1')).rejects.toThrow('Location already exists')
})
