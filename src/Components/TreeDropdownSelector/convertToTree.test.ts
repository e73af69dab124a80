/*
 * Checks the tree built from a mixed list of paths: its nesting, its order and which nodes carry a
 * `filePath`.
 */
import { convertToTree } from './convertToTree'

test('paths become folders below the root, and only label files can be chosen', () => {
  const [box, pallet] = ['Root/Labels/Box.btw', 'Root/Labels/Pallet.btw']
  // The repeated box path adds no second node, and "Alone.btw" vanishes because its single segment
  // counts as the root.
  expect(convertToTree([box, 'Root/Old/readme.txt', pallet, box, 'Alone.btw'])).toEqual([
    {
      id: 'Root/Labels',
      name: 'Labels',
      children: [
        { id: box, name: 'Box.btw', children: [], filePath: box },
        { id: pallet, name: 'Pallet.btw', children: [], filePath: pallet },
      ],
    },
    { id: 'Root/Old', name: 'Old', children: [{ id: 'Root/Old/readme.txt', name: 'readme.txt', children: [] }] },
  ])
})
