import { useState } from 'react'
import { createNewInventoryItem } from '@/api/inventory'
import { updateParentLink } from '@/api/items'
import type { InventoryRecord } from '@/constants'
import { renderScreen } from '@/testing/renderScreen'
import { settle } from '@/testing/steps'
import { type ItemEditor, useItemEditor } from './useItemEditor'

jest.mock('@/api/inventory')
jest.mock('@/api/items')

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
  for (const parent of ['CART-2', 'CART-1']) {
    await settle(() => editor.setValue('parentLink', parent))
    await settle(() => editor.save())
  }
  expect(jest.mocked(updateParentLink).mock.calls).toEqual([
    ['i', 'CART-2'],
    ['i', 'CART-1'],
  ])
})
