/*
 * Lets the user choose labels by tapping colored pills. The pills come from the store, while the
 * choice is a draft of ids that starts from the item's own labels. Taps change only this draft;
 * the caller gets it on submit.
 */
import { Pressable, StyleSheet, Text, useColorScheme } from 'react-native'
import { toggleChoice } from '@/Components/filterSelection'
import { useDraft } from '@/Components/Sheet/useDraft'
import { useAppSelector } from '@/store'
import { NamedColors, NamedFonts } from '@/theme'
import { AddSheet } from '../InputSheet/AddSheet'
import { messages } from './messages'

interface AddLabelModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /** gets the whole new selection, not the changes */
  onSubmit: (labelIds: string[]) => void
  /** those on the item already */
  selectedLabels?: { _id: string }[]
}

export function AddLabelModal({ isVisible, onRequestClose, onSubmit, selectedLabels }: AddLabelModalProps) {
  // May be undefined, in which case the sheet has no pills.
  const labels = useAppSelector((state) => state.application.labels)
  const chosenBorder = useColorScheme() === 'dark' ? NamedColors.white : NamedColors.Nav
  // An id without a label in the store cannot be tapped, so it stays in the draft and goes back to
  // the caller with the rest.
  const [selection, setSelection] = useDraft(isVisible, selectedLabels?.map((label) => label._id) ?? [])
  return (
    <AddSheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      texts={messages}
      onSubmit={() => onSubmit(selection)}
    >
      {labels?.map(({ _id, text, color }) => {
        // Shown by the border's color alone: an unselected pill has a border in its own fill
        // color, so its size stays the same when it is tapped.
        const isSelected = selection.includes(_id)
        return (
          <Pressable
            key={_id}
            role="checkbox"
            aria-checked={isSelected}
            onPress={() => setSelection((ids) => toggleChoice(ids, _id))}
            style={[styles.pill, { backgroundColor: color, borderColor: isSelected ? chosenBorder : color }]}
          >
            <Text style={styles.text}>{text}</Text>
          </Pressable>
        )
      })}
    </AddSheet>
  )
}

const styles = StyleSheet.create({
  pill: { justifyContent: 'center', minHeight: 48, paddingHorizontal: 16, borderWidth: 4, borderRadius: 24 },
  text: { fontFamily: NamedFonts.bold, fontSize: 16, color: NamedColors.white, textAlign: 'center' },
})
