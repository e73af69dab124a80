/*
 * Tests the dialog that lets the user choose one of several barcodes, driven through
 * MultipleBarcodeHandler as a caller would do it. The dialog is rendered anew before each test and
 * registers itself with the handler by its ref; ask then opens it with a request.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { MultipleBarcodeHandler, type MultipleBarcodeRequest } from '@/dialogs'
import { renderScreen } from '@/testing/renderScreen'
import { MultipleBarcodeSelectionModal } from './MultipleBarcodeSelectionModal'

const onSelect = jest.fn()
const onRequestClose = jest.fn()
/**
 * Fills in the two shared mocks so that a test names just what matters to it. act lets the state
 * change finish before the test looks at the screen.
 */
const ask = (request: Partial<MultipleBarcodeRequest>) =>
  act(() => MultipleBarcodeHandler.getRef()?.showSelection({ onSelect, onRequestClose, ...request }))
const texts = () => screen.getAllByRole('radio').map((row) => row.props.accessibilityLabel)
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

// The mocks are shared by the whole file, so their calls must be cleared or the counts would carry
// over.
beforeEach(() => {
  jest.clearAllMocks()
  renderScreen(<MultipleBarcodeSelectionModal ref={MultipleBarcodeHandler.setRef} />)
})

// A comma or a semicolon makes a code multiple; undefined and a number are accepted and count as
// single.
test.each([
  ['A1', false],
  ['A1,B2', true],
  ['A1;B2', true],
  [undefined, false],
  [12, false],
])('%s holds several values: %s', (code, isMultiple) => {
  expect(MultipleBarcodeHandler.checkBarcodeMultiple(code)).toBe(isMultiple)
})

// Spaces around a value are trimmed, but the gap between two separators stays as an empty choice.
// Continue does nothing until a row is chosen, and a choice closes the dialog without calling
// onRequestClose.
test('splits the code into choices and hands the chosen one over', () => {
  ask({ barcode: 'A1 , B2;;C3' })
  expect(texts()).toEqual(['A1', 'B2', '', 'C3'])
  press('Continue')
  expect(onSelect).not.toHaveBeenCalled()

  fireEvent.press(screen.getByText('B2'))
  press('Continue')
  expect(onSelect.mock.calls).toEqual([['B2']])
  expect(onRequestClose).not.toHaveBeenCalled()
  expect(screen.queryAllByRole('radio')).toEqual([])
})

// Given options win over the barcode text. The second request replaces the first while it is still
// open, and its row must be unchecked although one was chosen before. The single call at the end
// shows that the replacing itself did not call onRequestClose.
test('shows ready-made choices with their signal, starts afresh each time, and can be left', () => {
  ask({ barcode: 'X,Y', options: [{ barcode: ' E1 ', rssi: -40 }, 'E2'] })
  expect(texts()).toEqual(['E1 (-40)', 'E2'])
  fireEvent.press(screen.getByText('E1 (-40)'))
  ask({ options: ['E3'] })
  expect(screen.getByRole('radio', { checked: false })).toBeTruthy()
  press('Cancel')
  expect(onRequestClose).toHaveBeenCalledTimes(1)
  expect(onSelect).not.toHaveBeenCalled()
})

// Unmounting with a request still open has to call onRequestClose, or the caller would wait for
// ever.
test('whoever waits for the choice gets an answer when it goes with the session', () => {
  ask({ barcode: 'A1,B2' })
  screen.unmount()
  expect(onRequestClose).toHaveBeenCalledTimes(1)
})
