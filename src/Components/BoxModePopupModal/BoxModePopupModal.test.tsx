import { fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { renderScreen } from '@/testing/renderScreen'
import { BoxModePopupModal } from './BoxModePopupModal'

const onSubmit = jest.fn()

function Scans() {
  const [barcode, setBarcode] = useState('BOX-1')
  return (
    <>
      <Text onPress={() => setBarcode('BOX-2')}>scan</Text>
      <BoxModePopupModal
        isVisible
        selectedInfo={{ barcode, defaultQuantity: 12, defaultSecondaryQuantity: 5 }}
        onSubmit={onSubmit}
        onRequestClose={() => {}}
      />
    </>
  )
}

test('an item scanned while the sheet is open is counted afresh', () => {
  renderScreen(<Scans />)
  fireEvent.changeText(screen.getByTestId('box-mode-count'), '7')
  fireEvent.press(screen.getByText('scan', { includeHiddenElements: true }))
  screen.getByText('BOX-2')
  fireEvent.press(screen.getByTestId('box-mode-submit'))
  expect(onSubmit.mock.calls).toEqual([[expect.objectContaining({ value: 12 }), 1]])
})
