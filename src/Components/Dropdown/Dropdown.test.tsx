/*
 * Presses the dropdown by its accessible names to check that it opens, hands over a choice, closes
 * on Cancel and says when its list is empty.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/testing/renderScreen'
import { Dropdown } from './Dropdown'

const desk = { label: 'Packing desk', value: 'desk', type: 'usb' as const }
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

test('a choice hands over the whole entry and closes the list; Cancel only closes it', () => {
  const onChange = jest.fn()
  renderScreen(<Dropdown label="Printer" values={[desk]} onChange={onChange} />)
  press('Printer')
  press('Cancel')
  expect(onChange).not.toHaveBeenCalled()
  press('Printer')
  fireEvent.press(screen.getByText('Packing desk'))
  // The list of calls proves both that there was just one and that the entry came whole, with its
  // value and type.
  expect(onChange.mock.calls).toEqual([[desk]])
  expect(screen.queryByText('Cancel')).toBeNull()
})

test('an empty list says so', () => {
  renderScreen(<Dropdown label="Printer" values={[]} onChange={jest.fn()} />)
  press('Printer')
  expect(screen.getByText('No items to show')).toBeTruthy()
})
