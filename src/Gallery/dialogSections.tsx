/*
 * Opens dialogs, sheets and messages from a row of buttons, by two ways. A name found in `actions`
 * runs its function at once; any other name is put into `open`, and the sheet that compares itself
 * with it becomes visible. What the filter and sort sheets hand back is kept in state and printed
 * as JSON below the buttons, so the result of a submit can be read there. The sheets for both
 * looks share that state.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { Button } from '@/Components/Button/Button'
import { FiltersModal as PaletteFiltersModal } from '@/Components/FiltersModal/FiltersModal'
import type { FilterField, FilterSelection } from '@/Components/filterSelection'
import { FiltersModal } from '@/Components/InventoryFilters/FiltersModal'
import { SortModal } from '@/Components/InventoryFilters/SortModal'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SortModal as PaletteSortModal } from '@/Components/SortModal/SortModal'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { useConfirm } from '@/Components/useConfirm'
import { alert } from '@/platform/alert'
import { toast } from '@/platform/toast'
import type { Section } from './Case'

const options = ['Active', 'Paused', 'Archived'].map((label) => ({ label, value: label.toUpperCase() }))
/**
 * One field for each of six filter types, so that a single sheet shows them all. The names become
 * keys of the selection.
 */
const fields: FilterField[] = [
  { name: 'name', label: 'Name', type: 'text' },
  { name: 'status', label: 'Status', type: 'list', options },
  { name: 'state', label: 'State', type: 'select', options },
  { name: 'quantity', label: 'Quantity', type: 'range' },
  { name: 'expirationDate', label: 'Expiry', type: 'date' },
  { name: 'weight', label: 'Weight', type: 'number' },
]
const sorts = [
  { name: 'name', label: 'Name' },
  { name: 'updatedAt', label: 'Last change' },
]

function Dialogs() {
  const colors = useColors()
  const confirm = useConfirm()
  // Empty when nothing is open. 'two questions' and 'Sheet' show the same sheet: closing the first
  // sets 'Sheet', so it stays visible and must be closed a second time before this is empty.
  const [open, setOpen] = useState('')
  const [selection, setSelection] = useState<FilterSelection>({ status: ['Active'] })
  const [sort, setSort] = useState('')
  const [order, setOrder] = useState(1)
  const close = () => setOpen('')
  // Given to both filter sheets, so a selection submitted in one is the starting point of the
  // other. Submitting only stores it; `open` is emptied by `onRequestClose`.
  const filterSheet = {
    filterOptions: fields,
    selectedFilters: selection,
    onSubmit: setSelection,
    onRequestClose: close,
  }
  // The keys are also the labels of the buttons. A key that equals the name of a sheet would win
  // over it, and that sheet could no longer be opened.
  const actions: Record<string, () => void> = {
    toast: () => toast.success('Saved', 'The item was saved'),
    'toast error': () => toast.error('Not saved'),
    confirm: () => confirm({ title: 'Delete?', message: 'The item will be gone.' }),
    alert: () => alert('Attention', 'A system alert', [{ text: 'OK' }]),
  }
  // The names written out here must match the comparisons with `open` below; a misspelt one gives
  // a button that opens nothing.
  const names = [
    'filter',
    'sort',
    'palette filter',
    'palette sort',
    'AlertPopup',
    'Sheet',
    'two questions',
    ...Object.keys(actions),
  ]
  return (
    <>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
        {names.map((name) => (
          <View key={name} style={{ flexDirection: 'row', minWidth: 150 }}>
            <Button onPress={actions[name] ?? (() => setOpen(name))}>{name}</Button>
          </View>
        ))}
      </View>
      <StyledText type="sm" color={colors.FOREGROUND} testID="gallery-selection">
        {JSON.stringify({ selection, sort, order })}
      </StyledText>
      <FiltersModal {...filterSheet} isVisible={open === 'filter'} />
      <PaletteFiltersModal {...filterSheet} isVisible={open === 'palette filter'} />
      <SortModal
        isVisible={open === 'sort'}
        onRequestClose={close}
        sortOptions={sorts}
        sortQuery={sort}
        orderQuery={order}
        onSubmit={(nextSort, nextOrder) => {
          // Both values come from one submit, and closing is left to `onRequestClose`.
          setSort(nextSort)
          setOrder(nextOrder)
        }}
      />
      <PaletteSortModal
        isVisible={open === 'palette sort'}
        onRequestClose={close}
        sortOptions={sorts}
        sortQuery={sort}
        handleSort={(name) => {
          // This sheet hands back a name alone, so the order stays as it was last set, and the
          // closing has to be done here.
          setSort(name)
          close()
        }}
      />
      <AlertPopup show={open === 'AlertPopup'} title="Wrong code" message="Scan the location" onHide={close} />
      <Sheet
        isVisible={open === 'Sheet' || open === 'two questions'}
        onRequestClose={() => setOpen(open === 'Sheet' ? '' : 'Sheet')}
        title="A sheet"
      >
        <StyledText color={colors.FOREGROUND}>As high as what it holds</StyledText>
      </Sheet>
    </>
  )
}

export const dialogSections: Section[] = [{ title: 'Dialogs', Content: Dialogs }]
