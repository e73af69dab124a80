/*
 * Checks that a panel's form merges the stored text with the defaults and saves no change made
 * before reading ends.
 */
import { act, renderHook } from '@testing-library/react-native'
import { readForm, storeForm, useForm } from './printForm'

// Unknown keys survive; empty or broken text yields the defaults.
test.each([
  ['{"printer":"P","extra":1}', { printer: 'P', template: 'T', quantity: '1', extra: 1 }],
  ['', { printer: '', template: 'T', quantity: '1' }],
  ['{broken', { printer: '', template: 'T', quantity: '1' }],
])('the stored form %j is laid over the default, and written only after it was read', async (text, changed) => {
  // Must precede the hook, which reads once on mounting.
  await storeForm(text)
  const { result } = renderHook(useForm)
  act(() => result.current[1]((form) => ({ ...form, printer: 'too early' })))
  await act(async () => {})
  expect(await readForm()).toBe(text)
  await act(async () => result.current[1]((form) => ({ ...form, template: 'T' })))
  expect(JSON.parse(await readForm())).toEqual(changed)
})
