/*
 * Walks through the variant pages as a user would and checks when the next button is enabled and
 * what is submitted. Host holds the list in state, so the test can swap it while the modal stays
 * mounted.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import type { FieldDefinition, FlowAddItemResult } from '@/constants'
import { renderScreen } from '@/testing/renderScreen'
import { VariantSelectionModal } from './VariantSelectionModal'

const settings = [{ _id: 'lot', name: 'lot', label: 'Lot', aggregate: true, showInApp: true }] as FieldDefinition[]
/**
 * Each lot name doubles as the variant's id, and "paused" alone makes a variant inactive.
 */
const page = (...lots: string[]) =>
  ({
    item: { productBarCode: 'GLOVES', product: {} },
    variants: lots.map((lot) => ({ _id: lot, lot, variantStatus: lot === 'paused' ? 'PAUSED' : 'ACTIVE' })),
  }) as unknown as FlowAddItemResult
const press = (text: string) => fireEvent.press(screen.getByText(text))

const handleSubmit = jest.fn()
const pages = [page('A', 'paused', 'B'), page('C')]
/**
 * Host replaces this with its state setter at each render.
 */
let show = (_pages: FlowAddItemResult[]) => {}

function Host() {
  const [data, setData] = useState(pages)
  show = setData
  return <VariantSelectionModal data={data} onClose={() => {}} handleSubmit={handleSubmit} />
}

test('every page needs an active variant; choices outlast paging, but not a new list', () => {
  renderScreen(<Host />, { state: { application: { settings } } })
  const next = () => screen.getByTestId('variant-selection-next')

  // The second press on A takes the choice back and the paused one can't be pressed, so the page
  // has no choice left.
  for (const text of ['A', 'A', 'paused']) press(text)
  expect(next()).toBeDisabled()
  for (const text of ['B', 'Next', 'C', 'Prev', 'Next', 'Submit']) press(text)
  // Keys are page indexes, values are indexes into the page's full list: B is 2 because the paused
  // variant counts.
  expect(handleSubmit.mock.calls).toEqual([[pages, { 0: 2, 1: 0 }]])

  act(() => show([...pages, page('D')]))
  expect(screen.getByText('1 of 3 item')).toBeTruthy()
  expect(next()).toBeDisabled()
})
