/*
 * Checks that a failed write leaves the shown environment as it was and tells the user.
 */
import { act, renderHook } from '@testing-library/react-native'
import { keyValue } from '@/platform/keyValue'
import { onToast } from '@/platform/toast'
import { useEnvironmentSwitch } from './useEnvironmentSwitch'

test('a choice that could not be stored is told and not shown as made', async () => {
  const toasts: string[] = []
  const stopListening = onToast(({ title }) => toasts.push(title))
  jest.spyOn(console, 'log').mockImplementation(() => {})
  const { result } = renderHook(useEnvironmentSwitch)
  // Lets the stored values finish loading first.
  await act(async () => {})
  // Rejects just the next write, the one that stores the chosen id.
  jest.spyOn(keyValue, 'setItem').mockRejectedValueOnce(new Error('disk full'))
  await act(() => result.current.choose('test'))
  stopListening()
  expect([toasts, result.current.environment]).toEqual([['Something went wrong'], 'prod'])
})
