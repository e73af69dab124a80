/*
 * Draws the Search, Filter and Sort buttons with the panels they open. One state names the open
 * panel, so opening one closes another, and an effect reports each change to the screen. The
 * search text is also kept here, while sort and filter values come in as props and choices go out
 * through callbacks. Typed text waits for a submit; scanned codes, and text that grows by several
 * characters at once, go through `searchFor`, which opens the panel, fills in the text and submits
 * it in one step.
 */
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { Image, LayoutAnimation, Pressable, StyleSheet, Text, View } from 'react-native'
import { FilterBar } from '@/Components/FilterBar/FilterBar'
import { FiltersModal } from '@/Components/FiltersModal/FiltersModal'
import type { FilterField, FilterSelection, SortOption } from '@/Components/filterSelection'
import { Images } from '@/Components/Images/Images'
import { type QueryType, QueryTypes } from '@/Components/Results/QueryTypes'
import { SearchBar } from '@/Components/SearchBar/SearchBar'
import { SortModal } from '@/Components/SortModal/SortModal'
import { ToggleButton } from '@/Components/ToggleButton/ToggleButton'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import { useSensorSearch } from './useSensorSearch'

export interface QueryBarProps {
  /**
   * Gets the empty string when the search is cleared, and the ids joined by commas after a pull of
   * the trigger, such as 'item A,item B'.
   */
  onSearchSubmit: (text: string) => void
  /** Told the open panel, or null, after every change. */
  mirrorOpenQuery?: (panel: QueryType | null) => void
  handleSubmitSort: (name: string) => void
  /**
   * Any non-empty value keeps the Sort button highlighted while its sheet is closed.
   */
  sortQuery: string
  sortOptions: SortOption[]
  /**
   * Shows the Filter button with the inline panel; `filterFields` shows the button even without
   * this.
   */
  withFilter?: boolean
  filterQuery?: string
  filterOptions?: SortOption[]
  /**
   * Serves the inline filter panel only. With `filterFields` given, choices go to `onFilterChange`
   * instead.
   */
  handleSubmitFilter?: (name: string) => void
  /** When given, the Filter button opens a sheet over these fields. */
  filterFields?: FilterField[]
  selectedFilters?: FilterSelection
  onFilterChange?: (selection: FilterSelection) => void
  /**
   * Highlights the Filter button and puts the dot on it. The screen must work this out, as the bar
   * does not derive it from the selected filters.
   */
  hasActiveFilters?: boolean
  whiteBackground?: boolean
  /**
   * Its presence is what shows the Unit/Bulk toggle and spreads the row to both edges.
   */
  onToggleBulkUnits?: () => void
  isBulkUnitActive?: boolean
  /** Hardware scans become searches. */
  enableSensorSearch?: boolean
}

/**
 * Applies to the next layout only, so it has to be called together with the state change it is
 * meant to animate.
 */
const animateNextLayout = () => LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut)

/** Search, filter and sort above the older lists. The values in force are the screen's. */
export function QueryBar({
  onSearchSubmit,
  mirrorOpenQuery,
  handleSubmitSort,
  sortQuery,
  sortOptions,
  withFilter = false,
  filterQuery = '',
  filterOptions = [],
  handleSubmitFilter,
  filterFields,
  selectedFilters,
  onFilterChange,
  hasActiveFilters = false,
  whiteBackground = false,
  onToggleBulkUnits,
  isBulkUnitActive,
  enableSensorSearch = false,
}: QueryBarProps) {
  const { formatMessage } = useIntl()
  const [openPanel, setOpenPanel] = useState<QueryType | null>(null)
  const [searchText, setSearchText] = useState('')

  // The effect below depends on this function, so one with a new identity at every render would
  // report the same panel again each time.
  const mirror = useEvent((panel: QueryType | null) => mirrorOpenQuery?.(panel))
  // Runs on mount as well, so the screen hears null before anything is pressed.
  useEffect(() => mirror(openPanel), [openPanel, mirror])

  // Pressing the button of the open panel closes it, and pressing another swaps them: with
  // 'search' open, Search leads to null and Sort to 'sort'.
  const toggle = (panel: QueryType) => {
    // Sort is a sheet in every case, filter only when fields are given, and an empty array of
    // fields counts as given. Sheets lie over the screen instead of moving the bar's layout, so
    // they get no layout animation.
    const isSheet = panel === QueryTypes.SORT || (panel === QueryTypes.FILTER && !!filterFields)
    if (!isSheet) animateNextLayout()
    setOpenPanel((open) => (open === panel ? null : panel))
  }
  // Used once a sort or an inline filter has been chosen; sheets that are merely dismissed use
  // `close`.
  const closeInline = () => {
    animateNextLayout()
    setOpenPanel(null)
  }
  const close = () => setOpenPanel(null)

  // The check belongs here and not only in the hook: barcodes reach this function whatever
  // `isEnabled` says, and so does pasted text from the search field.
  const searchFor = (text: string) => {
    if (!enableSensorSearch) return
    setOpenPanel(QueryTypes.SEARCH)
    setSearchText(text)
    // Passes the argument and not `searchText`, which still holds the previous text until the next
    // render.
    onSearchSubmit(text)
  }
  // The flag is handed on too, so that the hook can skip decoding tags nobody will search for.
  useSensorSearch(searchFor, enableSensorSearch)

  // Compares with the text of the last render: 'BO' to 'BOX-1' is 5 against 2 + 2 and searches at
  // once, while 'B' to 'BO' is 2 against 1 + 2 and does not.
  const changeSearchText = (text: string) => {
    // A scanner that types, or a paste, brings a whole code at once.
    if (text.length >= searchText.length + 2) searchFor(text)
    // Still needed after `searchFor`, which leaves the text untouched when sensor search is off.
    setSearchText(text)
  }

  // A button is highlighted while its panel is open or its value is in force, so an active search
  // or sort stays visible after the panel closes. The panel's value also serves as the key of its
  // label in `messages`.
  const button = (panel: QueryType, picture: keyof typeof Images, isInForce: boolean, hasDot = false) => (
    <Pressable
      onPress={() => toggle(panel)}
      role="button"
      accessibilityState={{ expanded: openPanel === panel, selected: isInForce }}
      style={styles.touchArea}
    >
      <View style={[styles.button, (openPanel === panel || isInForce) && styles.highlighted]}>
        <Image source={Images[picture]} style={styles.icon} />
        <Text style={styles.label}>{formatMessage(messages[panel])}</Text>
        {hasDot && <View style={styles.dot} />}
      </View>
    </Pressable>
  )

  return (
    <View style={[styles.bar, whiteBackground && styles.white]}>
      <View style={[styles.row, !!onToggleBulkUnits && styles.spread]}>
        <View style={styles.buttons}>
          {button(QueryTypes.SEARCH, 'SearchBlue', !!searchText)}
          {(withFilter || filterFields) && button(QueryTypes.FILTER, 'FilterBlue', hasActiveFilters, hasActiveFilters)}
          {button(QueryTypes.SORT, 'Sort', !!sortQuery)}
        </View>
        {onToggleBulkUnits && (
          <ToggleButton prefix="Unit" postfix="Bulk" isActive={isBulkUnitActive} onPress={onToggleBulkUnits} />
        )}
      </View>
      {openPanel === QueryTypes.SEARCH && (
        <SearchBar
          searchValue={searchText}
          onSearchInputChange={changeSearchText}
          onClear={() => {
            // Emptying the field alone would leave the screen showing the old results, so the
            // empty search is submitted as well. The panel stays open for the next search.
            setSearchText('')
            onSearchSubmit('')
          }}
          onSubmit={() => onSearchSubmit(searchText)}
        />
      )}
      <SortModal
        isVisible={openPanel === QueryTypes.SORT}
        onRequestClose={close}
        handleSort={(name) => {
          handleSubmitSort(name)
          // The highlight of the Sort button then depends on the screen handing the chosen name
          // back as `sortQuery`.
          closeInline()
        }}
        sortQuery={sortQuery}
        sortOptions={sortOptions}
      />
      {filterFields ? (
        <FiltersModal
          isVisible={openPanel === QueryTypes.FILTER}
          onRequestClose={close}
          filterOptions={filterFields}
          selectedFilters={selectedFilters}
          onSubmit={(selection) => onFilterChange?.(selection)}
        />
      ) : (
        openPanel === QueryTypes.FILTER && (
          <FilterBar
            handleFilter={(name) => {
              // The inline panel closes as soon as a name is chosen, whereas the sheet's submit
              // handler above only passes the selection on and leaves closing to `onRequestClose`.
              closeInline()
              handleSubmitFilter?.(name)
            }}
            filterQuery={filterQuery}
            filterOptions={filterOptions}
          />
        )
      )}
    </View>
  )
}

/**
 * The 1A added to `Blue_1` is the alpha pair of an eight-digit hex colour, 26 of 255 or about a
 * tenth, so `Blue_1` has to be a six-digit hex colour.
 */
const styles = StyleSheet.create({
  // Above the list, over which the filter panel drops down.
  bar: { zIndex: 1, backgroundColor: NamedColors.LightBlue },
  white: { backgroundColor: NamedColors.white },
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: scale(40),
    paddingHorizontal: scale(8),
  },
  spread: { justifyContent: 'space-between' },
  buttons: { flexDirection: 'row', gap: scale(4) },
  touchArea: { minHeight: 44, justifyContent: 'center' },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(30),
    paddingHorizontal: scale(6),
    gap: scale(4),
    borderRadius: scale(4),
  },
  highlighted: { backgroundColor: `${NamedColors.Blue_1}1A` },
  icon: { width: scale(16), height: scale(16), resizeMode: 'contain' },
  label: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Nav },
  dot: {
    position: 'absolute',
    top: scale(-2),
    right: scale(-2),
    width: scale(8),
    height: scale(8),
    borderRadius: scale(4),
    backgroundColor: NamedColors.Red_1,
  },
})
