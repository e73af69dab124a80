/*
 * Shows one item in the tabs Details, Variants and History and lets the user comment on it. The
 * record sits in this screen's state: the Details tab replaces it, and the header and the other
 * tabs follow. Filters reported by the Variants tab come back here, and a serial number among them
 * is passed on to the history. An accepted comment closes the sheet and raises the nonce that the
 * History tab receives.
 */
import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs'
import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { addComment } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { CenteredCountTabBar } from '@/Components/CenteredCountTabBar/CenteredCountTabBar'
import type { FilterSelection } from '@/Components/filterSelection'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { TopTab, TopTabs } from '@/Components/TopTabs/TopTabs'
import { toastFailure } from '@/Components/toastFailure'
import { useColors } from '@/Components/useColors'
import type { InventoryRecord } from '@/constants'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useAppSelector } from '@/store'
import { selectCanWriteInventory } from '../selectCanWriteInventory'
import { DetailsTab } from './DetailsTab/DetailsTab'
import { ExtraInfoSheet } from './ExtraInfoSheet'
import { HistoryTab } from './HistoryTab/HistoryTab'
import { commentMessages, tabMessages } from './messages'
import { VariantsTab } from './VariantsTab/VariantsTab'

/**
 * The screen also copes with params left out: without an item, the header has no title and
 * comments cannot be opened.
 */
interface ItemDetailsParams {
  item: InventoryRecord
  /** the Variants tab starts with these; a serial number among them narrows the history too */
  variantFilters: FilterSelection
  /**
   * These must match the TopTab names below, as the value is used as the initial route name.
   */
  initialTab: 'Details' | 'Variants' | 'History'
}

/**
 * Defined once outside the screen, so the tabs get the same function on every render.
 */
const CustomTabBar = (props: MaterialTopTabBarProps) => <CenteredCountTabBar {...props} type="base" />

/** One item in three tabs. It holds the record for all of them, and takes comments. */
export function ItemDetailsScreen({ navigation, route }: ScreenProps<ItemDetailsParams>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const { variantFilters, initialTab } = route.params ?? {}
  const canWrite = useAppSelector(selectCanWriteInventory)
  // The route param is only the starting value. Later updates go to this state and leave the param
  // as it was.
  const [item, setItem] = useState(route.params?.item)
  const [isCommenting, setIsCommenting] = useState(false)
  const [refreshNonce, setRefreshNonce] = useState(0)
  // Starts from the route's filters so that the history is narrowed even before the lazy Variants
  // tab has been opened.
  const [reportedFilters, setReportedFilters] = useState(variantFilters)
  // A missing, null or empty serial number becomes an empty string, which means no filter below.
  const serialNumber = String(reportedFilters?.serialNumber || '')
  // Depends on the string rather than the filter object. A new selection with the same serial
  // number therefore keeps the same object for the history.
  const historyFilters = useMemo(() => (serialNumber ? { serialNumber } : undefined), [serialNumber])

  // Catches its own failures, so the sheet sees a settled promise either way. After a failure the
  // sheet stays open and the nonce unchanged.
  async function postComment(text: string) {
    if (!item?._id) return
    try {
      // A reply can itself report a refusal. It has to throw here, before the sheet closes.
      throwUnsuccessful(await addComment(item._id, text))
      setIsCommenting(false)
      setRefreshNonce((nonce) => nonce + 1)
    } catch (error) {
      toastFailure(error)
    }
  }

  // The tabs are lazy and mount when first opened. Their contents are render functions, so each
  // render hands them the current record, nonce and filters.
  return (
    <ScreenContainer>
      <AppHeader
        onBackPress={navigation.goBack}
        title={item?.name || item?.tag}
        subtitle={item?.name ? item.tag : undefined}
        actions={[
          {
            icon: 'message-square-text',
            testID: 'item-comments',
            accessibilityLabel: formatMessage(commentMessages.title),
            disabled: !canWrite,
            // Without an id there is nothing to attach a comment to, so the press leaves the sheet
            // closed.
            onPress: () => setIsCommenting(!!item?._id),
          },
          { icon: 'menu', testID: 'item-menu', onPress: openDrawer },
        ]}
      />
      <TopTabs
        initialRouteName={initialTab}
        tabBar={CustomTabBar}
        screenOptions={{ lazy: true, sceneStyle: { backgroundColor: colors.BACKGROUND } }}
      >
        <TopTab name="Details" options={{ title: formatMessage(tabMessages.details) }}>
          {() => <DetailsTab item={item} onItemUpdated={setItem} />}
        </TopTab>
        <TopTab name="Variants" options={{ title: formatMessage(tabMessages.variants) }}>
          {() => <VariantsTab item={item} initialFilters={variantFilters} onFiltersChange={setReportedFilters} />}
        </TopTab>
        <TopTab name="History" options={{ title: formatMessage(tabMessages.history) }}>
          {() => <HistoryTab item={item} refreshNonce={refreshNonce} initialFilters={historyFilters} />}
        </TopTab>
      </TopTabs>
      <ExtraInfoSheet
        isVisible={isCommenting}
        onRequestClose={() => setIsCommenting(false)}
        onSubmit={postComment}
        testID="item-comments-modal"
      />
    </ScreenContainer>
  )
}
