/*
 * Checks that the dropdown finds its chosen option, reports the value of a pressed one, and offers
 * a search box in the right cases.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { renderScreen } from '@/testing/renderScreen'
import { AppDropdown } from './AppDropdown'

/**
 * The index becomes the value, so "Chilled" has the value 1.
 */
const options = ['Ambient', 'Chilled', 'Frozen', 'Deep-frozen', 'Quarantine'].map((label, id) => ({ label, value: id }))

test('finds the chosen option by its label too, and reports its value', () => {
  const onChange = jest.fn()
  renderScreen(<AppDropdown label="Zone" value="Chilled" options={options} onChange={onChange} testID="zone" />)
  fireEvent.press(screen.getByTestId('zone'))
  fireEvent.press(screen.getByRole('option', { name: 'Chilled' }))
  // Exactly one call with 1: the label went in, the value comes out.
  expect(onChange.mock.calls).toEqual([[1]])
})

// An undefined search takes the component's default, which turns on at 5 options and not at 4;
// true and false override it.
test.each([
  [5, undefined, true],
  [4, undefined, false],
  [5, false, false],
  [2, true, true],
])('%d options with search %s: a search box %s', (count, search, isSearched) => {
  renderScreen(<AppDropdown label="Zone" options={options.slice(0, count)} search={search} testID="zone" />)
  screen.getByText('Select Zone')
  fireEvent.press(screen.getByTestId('zone'))
  expect(!!screen.queryByPlaceholderText('Search…')).toBe(isSearched)
})
