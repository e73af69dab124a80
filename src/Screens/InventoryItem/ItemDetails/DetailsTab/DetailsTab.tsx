/*
 * Lays out an item's details as a scrolling form with delete and save buttons below it. The field
 * definitions and the right to write come from the store, the item from the parent component. A
 * single editor, made here from the item, is shared by the fields, the child links, the pull to
 * refresh and both buttons, so they all see the same form and the same busy state.
 */
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { LabelledField } from '@/Components/LabelledField/LabelledField'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { useStyles } from '@/Components/useColors'
import type { InventoryRecord } from '@/constants'
import { useAppSelector } from '@/store'
import { selectCanWriteInventory } from '../../selectCanWriteInventory'
import { selectItemFields } from '../../selectItemFields'
import { DetailsField } from './DetailsField'
import { ItemLink } from './ItemLink'
import { messages } from './messages'
import { createStyles } from './styles'
import { useItemEditor } from './useItemEditor'

interface DetailsTabProps {
  /**
   * May be undefined: the fields are drawn all the same, but delete and save stay locked.
   */
  item?: InventoryRecord
  onItemUpdated: (item: InventoryRecord) => void
}

/** An item's fields as the tenant defines them, to read and to change, and its children. */
export function DetailsTab({ item, onItemUpdated }: DetailsTabProps) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  const fields = useAppSelector(selectItemFields)
  const canWrite = useAppSelector(selectCanWriteInventory)
  // One editor per tab: a second call would not share this one's form, and save would miss what
  // the fields have changed.
  const editor = useItemEditor(item, onItemUpdated)
  // Locks both footer buttons. Without an _id there is no stored item to save or delete. Save also
  // waits for a change, while delete does not.
  const isLocked = editor.isBusy || !canWrite || !item?._id

  // The buttons and the busy overlay stand outside the scroll view, so they stay in place while
  // the form scrolls. Child links are disabled while one is being opened, which keeps a second
  // press from starting another.
  return (
    <View style={styles.fill}>
      <KeyboardScrollView
        bottomOffset={80}
        keyboardShouldPersistTaps="handled"
        style={styles.fill}
        contentContainerStyle={styles.content}
        refreshControl={<RefreshControl refreshing={editor.isRefreshing} onRefresh={editor.refresh} />}
        testID="details-form"
      >
        {fields.map((field) => (
          <DetailsField key={field._id ?? field.name} {...{ field, item, editor, canWrite }} />
        ))}
        {!!item?.children?.length && (
          <LabelledField label={formatMessage(messages.children)}>
            {item.children.map(({ tag, name, status }) => (
              <ItemLink
                key={tag}
                {...{ tag, name }}
                isArchived={status === 'ARCHIVED'}
                disabled={editor.isOpening}
                onPress={editor.openLinked}
                testID={`details-child-${tag}`}
              />
            ))}
          </LabelledField>
        )}
      </KeyboardScrollView>
      <ScanFooterButtons
        style={styles.bar}
        outlineButton={{
          icon: 'trash-2',
          label: formatMessage(messages.delete),
          disabled: isLocked,
          onPress: editor.askToDelete,
        }}
        solidButton={{
          icon: 'save',
          label: formatMessage(messages.save),
          disabled: isLocked || !editor.isChanged,
          loading: editor.isBusy,
          onPress: editor.save,
        }}
      />
      {editor.isUploading && <BusyOverlay />}
    </View>
  )
}
