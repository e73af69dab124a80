/*
 * Shows a dialog with a scrolling list of entries and a cancel row beneath it. Pressing an entry
 * hands it to the caller and then closes the list, while cancelling just closes it. The component
 * holds no state of its own: the caller controls visibility through visible and has to react to
 * onClose.
 */
import { useIntl } from 'react-intl'
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { MaterialIcon } from '@/Components/Icon/Icon'
import { RegularText } from '@/Components/RegularText/RegularText'
import { NamedColors, scale } from '@/theme'
import { messages } from './messages'

/** The icon for each way in which a printer is connected. */
export const IconName = { bluetooth: 'bluetooth', usb: 'usb-port', network: 'wifi' } as const

/**
 * value is used as the React key, so it must be unique within a list. An entry without a type gets
 * no icon badge.
 */
export interface ListEntry {
  label: string
  value: string
  type?: keyof typeof IconName
}

/**
 * Generic so that setValue receives the caller's own entry type, with whatever fields it has
 * beyond ListEntry, and no cast is needed.
 */
interface ListModalProps<Entry> {
  visible: boolean
  items?: Entry[]
  onClose: () => void
  setValue: (entry: Entry) => void
}

/** A short list in the middle of the screen, to choose one entry from. */
export function ListModal<Entry extends ListEntry>({ visible, items, onClose, setValue }: ListModalProps<Entry>) {
  const { formatMessage } = useIntl()
  const { width, height } = useWindowDimensions()
  // The choice is reported before the closing, so a caller that clears its state in onClose has
  // already received the entry.
  const choose = (entry: Entry) => {
    setValue(entry)
    onClose()
  }
  // The width is 85% of the window, capped by maxWidth: a window 400 wide gives 340, one 800 wide
  // gives 500 instead of 680. The height limit applies to the list alone, and the cancel row
  // stands outside the ScrollView, so it stays in view however long the list is. Missing and empty
  // items both show the text for an empty list.
  return (
    <DialogLayer isVisible={visible} onRequestClose={onClose} backdropColor="rgba(0, 0, 0, 0.3)" animationType="fade">
      <View style={[styles.panel, { width: width * 0.85 }]}>
        <ScrollView style={{ maxHeight: height * 0.7 }}>
          {items?.map((entry) => (
            <Pressable key={entry.value} role="button" onPress={() => choose(entry)} style={styles.row}>
              <RegularText style={styles.label}>{entry.label}</RegularText>
              {entry.type && (
                <View style={styles.badge}>
                  <MaterialIcon name={IconName[entry.type]} size={scale(16)} color={NamedColors.white} />
                </View>
              )}
            </Pressable>
          ))}
          {!items?.length && (
            <View style={styles.row}>
              <RegularText style={styles.label}>{formatMessage(messages.noItemsToShow)}</RegularText>
            </View>
          )}
        </ScrollView>
        <Pressable role="button" onPress={onClose} style={styles.row}>
          <RegularText style={[styles.label, styles.cancel]}>{formatMessage(messages.cancel)}</RegularText>
        </Pressable>
      </View>
    </DialogLayer>
  )
}

/**
 * overflow hidden cuts the rows off at the rounded corners of the panel. The entries, the empty
 * text and the cancel row share the row style.
 */
const styles = StyleSheet.create({
  panel: {
    maxWidth: 500,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: scale(10),
    borderColor: NamedColors.Blue_1,
    backgroundColor: NamedColors.white,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.25)',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(48),
    padding: scale(12),
    borderBottomWidth: 1,
    borderColor: NamedColors.LightGray,
  },
  label: { flex: 1, fontSize: scale(16), textAlign: 'center', color: NamedColors.black },
  badge: { padding: scale(4), borderRadius: scale(12), backgroundColor: NamedColors.Blue_1 },
  cancel: { color: NamedColors.Red_1 },
})
