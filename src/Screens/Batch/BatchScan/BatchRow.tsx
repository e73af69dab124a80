/*
 * Turns one group of entries that share a tag into a swipeable card, with a delete action behind
 * it. The group's primary entry supplies the name and photo, while the group's counts decide the
 * colour, the error text and the dimming of moved goods. The component is memoised on its props,
 * so the callbacks and the photo source must keep their identity between renders, or every row is
 * drawn again with each scan.
 */
import { memo, useMemo } from 'react'
import { useIntl } from 'react-intl'
import type { PhotoSource } from '@/Components/StoredImage/usePhotoSource'
import { DeleteAction, type OpenRowRef, SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import { useStyles } from '@/Components/useColors'
import { BatchItemCard } from '@/Screens/Batch/BatchItemCard/BatchItemCard'
import { messages } from './messages'
import { createThemedStyles } from './styles'
import type { TagGroup } from './tagGroups'

interface BatchRowProps {
  group: TagGroup
  photos: PhotoSource
  openRowRef: OpenRowRef
  onPress: (tag: string) => void
  onRemove: (tag: string, name?: string) => void
  /** absent where unknown tags cannot become items */
  onAddDetails?: (tag: string) => void
}

/** One scanned tag. It is drawn again only when its own entries change. */
export const BatchRow = memo(function BatchRow(props: BatchRowProps) {
  const { group, photos, openRowRef, onPress, onRemove, onAddDetails } = props
  const { formatMessage } = useIntl()
  const styles = useStyles(createThemedStyles)
  const { tag, primary, counts } = group
  const { _id, name, photo } = primary

  // Without a photo, an id or a base address the card gets undefined instead of an image. The
  // array is memoised so that the card receives the same one until the photo changes.
  const images = useMemo(
    () => (photo && _id && photos.baseUrl ? [{ ...photos, path: `/inventory/photo/${_id}` }] : undefined),
    [photo, _id, photos],
  )
  // True only if no entry of the tag was found: with 3 entries and 2 not found the row still
  // counts as known, so adding details is not offered, yet the count turns red.
  const isNowhere = counts.notFoundCount === counts.entryCount
  const isWrong =
    counts.notFoundCount + counts.disposalWarningCount + counts.variantErrorCount + counts.overQuantityCount > 0
  // The not-found text wins over a move error, and an empty group text also falls back to the
  // general message.
  const errorMessage = isNowhere ? group.notFoundError || formatMessage(messages.itemNotFound) : group.moveError
  return (
    <SwipeRow
      itemKey={tag}
      openRowRef={openRowRef}
      renderActions={({ openRight }) => (
        <DeleteAction
          label={formatMessage(messages.delete)}
          rowName={tag}
          onPress={() => onRemove(tag, name)}
          onFocus={openRight}
        />
      )}
    >
      <BatchItemCard
        tag={tag}
        name={name}
        images={images}
        count={counts.totalQty}
        countTone={isWrong || group.moveError ? 'danger' : 'success'}
        errorMessage={errorMessage}
        disposalCount={counts.disposalWarningCount}
        disposalTone={group.disposalSeverity}
        onAddManually={isNowhere && onAddDetails ? () => onAddDetails(tag) : undefined}
        addManuallyLabel={formatMessage(messages.addDetails)}
        onPress={() => onPress(tag)}
        style={counts.movedCount === counts.entryCount && styles.moved}
        testID={`batch-scan-item-${tag}`}
      />
    </SwipeRow>
  )
})
