/*
 * Puts the list screen together around the `list` object, which owns the search text, the query,
 * the rows and the total. The tools write to it through setSearchText and changeQuery, and the
 * rows and the summary read from it. The screen itself remembers only which sheet is open.
 * Everything that differs between the kinds of flow comes in as props: texts, options, the row
 * renderer and the create form.
 */
import { type ComponentType, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { AppSearchInput } from '@/Components/AppSearchInput/AppSearchInput'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { type FilterField, hasActiveFilters, type SortOption } from '@/Components/filterSelection'
import { FiltersModal } from '@/Components/InventoryFilters/FiltersModal'
import { SortModal } from '@/Components/InventoryFilters/SortModal'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import type { Flow } from '@/constants'
import { openDrawer } from '@/navigation/navigate'
import { SPACING } from '@/theme'
import type { CreateFormProps } from '../CreateFlowModal/CreateFlowModal'
import { FlowRows, type FlowRowsProps } from './FlowRows'
import { toSelection, toServiceFilters } from './flowListQuery'

/**
 * The list and the row renderer share one Row type, so a renderer for other rows does not compile.
 */
interface FlowListProps<Row> extends Pick<FlowRowsProps<Row>, 'list' | 'renderRow'> {
  /**
   * While it is missing, the header shows the fallback title and nothing can be created.
   */
  flow?: Flow
  /** `title` is for a flow with neither name nor description */
  texts: Record<'title' | 'searchPlaceholder' | 'create' | 'emptyState' | 'summary', MessageDescriptor>
  filterOptions: FilterField[]
  sortOptions: SortOption[]
  /**
   * A component and not an element, because this screen supplies its visibility, flow and
   * callbacks.
   */
  CreateForm: ComponentType<CreateFormProps>
  /**
   * Lays an overlay over the screen; the list stays mounted beneath it.
   */
  isBusy: boolean
  onBackPress: () => void
  /** begins the test ids of its buttons */
  testID: string
}

/** The list screen of a flow of either kind: search, filter, sort, create, the rows and their total. */
export function FlowList<Row extends { _id: string }>({
  flow,
  list,
  renderRow,
  texts,
  filterOptions,
  sortOptions,
  CreateForm,
  isBusy,
  onBackPress,
  testID,
}: FlowListProps<Row>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  // One value for all three sheets, so two of them cannot be open at once.
  const [opened, setOpened] = useState<'filter' | 'sort' | 'create'>()
  // Gives a sheet the two props by which it is shown and closed.
  const sheet = (name: typeof opened) => ({
    isVisible: opened === name,
    // A sheet can close only itself. If "filter" reports its closing after "sort" was opened,
    // current is "sort" and stays; clearing without the comparison would shut the sheet just
    // opened.
    onRequestClose: () => setOpened((current) => (current === name ? undefined : current)),
  })
  const { query, changeQuery } = list
  // The query keeps the filters in the form that the service takes, while the modal and the filter
  // button need the form of a selection. It is derived on each render, so there is no second copy
  // to keep in step; toServiceFilters converts the modal's choice back.
  const selection = toSelection(query.filters)
  // False without a flow, so the create form, which is mounted only when this is true, can rely on
  // getting one.
  const canCreate = !!flow?.settings?.canCreateThroughApp
  // The new entry is not put into the rows by hand: the form is closed and the list is asked to
  // load again.
  const handleCreated = () => {
    sheet('create').onRequestClose()
    list.reload()
  }

  // The title falls through empty strings too: a name of "" with the description "Night count"
  // shows "Night count". An unknown total is shown as 0.
  return (
    <ScreenContainer>
      <AppHeader
        onBackPress={onBackPress}
        title={flow?.name || flow?.description || formatMessage(texts.title)}
        showNetworkStatus
        actions={[{ icon: 'menu', testID: `${testID}-menu`, onPress: openDrawer }]}
      />
      <View style={styles.tools}>
        <View style={styles.toolbar}>
          <AppSearchInput
            value={list.searchText}
            onChangeText={list.setSearchText}
            placeholder={formatMessage(texts.searchPlaceholder)}
          />
          <AppIconButton icon="filter" active={hasActiveFilters(selection)} onPress={() => setOpened('filter')} />
          <AppIconButton
            icon={query.order === 1 ? 'arrow-down-a-z' : 'arrow-up-a-z'}
            active={!!query.sort}
            onPress={() => setOpened('sort')}
          />
        </View>
        {canCreate && (
          <AppButton
            icon="square-plus"
            label={formatMessage(texts.create)}
            onPress={() => setOpened('create')}
            testID={`${testID}-create`}
          />
        )}
      </View>
      <FlowRows list={list} renderRow={renderRow} emptyText={formatMessage(texts.emptyState)} />
      <StyledText
        type="sm"
        color={colors.MUTED_FOREGROUND}
        textAlign="center"
        style={[styles.summary, { borderColor: colors.INPUT }]}
      >
        {formatMessage(texts.summary, { total: list.total ?? 0 })}
      </StyledText>
      <FiltersModal
        {...sheet('filter')}
        filterOptions={filterOptions}
        selectedFilters={selection}
        onSubmit={(chosen) => changeQuery({ filters: toServiceFilters(chosen) })}
      />
      <SortModal
        {...sheet('sort')}
        sortOptions={sortOptions}
        sortQuery={query.sort}
        orderQuery={query.order}
        onSubmit={(sort, order) => changeQuery({ sort, order })}
      />
      {canCreate && <CreateForm {...sheet('create')} flow={flow} onSuccess={handleCreated} />}
      {isBusy && <BusyOverlay />}
    </ScreenContainer>
  )
}

/**
 * Made once, outside the component, so the summary's border color, which depends on the theme, is
 * added while rendering.
 */
const styles = StyleSheet.create({
  tools: { gap: SPACING[3], paddingHorizontal: SPACING[4], paddingBottom: SPACING[2] },
  toolbar: { flexDirection: 'row', gap: SPACING[2] },
  summary: { paddingVertical: SPACING[3], borderTopWidth: StyleSheet.hairlineWidth },
})
