/*
 * Sets `HistoryPhotos` for the item `_id` in a scrolling panel, followed by the screen's title; it
 * holds no state and passes `disabled` on, which the item screen sets for users who can't write.
 */
import { useIntl } from 'react-intl'
import { ScrollView } from 'react-native'
import { HistoryPhotos } from '@/Components/HistoryPhotos/HistoryPhotos'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { InventoryItemMessages as messages } from './messages'
import { styles } from './styles'

/** Adds photos to an item's history, and shows those of this visit. */
export function Photo({ _id, disabled }: { _id: string; disabled: boolean }) {
  const { formatMessage } = useIntl()
  return (
    <>
      <ScrollView style={styles.panel} contentContainerStyle={[styles.form, styles.row]}>
        <HistoryPhotos itemId={_id} disabled={disabled} />
      </ScrollView>
      <ScreenTitle>{formatMessage(messages.photo)}</ScreenTitle>
    </>
  )
}
