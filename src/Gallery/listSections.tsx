/*
 * Builds the gallery's sections for variants and lists, fed with rows made up in memory, so
 * nothing here loads data. The three list sections hand their rows to the same Results part and
 * draw them with ResultItem, which also raises a module-wide counter. LongList resets that
 * counter, changes one row and reads the counter a little later. QueriedList holds the state that
 * joins the query bar, the column header and the rows. ListStates and Variants show fixed samples
 * side by side.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { QueryBar } from '@/Components/QueryBar/QueryBar'
import type { QueryType } from '@/Components/Results/QueryTypes'
import { Results } from '@/Components/Results/Results'
import { SortControl } from '@/Components/SortControl/SortControl'
import { fallbackField } from '@/Components/VariantItem/fieldDisplay'
import { VariantItem } from '@/Components/VariantItem/VariantItem'
import type { Variant } from '@/constants'
import { NamedColors, NamedFonts } from '@/theme'
import { Case, type Section } from './Case'
import { headers } from './messages'

interface Row {
  /**
   * Zero-based index as a string, while the name counts from one: the first row is '0' with 'Order
   * 1', the last '4999' with 'Order 5000'.
   */
  _id: string
  name: string
  changes: number
}

const changeLabel = 'Change one row'
/**
 * Lives outside React state because raising it must not cause another draw. It is shared by the
 * lists that use ResultItem, so a draw in another mounted section counts too.
 */
let drawnRows = 0
const allRows: Row[] = Array.from({ length: 5000 }, (_, index) => ({
  _id: `${index}`,
  name: `Order ${index + 1}`,
  changes: 0,
}))

/**
 * Counts each run of its body, which is what a redraw means here. Moving the increment into an
 * effect or a handler would change the measure. A row with zero changes shows an empty text.
 */
function ResultItem({ item, index }: { item: Row; index: number }) {
  drawnRows++
  return (
    <View style={[styles.row, index % 2 === 1 && styles.odd]}>
      <Text style={styles.text}>{item.name}</Text>
      <Text style={styles.text}>{item.changes ? `changed ${item.changes} times` : ''}</Text>
    </View>
  )
}

/** 5,000 rows; tells how many of them are drawn again when one changes. */
function LongList() {
  const [rows, setRows] = useState(allRows)
  const [drawnForChange, setDrawnForChange] = useState<number>()
  // The reset comes before the state update, so draws from scrolling or the first showing are left
  // out. Only index 2, 'Order 3', gets a new object; the others keep their identity, so a list
  // that compares items can skip them. The count is read after 300 ms, since the draws happen
  // after this handler has returned.
  const change = () => {
    drawnRows = 0
    setRows((before) => before.map((row, index) => (index === 2 ? { ...row, changes: row.changes + 1 } : row)))
    setTimeout(() => setDrawnForChange(drawnRows), 300)
  }
  return (
    <>
      <View style={styles.buttons}>
        <Button onPress={change}>{changeLabel}</Button>
      </View>
      <Text style={styles.text} testID="gallery-drawn">
        {drawnForChange === undefined ? '' : `Rows drawn for it: ${drawnForChange}`}
      </Text>
      <View style={styles.list}>
        <Results
          items={rows}
          resultItem={ResultItem}
          handleReload={nothing}
          isReloading={false}
          isLoading={false}
          mirroredQuery={null}
        />
      </View>
    </>
  )
}

/**
 * One function for the whole module, so a redraw does not hand Results a new handler. LongList
 * stands above it but reads it only while drawing, when the module has already run.
 */
const nothing = () => {}
const sorts = [
  { name: 'orderCode', label: 'Order Code' },
  { name: 'status', label: 'Order Status' },
]
const filters = [
  { name: '0', label: 'Status: Pending' },
  { name: '1', label: 'Status: Processing' },
]
/** Query bar, column header and list as the order lists put them together. */
function QueriedList() {
  // The match is case-sensitive and on part of the name; the empty start value matches every name.
  // Of the 40 rows, '4' leaves five: 4, 14, 24, 34 and 40.
  const [search, setSearch] = useState('')
  // Shared by the bar and the header, so a choice in one shows in the other. The rows themselves
  // depend on the search alone.
  const [sort, setSort] = useState('')
  // Either 1 or -1; the toggle flips the sign.
  const [order, setOrder] = useState(1)
  const [filter, setFilter] = useState('')
  const [isBulk, setIsBulk] = useState(false)
  // Carries the panel reported by the query bar over to Results; null stands for no panel.
  const [panel, setPanel] = useState<QueryType | null>(null)
  const rows = allRows.slice(0, 40).filter(({ name }) => name.includes(search))
  return (
    <View style={styles.list}>
      <QueryBar
        onSearchSubmit={setSearch}
        mirrorOpenQuery={setPanel}
        handleSubmitSort={setSort}
        sortQuery={sort}
        sortOptions={sorts}
        withFilter
        filterQuery={filter}
        filterOptions={filters}
        handleSubmitFilter={setFilter}
        hasActiveFilters={!!filter}
        onToggleBulkUnits={() => setIsBulk(!isBulk)}
        isBulkUnitActive={isBulk}
        enableSensorSearch
      />
      <Results
        items={rows}
        resultItem={ResultItem}
        handleReload={nothing}
        isReloading={false}
        isLoading={false}
        mirroredQuery={panel}
      >
        <SortControl
          messages={headers}
          sortQuery={sort}
          sortOptions={sorts}
          orderQuery={order}
          handleLeftHeaderPress={() => setSort('orderCode')}
          handleRightHeaderPress={() => setSort('status')}
          handleToggleSortOrder={() => setOrder(-order)}
        />
      </Results>
    </View>
  )
}

function ListStates() {
  // Each entry holds just the props that differ from the defaults below. They are spread last, so
  // 'reloading' replaces both flags and the empty list, while 'nothing there' keeps the defaults.
  // The key is also the caption and the React key, so it must be unique.
  const states = {
    'nothing there': {},
    'loading the first page': { isLoading: true },
    'could not load': { hasFailed: true },
    'loading a further page': { isLoading: true, items: allRows.slice(0, 2) },
    'could not load a further page': { hasFailed: true, items: allRows.slice(0, 2) },
    reloading: { isLoading: true, isReloading: true, items: allRows.slice(0, 2) },
  }
  return Object.entries(states).map(([name, state]) => (
    <Case key={name} name={name} height={170}>
      <Results
        items={[] as Row[]}
        resultItem={ResultItem}
        handleReload={nothing}
        isReloading={false}
        isLoading={false}
        mirroredQuery={null}
        {...state}
      />
    </Case>
  ))
}

const variant: Variant = {
  _id: '1',
  quantity: 12,
  variantStatus: 'ACTIVE',
  locationName: 'Cold store, shelf 4',
  gpsLocation: { lat: 41.3874, lng: 2.1686 },
  batchNumber: 'B-2027',
  expirationDate: '2027-06-30T00:00:00.000Z',
}
/**
 * The label and type follow the spread so that they win over those of the fallback field.
 */
const fields = [
  { ...fallbackField('batchNumber'), label: 'Batch' },
  { ...fallbackField('expirationDate'), label: 'Expiry', type: 'date' as const },
]

function Variants() {
  // Holds an index, not an _id, so exactly one of the three is selected, starting with the first.
  const [selected, setSelected] = useState(0)
  // The second sample leaves out the optional details. In the third, the overrides must follow the
  // spread, or it would keep the first one's _id and position.
  const variants: Variant[] = [
    variant,
    { _id: '2', quantity: 1, variantStatus: 'ARCHIVED' },
    { ...variant, _id: '3', gpsLocation: undefined, locationName: 'A place whose name takes more than one line here' },
  ]
  return variants.map((each, index) => (
    <VariantItem
      key={each._id}
      variant={each}
      fields={fields}
      selected={index === selected}
      onPress={() => setSelected(index)}
    />
  ))
}

export const listSections: Section[] = [
  { title: 'Variants', Content: Variants },
  { title: 'Query bar', isPalette: true, Content: QueriedList },
  { title: 'Results', isPalette: true, Content: ListStates },
  { title: 'Long list', isPalette: true, Content: LongList },
]

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    minHeight: 58,
    paddingHorizontal: 16,
  },
  odd: { backgroundColor: NamedColors.LightBlue },
  text: { fontFamily: NamedFonts.regular, fontSize: 16, color: NamedColors.Nav },
  buttons: { flexDirection: 'row' },
  list: { height: 500 },
})
