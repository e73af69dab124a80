/*
 * Shows one item's fields in a full-height sheet and opens further sheets for a comment, labels or
 * photos. The stored record is read once from the details and feeds both the title and Fields,
 * which draws a box for each field that the settings show in the app. The header's tiles set
 * `entering`, and that one value decides which input sheet is visible. What is entered goes
 * straight from the input sheet to the caller's callback.
 */
import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { urlPath } from '@/api/urlPath'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { LabelledField } from '@/Components/LabelledField/LabelledField'
import { ScanActionsRow } from '@/Components/ScanActionsRow/ScanActionsRow'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useDraft } from '@/Components/Sheet/useDraft'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import type { InventoryDetails, PhotoFile } from '@/constants'
import { useAppSelector } from '@/store'
import { SPACING } from '@/theme'
import { AddCommentModal } from '../AddCommentModal/AddCommentModal'
import { messages as commentMessages } from '../AddCommentModal/messages'
import { AddLabelModal } from '../AddLabelModal/AddLabelModal'
import { messages as labelMessages } from '../AddLabelModal/messages'
import { AddPhotoModal } from '../AddPhotoModal/AddPhotoModal'
import { messages as photoMessages } from '../AddPhotoModal/messages'
import { PictureCard, ValueBox } from './FieldBoxes'
import { describeField, getItemRecord, type ItemDetails } from './itemFields'
import { messages } from './messages'

interface StockCheckItemDetailModalProps<Details extends ItemDetails> {
  isVisible: boolean
  itemDetails?: Details | null
  onRequestClose: () => void
  /** Each of these three brings its tile. */
  onCommentSubmit?: (comment: string) => void
  onLabelsSubmit?: (labelIds: string[]) => void
  onPhotoSubmit?: (photos: PhotoFile[]) => void
  /**
   * Called with the details on show. The print tile itself depends on isAllowPrint, not on this
   * callback.
   */
  onPrintSubmit?: (itemDetails: Details) => void
  isAllowPrint?: boolean
  /** the caller is sending what was entered */
  loading?: boolean
}

/** One item as the tenant's fields describe it, over the whole screen. It sends nothing: results go to the caller. */
export function StockCheckItemDetailModal<Details extends ItemDetails>({
  isVisible,
  itemDetails,
  onRequestClose,
  onCommentSubmit,
  onLabelsSubmit,
  onPhotoSubmit,
  onPrintSubmit,
  isAllowPrint = false,
  loading = false,
}: StockCheckItemDetailModalProps<Details>) {
  const { formatMessage } = useIntl()
  const details = useLastShown(isVisible, itemDetails)
  // Reading the record can mean parsing JSON, so it is kept until the details change.
  const record = useMemo(() => getItemRecord(details ?? {}), [details])
  // One value for all three inputs means that at most one of their sheets is open at a time.
  const [entering, setEntering] = useDraft<'comment' | 'label' | 'photo' | null>(isVisible, null)
  // An empty name is passed over like a missing one: first the item's, then the record's, then the
  // general title.
  const title = details?.item?.name || record.name || formatMessage(messages.title)

  // `input` is both the state to set and part of the test id: "photo" gives "item-detail-photo".
  // The spoken name is the title of the sheet that the tile opens.
  const tile = (input: NonNullable<typeof entering>, icon: string, { title: name }: typeof labelMessages) => ({
    icon,
    testID: `item-detail-${input}`,
    accessibilityLabel: formatMessage(name),
    onPress: () => setEntering(input),
  })
  // A missing callback leaves a falsy entry, which the filter drops. When none remain, the header
  // leaves out the whole row of actions.
  const actions = [
    isAllowPrint && {
      icon: 'printer',
      testID: 'item-detail-print',
      onPress: () => details && onPrintSubmit?.(details),
    },
    onCommentSubmit && tile('comment', 'message-square', commentMessages),
    onLabelsSubmit && tile('label', 'tag', labelMessages),
    onPhotoSubmit && tile('photo', 'image', photoMessages),
  ].filter((action) => !!action)
  // Tied to the visibility of the item sheet as well, so an open input goes when the caller hides
  // the item, whatever `entering` still holds.
  const inputSheet = (input: typeof entering) => ({
    isVisible: isVisible && entering === input,
    onRequestClose: () => setEntering(null),
  })

  const header = (
    <View style={styles.header}>
      <AppHeader title={title} onBackPress={onRequestClose} />
      {actions.length > 0 && <ScanActionsRow actions={actions} />}
    </View>
  )
  return (
    <>
      <Sheet {...{ isVisible, onRequestClose, title, header }} height={1} isBusy={loading} testID="item-detail">
        <Fields details={details ?? {}} record={record} />
      </Sheet>
      {onCommentSubmit && <AddCommentModal {...inputSheet('comment')} onSubmit={onCommentSubmit} />}
      {onLabelsSubmit && (
        <AddLabelModal {...inputSheet('label')} selectedLabels={details?.labels} onSubmit={onLabelsSubmit} />
      )}
      {onPhotoSubmit && <AddPhotoModal {...inputSheet('photo')} onSubmit={onPhotoSubmit} />}
    </>
  )
}

/**
 * Draws nothing while the settings are undefined. Fields keep the order of the settings, and a
 * photo field gets a picture card in place of a text box.
 */
function Fields({ details, record }: { details: ItemDetails; record: InventoryDetails }) {
  const fields = useAppSelector((state) => state.application.settings)
  const alerts = useAppSelector((state) => state.application.data?.warningAlertConfig)
  // Drawn anew at each opening, so that the picture is loaded afresh and not from a cache.
  const [openedAt] = useState(Date.now)
  // The first id that isn't empty counts: the listed item's, the order line's, then the record's
  // own.
  const inventoryId = details.item?.inventoryId || details.inventoryId || record._id
  // With the id "a1" and an opening time of 1700000000000 the path ends in /a1?1700000000000.
  // React calls the initialiser once per mount, so the path stays the same through later renders.
  // The picture card gets it just when the record has a value in the photo field.
  const photoPath = inventoryId && `${urlPath`/inventory/photo/${inventoryId}`}?${openedAt}`
  return (
    <View style={styles.fields}>
      {fields
        ?.filter((field) => field.showInApp)
        .map((field) => (
          <LabelledField key={field._id} label={field.label}>
            {field.type === 'photo' ? (
              <PictureCard path={record[field.name] ? photoPath : undefined} />
            ) : (
              <ValueBox {...describeField(field, record, details.variant, alerts)} isTall={field.name === 'name'} />
            )}
          </LabelledField>
        ))}
    </View>
  )
}

const styles = StyleSheet.create({
  header: { marginHorizontal: -SPACING[4] },
  fields: { padding: SPACING[4], gap: SPACING[4] },
})
