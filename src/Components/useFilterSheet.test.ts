/*
 * Runs the filter sheet hook on its own, with the location service replaced by fixed answers.
 * `openSheet` renders an open sheet with one applied status and records submissions and closings
 * in one list, so their order is checked along with their content. State changes go through `act`,
 * and `sheet()` is read anew after them, because a draw returns a new object.
 */
import { act, renderHook } from '@testing-library/react-native'
import type { FilterField } from './filterSelection'
import { type FilterSheetOptions, useFilterSheet } from './useFilterSheet'

jest.mock('@/api/inventory', () => ({
  getListLocationGroup: jest.fn(async () => ({ success: true, data: [{ locationGroupId: 'g1' }] })),
  getFetchUserlocation: jest.fn(async () => ({ success: true, data: { locationData: [{ title: 'Hall 1' }] } })),
}))

const fields: FilterField[] = [
  { name: 'status', label: 'Status', type: 'list' },
  { name: 'name', label: 'Name', type: 'text' },
]

/**
 * Later spreads win: `changes` from a rerender override `options`, which override the defaults. A
 * rerender replaces the earlier changes, so whatever it leaves out falls back.
 */
function openSheet(options: Partial<FilterSheetOptions> = {}) {
  const calls: unknown[] = []
  const hook = renderHook((changes: Partial<FilterSheetOptions>) =>
    useFilterSheet({
      isVisible: true,
      filterOptions: fields,
      selectedFilters: { status: ['Active'], serialNumber: 'S1' },
      emptyList: [],
      onSubmit: (selection) => calls.push(selection),
      onRequestClose: () => calls.push('close'),
      ...options,
      ...changes,
    }),
  )
  return { calls, sheet: () => hook.result.current, change: hook.rerender }
}

test('hands the selection back once, with the keys that no control shows', () => {
  const { calls, sheet } = openSheet()
  expect(sheet().canApply).toBe(false)
  act(() => sheet().setFilter('name', 'box'))
  expect(sheet().canApply).toBe(true)
  act(() => sheet().apply())
  expect(calls).toEqual([{ status: ['Active'], serialNumber: 'S1', name: 'box' }, 'close'])
})

test('clears every field, and drops other keys', () => {
  const { calls, sheet } = openSheet()
  act(() => sheet().clearAll())
  // `serialNumber` has no field here, so clearing loses it. `toEqual` ignores a key that holds
  // undefined.
  expect(calls).toEqual([{ status: [], name: undefined }, 'close'])
  expect(sheet().canClear).toBe(false)
})

test('what was not applied is gone at the next opening, but survives a redraw of the screen', () => {
  const { sheet, change } = openSheet()
  act(() => sheet().setFilter('name', 'box'))
  // An equal selection in a new object: compared by identity it would reset the pending "box".
  change({ selectedFilters: { status: ['Active'], serialNumber: 'S1' } })
  expect(sheet().pending.name).toBe('box')
  change({ isVisible: false })
  // Opening copies the applied filters into `pending`; closing alone leaves it as it was.
  change({ isVisible: true })
  expect(sheet().pending.name).toBeUndefined()
})

test('a root location is chosen among the user’s locations once they are known', async () => {
  const rootLocation: FilterField = { name: 'rootLocation', label: 'Root', type: 'text' }
  const { sheet } = openSheet({ filterOptions: [rootLocation] })
  expect(sheet().fields[0]).toEqual(rootLocation)
  // Lets both location requests, sent one after the other, resolve.
  await act(async () => {})
  expect(sheet().fields[0]).toMatchObject({ type: 'list', options: [{ label: 'Hall 1', value: 'Hall 1' }] })
})
