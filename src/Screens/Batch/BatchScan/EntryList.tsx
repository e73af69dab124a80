/*
 * Shows the scanned tags as a list, or a hint when there are none, and owns the two sheets that
 * lead on from a row. Pressing a row stores its tag, from which the group and its variant cards
 * are derived, and a card can in turn open the locating modal for one entry. The list is fed
 * through a hook that releases rows gradually, while selection and emptiness are judged on the
 * full set of groups.
 */
import { FlashList } from '@shopify/flash-list'
import { useCallback, useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { usePhotoSource } from '@/Components/StoredImage/usePhotoSource'
import { StyledText } from '@/Components/StyledText/StyledText'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import { useColors, useStyles } from '@/Components/useColors'
import { useGradualRows } from '@/Components/useGradualRows'
import { LocateVariantModal } from '@/Screens/Batch/LocateVariantModal/LocateVariantModal'
import { VariantsSummarySheet } from '@/Screens/Batch/VariantsSummarySheet/VariantsSummarySheet'
import { BatchRow } from './BatchRow'
import { messages } from './messages'
import type { ScanEntry } from './scanEntry'
import { createThemedStyles } from './styles'
import type { TagGroup } from './tagGroups'
import type { Batch } from './useBatchScan'
import { toVariantCards } from './variantCards'

/**
 * The tag serves as the row key, so no two groups may share one. It stands outside the component
 * to keep its identity.
 */
const keyOf = ({ tag }: TagGroup) => tag
const HIDDEN_FIELDS = ['epc', 'tid']

/** The rows, and the sheets that a row opens. */
export function EntryList(props: Batch & { config: Batch['disposal']['config'] }) {
  const { process, groups, dispatch, removeEntry, identifyLeftovers, openAddNewItem, confirmRemoveTag, config } = props
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  const photos = usePhotoSource()
  const rows = useGradualRows(groups)
  // One ref is shared by all rows, which lets them know of the row that is swiped open.
  const openRowRef: OpenRowRef = useRef(null)
  const [selectedTag, setSelectedTag] = useState<string>()
  // Closing only turns the flag off and keeps the entry, so the modal does not lose its content
  // while it is going away.
  const [located, setLocated] = useState<{ entry: ScanEntry; isOpen: boolean }>()

  // Besides selecting the row, a press asks for entries not yet identified to be looked up, so the
  // sheet can fill in as they resolve.
  const openRow = useCallback(
    (tag: string) => {
      setSelectedTag(tag)
      identifyLeftovers()
    },
    [identifyLeftovers],
  )
  // Details can be added only where new items may be created and the goods are coming in with a
  // connection; goods out, moves and offline goods in each rule it out.
  const canAddDetails = process.canCreateItems && !process.isGoodsOut && !process.isMove && !process.isOfflineGoodsIn
  // The dependencies keep this function and its callbacks stable, which the memoised rows rely on.
  // The ref is left out because it stays the same object.
  const renderItem = useCallback(
    ({ item: group }: { item: TagGroup }) => (
      <BatchRow
        group={group}
        photos={photos}
        openRowRef={openRowRef}
        onPress={openRow}
        onRemove={confirmRemoveTag}
        onAddDetails={canAddDetails ? openAddNewItem : undefined}
      />
    ),
    [photos, openRow, confirmRemoveTag, openAddNewItem, canAddDetails],
  )

  // The group is found again by tag on each render, so an open sheet follows later scans instead
  // of showing an old copy.
  const selected = selectedTag === undefined ? undefined : groups.find(({ tag }) => tag === selectedTag)
  // Once the selected tag has left the list, the selection is dropped during rendering, and React
  // starts over at once with the new state. The condition is then false, so it does not loop.
  // Without this, scanning the tag again would reopen the sheet by itself.
  if (selectedTag !== undefined && !selected) setSelectedTag(undefined)
  const { isMove } = process
  const cards = useMemo(
    () =>
      toVariantCards(selected?.items ?? [], {
        isMove,
        disposalConfig: config,
        variantNotFoundText: formatMessage(messages.variantNotFound),
        dispatch,
        removeEntry,
        onLocate: (entry) => setLocated({ entry, isOpen: true }),
      }),
    [selected, isMove, config, dispatch, removeEntry, formatMessage],
  )
  return (
    <View style={styles.list}>
      {groups.length ? (
        <FlashList
          data={rows}
          keyExtractor={keyOf}
          renderItem={renderItem}
          drawDistance={400}
          maintainVisibleContentPosition={{ disabled: true }}
        />
      ) : (
        <View style={styles.empty}>
          <View style={styles.emptyIcon}>
            <Icon name="scan-barcode" size={32} color={colors.PRIMARY} />
          </View>
          <StyledText variant="SEMIBOLD" color={colors.FOREGROUND} textAlign="center">
            {formatMessage(messages.emptyTitle)}
          </StyledText>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center" style={styles.emptyHint}>
            {formatMessage(messages.emptyHint)}
          </StyledText>
        </View>
      )}
      <VariantsSummarySheet
        isVisible={!!selected}
        onRequestClose={() => setSelectedTag(undefined)}
        items={cards}
        title={selected?.items[0]?.name || selected?.tag}
        fields={process.fields}
        skipGs1Keys={HIDDEN_FIELDS}
        testID="batch-scan-variants-sheet"
      />
      <LocateVariantModal
        visible={!!located?.isOpen}
        item={located?.entry}
        onRequestClose={() => setLocated(located && { ...located, isOpen: false })}
      />
    </View>
  )
}
