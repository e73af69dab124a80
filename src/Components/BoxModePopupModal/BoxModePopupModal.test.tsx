/*
 * Checks that a pack count never passes from one item or opening to the next, by changing the
 * barcode under a sheet that stays mounted.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { startTransition, useState } from 'react'
import { Text } from 'react-native'
import { renderScreen } from '@/testing/renderScreen'
import { BoxModePopupModal } from './BoxModePopupModal'

/**
 * Shared by the tests and not reset between them; the first expects exactly one call.
 */
const onSubmit = jest.fn()

/**
 * Plays the owner: an empty barcode closes the sheet, another one opens it or swaps the item. The
 * scan runs in a transition, so more urgent updates can overtake it.
 */
function Scans() {
  const [barcode, setBarcode] = useState('BOX-1')
  return (
    <>
      <Text onPress={() => setBarcode('')}>close</Text>
      <Text onPress={() => startTransition(() => setBarcode('BOX-2'))}>scan</Text>
      <BoxModePopupModal
        isVisible={!!barcode}
        selectedInfo={{ barcode, defaultQuantity: 12, defaultSecondaryQuantity: 5 }}
        onSubmit={onSubmit}
        onRequestClose={() => {}}
      />
    </>
  )
}

/**
 * Also finds texts hidden from accessibility, as those beside an open sheet can be.
 */
const press = (text: string) => fireEvent.press(screen.getByText(text, { includeHiddenElements: true }))

test('an item scanned while the sheet is open is counted afresh', () => {
  renderScreen(<Scans />)
  fireEvent.changeText(screen.getByTestId('box-mode-count'), '7')
  press('scan')
  screen.getByText('BOX-2')
  fireEvent.press(screen.getByTestId('box-mode-submit'))
  // The 7 typed for BOX-1 is gone: one pack of 12 is submitted.
  expect(onSubmit.mock.calls).toEqual([[expect.objectContaining({ value: 12 }), 1]])
})

test('a field that is left only as the sheet closes does not bring its count into the next opening', () => {
  renderScreen(<Scans />)
  const field = screen.getByTestId('box-mode-count')
  fireEvent.changeText(field, '7')
  // Taken before the sheet closes, so this is the handler that still sees the count 7.
  const { onBlur } = field.props
  press('close')
  // The device tells of it by an event, which ranks above the scan that opens the sheet again.
  act(() => onBlur())
  press('scan')
  expect(screen.getByTestId('box-mode-count').props.value).toBe('1')
})
