/*
 * Drives the confirmation dialog through `useConfirm` as a screen would: ask, press a button, let
 * the timers run, then look at the handlers and the screen.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { beginSession } from '@/api/session'
import { renderScreen } from '@/testing/renderScreen'
import { type ConfirmRequest, useConfirm } from './useConfirm'

/**
 * `Asker` stores the function here on render, so that tests can ask from outside a component.
 */
let confirm: (request: ConfirmRequest) => void
function Asker() {
  confirm = useConfirm()
  return null
}

beforeEach(() => {
  jest.useFakeTimers()
  renderScreen(<Asker />)
})
afterEach(() => jest.useRealTimers())

const answer = (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }))
  // Handlers wait in a zero timeout after the dialog closes; without this step they would not have
  // run yet.
  act(() => jest.runOnlyPendingTimers())
}

test('the answer runs once the dialog is gone, and may ask the next question', () => {
  const onConfirm = jest.fn(() => confirm({ title: 'Really?' }))
  act(() => confirm({ title: 'Replaced' }))
  act(() => confirm({ title: 'Clear the list?', confirmLabel: 'Clear', onConfirm }))
  // A second request replaces the first; they don't queue.
  expect(screen.queryByText('Replaced')).toBeNull()
  answer('Clear')
  expect(onConfirm).toHaveBeenCalledTimes(1)
  screen.getByText('Really?')
})

test.each([
  ['Cancel', 1],
  ['close', 0],
])('%s leaves the question', (button, cancelled) => {
  const onConfirm = jest.fn()
  const onCancel = jest.fn()
  act(() => confirm({ title: 'Clear the list?', onConfirm, onCancel }))
  answer(button)
  expect(onConfirm).not.toHaveBeenCalled()
  expect(onCancel).toHaveBeenCalledTimes(cancelled)
  expect(screen.queryByText('Clear the list?')).toBeNull()
})

test('a question goes with the session', () => {
  act(() => confirm({ title: 'Clear the list?' }))
  act(beginSession)
  expect(screen.queryByText('Clear the list?')).toBeNull()
})
