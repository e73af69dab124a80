/*
 * Drives the item editor hook through a component that renders nothing, with the inventory and
 * item calls mocked so that each test decides when and how they answer. The component holds the
 * record in state as a screen would, so an updated record comes back into the hook.
 */
import { useState } from 'react'
import { createNewInventoryItem, getInventoryItem } from '@/api/inventory'
import { updateParentLink } from '@/api/items'
import type { InventoryRecord } from '@/constants'
import { getExitWarning } from '@/dialogs'
import { renderScreen } from '@/testing/renderScreen'
import { settle } from '@/testing/steps'
import { type ItemEditor, useItemEditor } from './useItemEditor'

jest.mock('@/api/inventory')
jest.mock('@/api/items')

/**
 * Replaced on every render. Read it afresh after each step, since an older value still closes over
 * the record and edits of its own render.
 */
let editor: ItemEditor
function Editor() {
  const [item, setItem] = useState({ _id: 'i', tag: 'PUMP', name: 'Pump', parentLink: 'CART-1' } as InventoryRecord)
  editor = useItemEditor(item, setItem)
  return null
}

test('a new parent that the service took before the rest was refused can be taken back', async () => {
  jest.mocked(updateParentLink).mockResolvedValue({ message: '' })
  jest.mocked(createNewInventoryItem).mockRejectedValue(new Error('The name is taken'))
  renderScreen(<Editor />, {})
  // The first save moves the record to CART-2 before the refusal. CART-1 therefore differs from
  // the record again, and the second save sends it.
  for (const parent of ['CART-2', 'CART-1']) {
    await settle(() => editor.setValue('parentLink', parent))
    await settle(() => editor.save())
  }
  expect(jest.mocked(updateParentLink).mock.calls).toEqual([
    ['i', 'CART-2'],
    ['i', 'CART-1'],
  ])
})

test('a refresh that was asked for before a save does not bring the old record back', async () => {
  const stored = { _id: 'i', tag: 'PUMP', name: 'Pump' } as InventoryRecord
  let answerRefresh = (_record: InventoryRecord) => {}
  let answerSave = (_record: InventoryRecord) => {}
  jest.mocked(getInventoryItem).mockReturnValue(new Promise((resolve) => (answerRefresh = resolve)))
  jest.mocked(createNewInventoryItem).mockReturnValue(new Promise((resolve) => (answerSave = resolve)))
  renderScreen(<Editor />, {})
  // The promise is dropped with void because it stays pending until answerRefresh is called
  // further down.
  await settle(() => void editor.refresh())
  await settle(() => editor.setValue('name', 'Pump 2'))
  await settle(() => void editor.save())
  expect(getExitWarning(true)).toMatch(/still under way/)
  await settle(() => answerSave({ ...stored, name: 'Pump 2' }))
  await settle(() => answerRefresh(stored))
  expect([editor.form.name, getExitWarning(true)]).toEqual(['Pump 2', ''])
})
