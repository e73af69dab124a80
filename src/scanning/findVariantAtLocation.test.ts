/*
 * Checks how the look-up of a variant at a location fails: a refusal, as bare text or as an
 * object, rejects with its own words, and an answer without a list rejects with an empty message.
 */
import { getInventoryVariants } from '@/api/items'
import { findVariantAtLocation } from './findVariantAtLocation'

jest.mock('@/api/items')

test.each(['Try later', { success: false, message: 'Try later' }])('the refusal %j keeps its words', async (reply) => {
  jest.mocked(getInventoryVariants).mockResolvedValue(reply as never)
  await expect(findVariantAtLocation('i1', {}, 'A1')).rejects.toThrow('Try later')
})

test.each([null, {}])('the answer %j fails, without words of the program that a screen would show', async (reply) => {
  jest.mocked(getInventoryVariants).mockResolvedValue(reply as never)
  await expect(findVariantAtLocation('i1', {}, 'A1')).rejects.toMatchObject({ message: '' })
})
