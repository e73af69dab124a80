/*
 * Lists the loaded pages of variants as cards and hands a pressed one to onPick. The paged list
 * comes from the owner and its flags choose what stands around the rows: a spinner, the text for
 * no variants, or a failure with a retry. Reaching the end of the list and pressing retry both
 * call loadMore. LoadFailure is exported so that the owner can show the same failure beside a
 * chosen variant.
 */
import { FlashList } from '@shopify/flash-list'
import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { PagedList } from '@/Components/usePagedList'
import { VariantCard } from '@/Components/VariantCard/VariantCard'
import { hasTag } from '@/Components/VariantCard/variantFields'
import type { FieldDefinition, Variant } from '@/constants'
import { commonMessages } from '@/i18n'
import { SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'

interface VariantPickerProps {
  variants: PagedList<Variant>
  fields: FieldDefinition[]
  /**
   * The item's barcode, the same for all cards, not the RFID tag of a variant.
   */
  tag: string
  /**
   * Should stay the same function between renders, since a new one rebuilds the row renderer.
   */
  onPick: (variant: Variant) => void
}

/** The item's variants; those without a tag cannot be picked. */
export function VariantPicker({ variants, fields, tag, onPick }: VariantPickerProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { rows, isLoading, isReloading, hasFailed, loadMore } = variants
  // A new function here would make the list draw its rows again, hence the memo. A variant without
  // a tag gets no press handler and the muted background, so its card is visible but cannot be
  // chosen.
  const renderItem = useCallback(
    ({ item }: { item: Variant }) => (
      <VariantCard
        variant={item}
        fields={fields}
        tag={tag}
        noShadow
        onPress={hasTag(item) ? onPick : undefined}
        containerStyle={[styles.row, !hasTag(item) && styles.untagged]}
        testID={`variant-${item._id}`}
      />
    ),
    [fields, tag, onPick, styles],
  )
  // Shown in place of the rows if none have loaded, or below them if a later page failed; a retry
  // under way hides it.
  const failure = <LoadFailure onRetry={loadMore} />
  // While loading, the spinner stands in, so the text for no variants does not appear before the
  // answer is there.
  const empty = isLoading ? (
    <ActivityIndicator size="large" color={colors.PRIMARY} style={styles.message} />
  ) : (
    <StyledText color={colors.MUTED_FOREGROUND} textAlign="center" style={styles.message}>
      {formatMessage(messages.noVariants)}
    </StyledText>
  )
  // Taps are marked as handled so that a row can be picked while the search keyboard is open,
  // where the first tap would otherwise just close it. The footer's spinner is for further pages;
  // a reload over existing rows shows none.
  return (
    <View style={styles.list}>
      <FlashList
        data={rows}
        keyExtractor={keyOf}
        renderItem={renderItem}
        drawDistance={800}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        onEndReached={loadMore}
        onEndReachedThreshold={0.5}
        ListEmptyComponent={hasFailed && !isLoading ? failure : empty}
        ListFooterComponent={
          <>
            {isLoading && !isReloading && (
              <ActivityIndicator size="small" color={colors.PRIMARY} style={styles.message} />
            )}
            {hasFailed && !isLoading && rows.length > 0 && failure}
          </>
        }
      />
    </View>
  )
}

/**
 * Does not track the retry itself: the callers take it away once their list's flags change.
 */
export function LoadFailure({ onRetry }: { onRetry: () => void }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={styles.failure}>
      <StyledText color={colors.FOREGROUND} textAlign="center">
        {formatMessage(commonMessages.somethingWentWrong)}
      </StyledText>
      <AppButton look="plain" label={formatMessage(commonMessages.retry)} onPress={onRetry} />
    </View>
  )
}

/**
 * Kept outside the component so that its identity is stable. Ids must be unique across all pages,
 * as the list tells rows apart by them.
 */
const keyOf = ({ _id }: Variant) => _id

/**
 * untagged sets the same background as row and wins because it comes later in the card's style
 * array.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    list: { flex: 1 },
    row: { borderBottomWidth: 1, borderBottomColor: colors.BORDER, backgroundColor: colors.CARD },
    untagged: { backgroundColor: colors.MUTED },
    message: { marginTop: SPACING[6] },
    failure: { alignItems: 'center', padding: SPACING[4] },
  })
