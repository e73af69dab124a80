/*
 * Runs the label sheet through two openings against a store with three labels, to show that
 * toggles left without submitting are dropped.
 */
import { fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { renderScreen } from '@/testing/renderScreen'
import { AddLabelModal } from './AddLabelModal'

const onSubmit = jest.fn()

function Host() {
  const [isVisible, setIsVisible] = useState(false)
  const selectedLabels = ['gone', 'A', 'B'].map((_id) => ({ _id }))
  return (
    <>
      <Text onPress={() => setIsVisible(true)}>open</Text>
      <AddLabelModal {...{ isVisible, selectedLabels, onSubmit }} onRequestClose={() => setIsVisible(false)} />
    </>
  )
}

// The first opening takes A off and is closed. The second starts again from gone, A, B; B goes, C
// is added at the end, and gone stays although it has no pill.
test("each opening starts from the item's labels; one that the tenant no longer has stays", () => {
  const labels = ['A', 'B', 'C'].map((text) => ({ _id: text, text, color: 'red' }))
  renderScreen(<Host />, { state: { application: { labels } } })

  for (const text of ['open', 'A', 'Close', 'open', 'B', 'C', 'Submit']) fireEvent.press(screen.getByText(text))
  expect(onSubmit.mock.calls).toEqual([[['gone', 'A', 'C']]])
})
