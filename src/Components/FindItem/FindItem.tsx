/*
 * Shows either the chosen variant with its signal gauge or a searchable list to choose from, above
 * one button that starts and stops locating. The chosen variant is local state, set from the
 * owner's prop, by a pick in the list, or to null by the clear button. All three go through
 * onSelectedVariantChange, which stops a running search for the tag before the variant changes.
 * useLocateTag gets the variant and drives the reader, while usePagedList loads the rows that also
 * decide whether Start may be pressed.
 */
import { type Ref, useEffect, useImperativeHandle, useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { ScrollView, StyleSheet, View } from 'react-native'
import { getInventoryVariants } from '@/api/items'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppSearchInput } from '@/Components/AppSearchInput/AppSearchInput'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { usePagedList } from '@/Components/usePagedList'
import { VariantCard } from '@/Components/VariantCard/VariantCard'
import type { Variant } from '@/constants'
import { askForReader } from '@/scanning/askForReader'
import { useAppSelector } from '@/store'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import { SignalMeter } from './SignalMeter'
import { useLocateTag } from './useLocateTag'
import { LoadFailure, VariantPicker } from './VariantPicker'

/**
 * Scrolling works while a variant is chosen; with the list shown there is no scroll view and the
 * call does nothing.
 */
export interface FindItemHandle {
  scrollToEnd: () => void
}

export interface FindItemProps {
  /** the item's tag */
  barcode: string
  /** the item's inventory id; without it no variants are loaded */
  id?: string
  /**
   * Compared by content: a changed variant replaces the user's pick and stops locating, an equal
   * copy does neither.
   */
  initialSelectedVariant?: Variant | null
  /** The user cleared the chosen variant, or, with true, leaves for the reader settings. */
  onClearSelection?: (isLeaving?: true) => void
  /** The owner chooses the variant: no list is shown or waited for. */
  isIgnoreVariantCountCheck?: boolean
  ref?: Ref<FindItemHandle>
}

const SEARCH_WAIT_MS = 300

/**
 * An empty serialNumber spreads to nothing, so the filters are just { variantStatus: 'ACTIVE' };
 * 'A' adds serialNumber: 'A'. The default id satisfies the request's type, as the list is disabled
 * without an id.
 */
const fetchVariants = (
  { id = '', serialNumber }: { id?: string; serialNumber: string },
  { offset }: { offset: number },
) =>
  getInventoryVariants({
    inventoryId: id,
    offset,
    filters: { variantStatus: 'ACTIVE', ...(serialNumber && { serialNumber }) },
  })

/** Leads the user to one unit of an item by the signal strength of its tag. It fills the height it is given. */
export function FindItem({
  barcode,
  id,
  initialSelectedVariant = null,
  onClearSelection,
  isIgnoreVariantCountCheck = false,
  ref,
}: FindItemProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const settings = useAppSelector((state) => state.application.settings)
  // The field named 'tag' is kept whatever its flags; others need both showInApp and aggregate.
  // Settings not yet loaded give an empty list. The memo keeps the array the same between renders,
  // on which the picker's memoized row renderer depends.
  const fields = useMemo(
    () => (settings ?? []).filter(({ name, showInApp, aggregate }) => name === 'tag' || (showInApp && aggregate)),
    [settings],
  )
  const [search, setSearch] = useState('')
  const [variant, setVariant] = useState(initialSelectedVariant)
  // Trimming here means that a space typed at either end leaves the query's content as it was.
  const variants = usePagedList<Variant, { id?: string; serialNumber: string }>({
    query: { id, serialNumber: search.trim() },
    fetchPage: fetchVariants,
    waitMs: SEARCH_WAIT_MS,
    isEnabled: !!id,
  })
  // Counts the rows of the current search, so a search without hits reads as no variants. Without
  // an id there are no rows, and the trigger below stays off even for a given variant.
  const hasVariants = variants.rows.length > 0

  const { isLocating, start, stop, stopIfRunning, aim } = useLocateTag({
    variant,
    isTriggerOn: hasVariants && !!variant,
    onNoReader: () => askForReader(() => onClearSelection?.(true)),
  })

  const onSelectedVariantChange = (next: Variant | null) => {
    stopIfRunning() // the gauge would go on showing the other tag
    setVariant(next)
  }
  // The effect below also runs after the first render, where it sets the variant the state already
  // holds.
  const chooseGiven = useEvent(() => onSelectedVariantChange(initialSelectedVariant))
  // Serialized so that an owner passing a fresh but equal object does not undo the user's pick or
  // stop the reader. Equal fields in another order give another key and count as a change.
  const givenKey = JSON.stringify(initialSelectedVariant)
  // biome-ignore lint/correctness/useExhaustiveDependencies: owners may put the same variant together anew at each draw
  useEffect(chooseGiven, [givenKey])
  // The new variant is handed to aim directly, because the state set just before is not visible
  // until the next render.
  const pick = useEvent((next: Variant) => {
    onSelectedVariantChange(next)
    aim(next)
  })
  // Calls the owner without an argument, which tells a cleared choice from leaving for the
  // settings. With the state at null the view goes back to the list part.
  const clear = () => {
    onSelectedVariantChange(null)
    onClearSelection?.()
  }

  const scroll = useRef<ScrollView>(null)
  // The ref is read at the time of the call, so the handle can be made once although the scroll
  // view comes and goes with the variant.
  useImperativeHandle(ref, () => ({ scrollToEnd: () => scroll.current?.scrollToEnd({ animated: true }) }), [])

  // Loading a further page is not a reload, so scrolling down the list does not disable Start.
  const isFirstPageLoading = variants.isLoading && variants.isReloading
  // Start is off while rows exist but none is chosen, while the picker is in use and has no rows,
  // and during the first page. For example, a given variant with isIgnoreVariantCountCheck and no
  // id has no rows and is not loading, so Start is on. The button applies this just while stopped,
  // so that Stop can be pressed at any time.
  const isStartOff = (hasVariants && !variant) || (!isIgnoreVariantCountCheck && !hasVariants) || isFirstPageLoading
  return (
    <View style={styles.view}>
      {variant ? (
        <ScrollView ref={scroll} style={styles.fill} contentContainerStyle={styles.chosen}>
          <View style={styles.box}>
            <View style={styles.strip}>
              <StyledText variant="SEMIBOLD" type="sm" color={colors.FOREGROUND} style={styles.fill}>
                {formatMessage(messages.locatingVariant)}
              </StyledText>
              <GlyphButton
                icon="circle-x"
                color={colors.DESTRUCTIVE}
                label={nameAction('clear')}
                onPress={clear}
                testID="find-item-clear"
              />
            </View>
            <VariantCard variant={variant} fields={fields} tag={barcode} noShadow />
          </View>
          {variants.hasFailed && !hasVariants && !isIgnoreVariantCountCheck && (
            <LoadFailure onRetry={variants.loadMore} />
          )}
          <SignalMeter isLocating={isLocating} />
        </ScrollView>
      ) : (
        <View style={styles.fill}>
          <View style={styles.head}>
            <StyledText role="heading" variant="SEMIBOLD" size={18} color={colors.FOREGROUND} textAlign="center">
              {formatMessage(messages.selectAVariant)}
            </StyledText>
            <View style={styles.search}>
              <AppSearchInput
                value={search}
                onChangeText={setSearch}
                placeholder={formatMessage(messages.searchPlaceholder)}
                testID="find-item-search"
              />
            </View>
          </View>
          {!isLocating && !isIgnoreVariantCountCheck && (
            <VariantPicker variants={variants} fields={fields} tag={barcode} onPick={pick} />
          )}
        </View>
      )}
      <View style={styles.footer}>
        <AppButton
          label={formatMessage(isLocating ? messages.stop : messages.start)}
          color={isLocating ? colors.DESTRUCTIVE : colors.SUCCESS}
          onPress={isLocating ? stop : start}
          disabled={!isLocating && isStartOff}
          testID="find-item-toggle"
          style={styles.toggle}
        />
      </View>
    </View>
  )
}

/**
 * The box hides its overflow so that the strip's background follows the rounded corners.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    view: { flex: 1, backgroundColor: colors.BACKGROUND },
    fill: { flex: 1 },
    head: { padding: SPACING[4], gap: SPACING[3] },
    search: { flexDirection: 'row' },
    chosen: { padding: SPACING[4] },
    box: { borderWidth: 1, borderColor: colors.BORDER, borderRadius: RADIUS.FIELD, overflow: 'hidden' },
    strip: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 44,
      paddingLeft: SPACING[3],
      backgroundColor: colors.MUTED,
    },
    footer: { padding: SPACING[4], paddingTop: SPACING[2] },
    toggle: { minHeight: 48 },
  })
