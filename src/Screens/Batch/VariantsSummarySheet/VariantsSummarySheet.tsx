import { FlashList } from '@shopify/flash-list'
import { useCallback, useMemo } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { VariantSummaryCard, type VariantSummaryItem } from '@/Components/VariantSummaryCard/VariantSummaryCard'
import type { FieldDefinition } from '@/constants'
import { SPACING } from '@/theme'
import { messages } from './messages'

interface VariantsSummarySheetProps {
  isVisible: boolean
  onRequestClose: () => void
  items: VariantSummaryItem[]
  title?: string
  /** the tenant's field definitions, which name and format the GS1 fields */
  fields?: FieldDefinition[]
  /** GS1 fields that are not shown */
  skipGs1Keys?: string[]
  testID?: string
}

const NONE: never[] = []

/** Cards keep their place in the user's hands: a new scan changes their order, and with it their ids. */
function keyCards(items: VariantSummaryItem[]) {
  const counts = new Map<string, number>()
  return items.map((item) => {
    const fields = JSON.stringify(item.gs1)
    const count = (counts.get(fields) ?? 0) + 1
    counts.set(fields, count)
    return { key: `${count} ${fields}`, item }
  })
}

/** The variants of one scanned tag, a card each. What the cards offer is their owner's. */
export function VariantsSummarySheet({
  isVisible,
  onRequestClose,
  fields = NONE,
  skipGs1Keys = NONE,
  testID,
  ...given
}: VariantsSummarySheetProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const { items, title } = useLastShown(isVisible, given)
  const cards = useMemo(() => keyCards(items), [items])
  const renderItem = useCallback(
    ({ item: { key, item } }: { item: { key: string; item: VariantSummaryItem } }) => (
      // The list reuses a card for another variant; a quantity being typed must not go with it.
      <VariantSummaryCard key={key} item={item} fields={fields} skipGs1Keys={skipGs1Keys} />
    ),
    [fields, skipGs1Keys],
  )
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={title ?? formatMessage(messages.title)}
      titleNote={formatMessage(messages.variantsCount, { count: items.length })}
      height={0.9}
      isScrollable={false}
      testID={testID}
    >
      {items.length ? (
        <FlashList
          data={cards}
          keyExtractor={({ key }) => key}
          renderItem={renderItem}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.list}
        />
      ) : (
        <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center" style={styles.empty}>
          {formatMessage(messages.empty)}
        </StyledText>
      )}
    </Sheet>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: SPACING[4], paddingTop: SPACING[2] },
  empty: { padding: SPACING[6] },
})
