/*
 * Shows the input fields in two sections, one that follows the colour scheme and one on white.
 * Within a section several fields share one state, so typing into one shows at once how the others
 * draw the same value, the disabled ones included. The option lists are built once at the top
 * level and used by both sections.
 */
import { useState } from 'react'
import { AppDateInput } from '@/Components/AppDateInput/AppDateInput'
import { AppDropdown } from '@/Components/AppDropdown/AppDropdown'
import { AppSearchInput } from '@/Components/AppSearchInput/AppSearchInput'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { Dropdown } from '@/Components/Dropdown/Dropdown'
import { DynamicInput } from '@/Components/DynamicInput/DynamicInput'
import { ElementDropdown } from '@/Components/ElementDropdown/ElementDropdown'
import { type ListEntry } from '@/Components/ListModal/ListModal'
import { NestedDropdown } from '@/Components/NestedDropdown/NestedDropdown'
import { TextInput } from '@/Components/TextInput/TextInput'
import { Case, type Section } from './Case'

/**
 * Values count from 0 and labels from 1: the value '1' belongs to 'Shelf 2'. The length lets the
 * dropdowns be tried with a list that has to scroll.
 */
const manyOptions = Array.from({ length: 300 }, (_, index) => ({ value: `${index}`, label: `Shelf ${index + 1}` }))
const fewOptions = manyOptions.slice(0, 3)
/**
 * The levels have spaces around the bar here, while the path that `PaletteFields` starts with has
 * none, so the dropdown meets both spellings.
 */
const nested = ['Food | Cold | Fish', 'Food | Cold | Meat', 'Food | Dry', 'Tools']
const printers: ListEntry[] = [
  { label: 'Label room', value: 'room', type: 'network' },
  { label: 'Belt printer', value: 'belt', type: 'bluetooth' },
]

function TokenFields() {
  const [text, setText] = useState('Box')
  // A value, not a label: the dropdown starts on 'Shelf 2'.
  const [choice, setChoice] = useState('1')
  // Shared by the plain and the datetime field, so clearing the first empties both.
  const [date, setDate] = useState<Date | undefined>()
  return (
    <>
      <Case name="AppSearchInput">
        <AppSearchInput value={text} onChangeText={setText} placeholder="Search items" testID="gallery-search" />
      </Case>
      <AppTextInput label="Name" value={text} onChangeText={setText} placeholder="Name" />
      <AppTextInput label="With an error" value={text} error helper="This name is taken" onChangeText={setText} />
      <AppTextInput label="Disabled" value={text} disabled />
      <AppDropdown label="Shelf" options={manyOptions} value={choice} onChange={setChoice} />
      <AppDropdown label="Disabled shelf" options={fewOptions} disabled />
      <AppDateInput label="Expiry" value={date} onChange={setDate} onClear={() => setDate(undefined)} />
      <AppDateInput label="Time" mode="datetime" value={date} onChange={setDate} error="Give a time" />
    </>
  )
}

function PaletteFields() {
  const [text, setText] = useState('Box')
  // Nothing is chosen at first; the disabled dropdown beside it has the fixed value '0', which is
  // 'Shelf 1'.
  const [choice, setChoice] = useState<string>()
  const [path, setPath] = useState('Food|Cold|Fish')
  // Keeps the whole entry, because the dropdown needs both its label and its type. The reads below
  // allow for undefined, which an index into a list may give.
  const [printer, setPrinter] = useState(printers[0])
  return (
    <>
      <TextInput placeholder="Name" value={text} onChange={setText} description="As it stands on the box" />
      <TextInput placeholder="Compact" compact value={text} onChange={setText} error="This name is taken" />
      <TextInput placeholder="Disabled" disabled value={text} />
      <ElementDropdown label="Shelf" search options={manyOptions} value={choice} onChange={setChoice} />
      <ElementDropdown label="Disabled shelf" disabled options={fewOptions} value="0" error="Choose a shelf" />
      <NestedDropdown label="Category" mandatory options={nested} value={path} onChange={setPath} error="Choose one" />
      <Dropdown
        label="Printer"
        values={printers}
        value={printer?.label}
        selectedPrinterType={printer?.type}
        onChange={setPrinter}
      />
      <Case name="DynamicInput: idle, active, read-only">
        <DynamicInput label="Quantity" value={text} onChangeText={setText} onClose={() => setText('')} />
        <DynamicInput placeholder="Lot" value={text} isActive onChangeText={setText} onClose={() => setText('')} />
        <DynamicInput editable={false} placeholder="Nothing here" />
      </Case>
    </>
  )
}

/**
 * The flag puts the second section on white in both schemes, whatever the page around it looks
 * like.
 */
export const fieldSections: Section[] = [
  { title: 'Fields', Content: TokenFields },
  { title: 'Palette fields', isPalette: true, Content: PaletteFields },
]
