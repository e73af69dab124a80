/*
 * Displays the lines of the order in three tabs, each with its count and its own list. The
 * sections arrive already sorted out; this code pairs them with their titles and draws the rows.
 * Orders can be long and scans come fast, so what rows have in common is bundled into one memoised
 * object, and lists and rows are memoised as well. A scan should thus redraw the rows it touches
 * and not the whole list, which holds only while the props passed down keep their identity.
 */
import { FlashList } from '@shopify/flash-list'
import { memo, useCallback, useMemo, useRef } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import { useColors, useStyles } from '@/Components/useColors'
import type { FlowOrderItem } from '@/constants'
import { useAppSelector } from '@/store'
import { CountTabs } from '../CountParts/CountTabs'
import { ENUMS, ScanFlowRow } from '../ScanKit/ScanKit'
import { AdditionalInfoSection, AdditionalInfoSectionToLoc } from './AdditionalInfo'
import { messages } from './messages'
import { isOutOfReach } from './sections'
import type { StepLocations } from './stepRules'
import { createThemedStyles } from './styles'
import type { FlowScan } from './useFlowScan'
import type { Step } from './useStep'

/**
 * The name is also the key into lists.sections, so it has to match there. The section type decides
 * how a row behaves, and the order here is the order of the tabs.
 */
const TABS = [
  { name: 'completed', title: messages.completedTab, sectionType: ENUMS.COMPLETE },
  { name: 'incomplete', title: messages.incompleteTab, sectionType: ENUMS.INCOMPLETE },
  { name: 'extras', title: messages.extrasTab, sectionType: ENUMS.UNKNOWN },
] as const

/** What all rows have in common; a scan changes none of it. */
type RowSetting = FlowScan['rowHandlers'] & {
  step: Step
  chosen: StepLocations
  fieldMap: Record<string, string>
  openSwipeRef: OpenRowRef
}

/** The order's lines in three tabs: what is scanned, what is missing, and what was not ordered. */
export function LineTabs({ step, lists, locations: { chosen }, rowHandlers }: FlowScan) {
  const styles = useStyles(createThemedStyles)
  const fields = useAppSelector((state) => state.application.settings)
  // One ref is shared by the rows of the three lists, so that they have a common place to note
  // which row is swiped open.
  const openSwipeRef: OpenRowRef = useRef(null)
  const { onPress, onInfoPress, onDelete } = rowHandlers
  // The handlers are taken out one by one because rowHandlers itself may be a new object on each
  // render. Anything added here must keep its identity between scans, or the memoised rows below
  // are all drawn again.
  const setting = useMemo((): RowSetting => {
    // Aggregate fields and fields without a name are left out. A field without a label is listed
    // under its name, so a lookup by name finds a text for each field that is kept.
    const itemFields = (fields ?? []).filter(({ aggregate, name }) => !aggregate && name)
    const fieldMap = Object.fromEntries(itemFields.map(({ name, label }) => [name, label || name]))
    return { step, chosen, fieldMap, openSwipeRef, onPress, onInfoPress, onDelete }
  }, [step, chosen, fields, onPress, onInfoPress, onDelete])

  const tabs = TABS.map(({ name, title, sectionType }) => {
    const { items, count } = lists.sections[name]
    return { name, title, count, body: <TabListBody items={items} sectionType={sectionType} setting={setting} /> }
  })
  return (
    <View style={styles.tabsHost}>
      <CountTabs tabs={tabs} testID="flowscan" />
    </View>
  )
}

interface TabListBodyProps {
  items: FlowOrderItem[]
  sectionType: string
  setting: RowSetting
}

/**
 * These two stand outside the component so that the list receives the same function and the same
 * object on each render.
 */
const keyOf = ({ _id }: FlowOrderItem) => _id
/**
 * Turns off the list's holding of its scroll position when the data changes, so lines inserted at
 * the top are not hidden above the visible part.
 */
const fromTheTop = { disabled: true }

/**
 * Draws again when its items, its section type or the shared setting change. A tab whose items
 * array is the same as before is skipped.
 */
const TabListBody = memo(function TabListBody({ items, sectionType, setting }: TabListBodyProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  // The last row is told apart by its id, not its index. When another line becomes the last one,
  // renderItem changes and the rows get their new isLast; rows for which it stays the same are
  // skipped by their memo.
  const lastId = items.at(-1)?._id
  // Incomplete lines get no key, so the list can reuse their row components while scrolling. That
  // is possible because swiping is switched off for them, so there is no open swipe to carry over.
  const renderItem = useCallback(
    ({ item }: { item: FlowOrderItem }) => (
      // A row that is reused for another line must not keep its swipe.
      <LineRow
        key={sectionType === ENUMS.INCOMPLETE ? undefined : item._id}
        {...{ item, sectionType, setting }}
        isLast={item._id === lastId}
      />
    ),
    [sectionType, setting, lastId],
  )
  return (
    <View style={styles.tabBody} testID={`flowscan-list-${sectionType}`}>
      {items.length ? (
        <FlashList
          data={items}
          keyExtractor={keyOf}
          renderItem={renderItem}
          drawDistance={400}
          maintainVisibleContentPosition={fromTheTop}
        />
      ) : (
        <View style={styles.listEmpty}>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center">
            {formatMessage(messages.emptySection)}
          </StyledText>
        </View>
      )}
    </View>
  )
})

type LineRowProps = Omit<TabListBodyProps, 'items'> & { item: FlowOrderItem; isLast: boolean }

/**
 * The memo compares the props one by one, so a row is drawn again when its item is a new object.
 * An item changed in place would keep its old look.
 */
const LineRow = memo(function LineRow({ item, isLast, sectionType, setting }: LineRowProps) {
  const { formatMessage } = useIntl()
  // What remains after the first three are the press, info and delete handlers and the shared
  // swipe ref; they are passed on to the row as they are.
  const { step, chosen, fieldMap, ...handlers } = setting
  const { settings } = step
  const { productDetails, inventoryDetails } = item
  // Decides two things. An incomplete line can be disabled when it is out of reach of the chosen
  // locations, while the other tabs never disable a row. Swiping is the reverse: it works outside
  // the incomplete tab, and only until the step is fulfilled.
  const isOpen = sectionType === ENUMS.INCOMPLETE
  // The slot below the row holds up to two sections. Stock and storage need product details on the
  // line; the allowed places depend on the step's setting alone, so they can appear for a line
  // without any details.
  return (
    <ScanFlowRow
      {...{ item, isLast, sectionType, ...handlers }}
      isOrders
      currentStepKey={step.stepKey}
      tapToSelect={step.flowSettings.tapToSelect}
      rfidLabel={formatMessage(messages.rowRfid)}
      notFoundLabel={formatMessage(messages.rowNotFound)}
      deleteLabel={formatMessage(messages.swipeDelete)}
      disabled={isOpen && isOutOfReach(item, settings, chosen)}
      swipeEnabled={!isOpen && !step.isFulfilled}
      testID="flowscan-row"
      bottomSlot={
        <>
          {!!productDetails?.length && (
            <AdditionalInfoSection {...{ productDetails, inventoryDetails, fieldMap, settings }} />
          )}
          {settings.shouldCheckAllowedPlaces && <AdditionalInfoSectionToLoc settings={item.settings} />}
        </>
      }
    />
  )
})
