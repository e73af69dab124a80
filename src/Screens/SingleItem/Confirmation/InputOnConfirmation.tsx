/*
 * Offers up to three rows beneath the booked item, for labels, a comment and photos. The process
 * is looked up in the store by the props, and its flags decide which rows appear. Labels change
 * through useItemLabels, a comment is written on another screen and comes back by a callback, and
 * the photos are left to HistoryPhotos. The rows share nothing but the item's id, so each works
 * without the others.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { AddItemButton } from '@/Components/AddItemButton/AddItemButton'
import { HistoryPhotos } from '@/Components/HistoryPhotos/HistoryPhotos'
import { Images } from '@/Components/Images/Images'
import { useActionName } from '@/Components/useActionName'
import { useItemLabels } from '@/Components/useItemLabels'
import type { Label } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { findProcess } from '@/scanning/findProcess'
import { useAppSelector } from '@/store'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

interface InputOnConfirmationProps {
  title: string
  /** the item's id */
  _id: string
  /** those that the item carried when it was looked up */
  labels?: Label[]
  /**
   * These two go to findProcess with the other props; if no process is found, no row is shown.
   */
  name?: string
  processId?: string
}

/** Labels, a comment and pictures for the item just booked, as far as its process wants them. Each is sent at once. */
export function InputOnConfirmation(props: InputOnConfirmationProps) {
  // Until the processes are in the store this yields no process and the section stays empty. The
  // selector runs again when the store changes, so the rows appear without further help.
  const process = useAppSelector((state) => findProcess(state.application.data?.processes, props))
  return (
    <View style={styles.section}>
      {process?.enableLabels && <LabelsRow {...props} />}
      {process?.enableComment && <CommentRow _id={props._id} />}
      {process?.enablePicture && (
        <View style={styles.row}>
          <HistoryPhotos itemId={props._id} />
        </View>
      )}
    </View>
  )
}

function LabelsRow({ title, _id, labels }: InputOnConfirmationProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const tenantLabels = useAppSelector((state) => state.application.labels)
  // Both ways of changing labels use this one pair of functions: a press on a chip calls
  // removeLabel, and LabelSettings gets the pair as params, along with the ids as they are at the
  // moment of the press.
  const { selectedLabels, addLabel, removeLabel } = useItemLabels(_id, labels)
  // selectedLabels holds ids only, so text and colour come from the tenant's list, and the chips
  // keep its order. Tenant labels A, B, C with the selection C, A give the chips A, C. An id that
  // the list lacks gets no chip, and without a list there are none.
  const chips = (tenantLabels ?? []).filter((label) => selectedLabels.includes(label._id))
  // Three chips with their gaps take 3 × 70 + 2 × 6 = 222 scaled units; the row scrolls from the
  // fourth on. A chip is 33 high, and the hitSlop adds 8 above and below, which makes 49 to touch
  // at a scale of 1.
  return (
    <View style={styles.row}>
      <AddItemButton
        largeImageSource={Images.Label}
        smallImageSource={Images.Add}
        accessibilityLabel={formatMessage(messages.addLabels)}
        onPressAdd={() => navigateTo('LabelSettings', { title, selectedLabels, addLabel, removeLabel })}
      />
      <ScrollView
        horizontal
        scrollEnabled={chips.length > 3}
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.chips}
      >
        {chips.map(({ _id: labelId, text, color }) => (
          <Pressable
            key={labelId}
            role="button"
            accessibilityLabel={nameAction('remove', text)}
            hitSlop={{ top: 8, bottom: 8 }}
            onPress={() => removeLabel(labelId)}
            style={[styles.chip, { backgroundColor: color }]}
          >
            <Text numberOfLines={1} style={styles.chipText}>
              {text}
            </Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  )
}

/**
 * ConfirmHistory gets the state setter as commentAdded and hands the text back through it; this
 * row only displays it. The text starts empty with each mount, so a comment made earlier is not
 * shown here.
 */
function CommentRow({ _id }: { _id: string }) {
  const { formatMessage } = useIntl()
  const [comment, setComment] = useState('')
  return (
    <View style={styles.row}>
      <AddItemButton
        largeImageSource={Images.Comment}
        smallImageSource={Images.Add}
        accessibilityLabel={formatMessage(messages.addComment)}
        onPressAdd={() => navigateTo('ConfirmHistory', { _id, commentAdded: setComment })}
      />
      <Text numberOfLines={3} style={styles.comment} testID="confirmation-comment">
        {comment}
      </Text>
    </View>
  )
}

/**
 * The rows have a fixed height, which is why the comment is cut after three lines instead of
 * pushing the row open.
 */
const styles = StyleSheet.create({
  section: { backgroundColor: NamedColors.white },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: scale(81),
    paddingLeft: scale(32),
    paddingRight: scale(8),
    borderTopWidth: 1,
    borderTopColor: NamedColors.LightGray,
  },
  chips: { alignItems: 'center', gap: scale(6) },
  chip: {
    width: scale(70),
    height: scale(33),
    justifyContent: 'center',
    paddingHorizontal: scale(4),
    borderRadius: scale(6),
  },
  chipText: { fontFamily: NamedFonts.bold, fontSize: scale(12), textAlign: 'center', color: NamedColors.white },
  comment: { flex: 1, fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Gray },
})
