import { useState } from 'react'
import { useIntl } from 'react-intl'
import { FlatList, StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import type { FlowOrderEntry, FlowOrderItem } from '@/constants'
import { showConfirmation } from '@/dialogs'
import { SPACING } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { EntryCard } from './EntryCard'
import { messages } from './messages'

interface OrderItemEntriesModalProps<Line, Entry> {
  isVisible: boolean
  onRequestClose: () => void
  selectedItem?: Line | null
  entries: readonly Entry[]
  /** the line's name unless given */
  title?: string
  /** a tap on a card */
  handleItemDetailModal?: (line: Line, entry: Entry) => void
  /** the button of the empty list */
  onViewDetails: (line: Line) => void
  /** Brings "Remove". It is called once the user has confirmed, and reports its own failures. */
  onDeleteEntry?: (line: Line, entry: Entry) => unknown
  deleteDisabled?: boolean
  /** Brings "Locate". */
  onLocatePress?: (line: Line, entry: Entry) => void
}

/** What was recorded for one order line in a step. */
export function OrderItemEntriesModal<Line extends FlowOrderItem, Entry extends FlowOrderEntry>(
  props: OrderItemEntriesModalProps<Line, Entry>,
) {
  const { isVisible, onRequestClose, handleItemDetailModal, onViewDetails, onDeleteEntry, onLocatePress } = props
  const { selectedItem: line, entries, title, deleteDisabled } = useLastShown(isVisible, props)
  const { formatMessage } = useIntl()
  const colors = useColors()
  const [isRemoving, setIsRemoving] = useState(false)

  const remove = useEvent(async (from: Line, entry: Entry) => {
    setIsRemoving(true)
    try {
      await onDeleteEntry?.(from, entry)
    } finally {
      setIsRemoving(false)
    }
  })
  const askToRemove = useEvent((from: Line, entry: Entry) =>
    showConfirmation({
      title: formatMessage(messages.deleteConfirmTitle),
      message: formatMessage(messages.deleteConfirmMessage),
      onSuccessPress: () => remove(from, entry),
    }),
  )

  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={title || line?.name || line?.inventoryDetails?.name || formatMessage(messages.entries)}
      isScrollable={false}
      isBusy={isRemoving}
      testID="entries"
    >
      {line && (
        <FlatList
          data={entries}
          keyExtractor={(entry, index) => entry._id || `entry-${index}`}
          windowSize={5}
          contentContainerStyle={styles.list}
          renderItem={({ item }) => (
            <EntryCard
              item={item}
              selectedItem={line}
              onPress={handleItemDetailModal}
              onRemovePress={onDeleteEntry && askToRemove}
              removeDisabled={deleteDisabled}
              onLocatePress={onLocatePress}
            />
          )}
          ListEmptyComponent={
            <View style={styles.empty}>
              <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center">
                {formatMessage(messages.noEntriesFound)}
              </StyledText>
              <AppButton
                look="outline"
                icon="info"
                label={formatMessage(messages.viewInventoryDetails)}
                onPress={() => onViewDetails(line)}
                testID="entries-view-details"
              />
            </View>
          }
        />
      )}
    </Sheet>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: SPACING[4], paddingTop: SPACING[2], gap: SPACING[3] },
  empty: { alignItems: 'center', paddingVertical: SPACING[6], gap: SPACING[4] },
})
