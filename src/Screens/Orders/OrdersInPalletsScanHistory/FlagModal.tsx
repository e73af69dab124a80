/*
 * Shows the labels from the store as a radio list in a sheet and gives the chosen one to onSave. A
 * tap on a row changes only the draft held by useDraft, so nothing reaches the caller before the
 * footer button is pressed. The sheet does not close itself: the caller owns isVisible and has to
 * change it on a save as well as on a close request.
 */
import { useIntl } from 'react-intl'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { RadioActive, RadioContainer } from '@/Components/RadioContainer/RadioContainer'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SheetButton } from '@/Components/Sheet/SheetButton'
import { useDraft } from '@/Components/Sheet/useDraft'
import { FlagIcon } from '@/Components/VectorIcons/VectorIcons'
import type { Label } from '@/constants'
import { useAppSelector } from '@/store'
import { NamedColors, NamedFonts } from '@/theme'
import { messages } from './messages'

interface FlagModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /**
   * Gets the whole label rather than its id, because the flag is sent with the label's colour and
   * text too.
   */
  onSave: (label: Label) => void
  /**
   * The label that the scan carries now; absent when it has no flag.
   */
  selectedFlagId?: string
}

/** Chooses one of the tenant's labels as a scan's exception flag. */
export function FlagModal({ isVisible, onRequestClose, onSave, selectedFlagId }: FlagModalProps) {
  const title = useIntl().formatMessage(messages.selectFlag)
  const labels = useAppSelector((state) => state.application.labels)
  const [chosenId, choose] = useDraft(isVisible, selectedFlagId)
  // Stays undefined while the labels are absent, nothing is chosen, or the scan's present flag is
  // not among the labels. The footer button is disabled then, so onSave only ever gets a label
  // from the current list.
  const chosen = labels?.find(({ _id }) => _id === chosenId)
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      look="palette"
      isScrollable={false}
      title={title}
      header={
        <Text role="heading" style={styles.header}>
          {title}
        </Text>
      }
      footer={
        <View style={styles.footer}>
          <SheetButton label={title} disabled={!chosen} onPress={() => chosen && onSave(chosen)} />
        </View>
      }
      testID="flag-sheet"
    >
      <ScrollView style={styles.list}>
        {labels?.map((label) => (
          <LabelItem key={label._id} item={label} isActive={label === chosen} onPress={() => choose(label._id)} />
        ))}
      </ScrollView>
    </Sheet>
  )
}

/**
 * The whole row is the radio button for a screen reader, with its state in aria-checked; the
 * circle merely draws the same state.
 */
const LabelItem = ({ item, isActive, onPress }: { item: Label; isActive: boolean; onPress: () => void }) => (
  <Pressable role="radio" aria-checked={isActive} onPress={onPress} style={styles.row}>
    <RadioContainer isActive={isActive}>{isActive && <RadioActive />}</RadioContainer>
    <FlagIcon color={item.color} />
    <Text style={styles.text}>{item.text}</Text>
  </Pressable>
)

/**
 * The list has a fixed height and scrolls by itself, since the sheet is told not to scroll. Header
 * and footer therefore stay in view however many labels there are.
 */
const styles = StyleSheet.create({
  header: {
    padding: 14,
    fontFamily: NamedFonts.regular,
    fontSize: 16,
    color: NamedColors.white,
    textAlign: 'center',
    backgroundColor: NamedColors.Blue_3,
  },
  list: { height: 380 },
  footer: { paddingTop: 8, paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, paddingHorizontal: 16, gap: 14 },
  text: { flex: 1, fontFamily: NamedFonts.regular, fontSize: 16, color: NamedColors.black },
})
