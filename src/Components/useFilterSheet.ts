import { useState } from 'react'
import {
  clearFilters,
  type FilterField,
  type FilterSelection,
  hasActiveFilters,
  isSameSelection,
} from './filterSelection'
import { useFieldsWithLocations } from './useFieldsWithLocations'

export interface FilterSheetOptions {
  isVisible: boolean
  onRequestClose: () => void
  filterOptions: FilterField[]
  selectedFilters?: FilterSelection
  onSubmit: (selection: FilterSelection) => void
  /** What a cleared list filter holds. */
  emptyList: [] | undefined
  /** The form in which an applied selection is handed back. */
  toSubmitted?: (selection: FilterSelection) => FilterSelection
}

const NONE: FilterSelection = {}

/** What every filter sheet does: edits a copy of the applied filters and hands it back once. */
export function useFilterSheet(options: FilterSheetOptions) {
  const { isVisible, onRequestClose, filterOptions, selectedFilters = NONE, onSubmit, emptyList, toSubmitted } = options
  const [pending, setPending] = useState(selectedFilters)
  const [basis, setBasis] = useState({ isVisible, selectedFilters })
  // By content: callers may build the same selection anew at every draw, which must not undo what is being chosen.
  if (basis.isVisible !== isVisible || !isSameSelection(basis.selectedFilters, selectedFilters)) {
    setBasis({ isVisible, selectedFilters })
    if (isVisible) setPending(selectedFilters)
  }

  const submit = (selection: FilterSelection) => {
    onSubmit(selection)
    onRequestClose()
  }
  return {
    fields: useFieldsWithLocations(filterOptions),
    pending,
    setFilter: (name: string, value: unknown) => setPending((before) => ({ ...before, [name]: value })),
    canApply: !isSameSelection(pending, selectedFilters),
    canClear: hasActiveFilters(pending),
    apply: () => submit(toSubmitted ? toSubmitted(pending) : pending),
    clearAll: () => {
      const cleared = clearFilters(filterOptions, emptyList)
      setPending(cleared)
      submit(cleared)
    },
  }
}
