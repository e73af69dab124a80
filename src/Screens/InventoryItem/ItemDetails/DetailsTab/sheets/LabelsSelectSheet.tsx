/*
 * Lets the user tick labels in a sheet and hands over the whole new list of ids at once. Ticks
 * change only a pending copy; the caller hears of them when Apply is pressed, and closing the
 * sheet another way reports nothing.
 */
import { useIntl } from 'react-intl'
import { toggleChoice } from '@/Components/filterSelection'
import { useDraft } from '@/Components/Sheet/useDraft'
import type { Label } from '@/constants'
import { ListNotice } from '../../../ListParts/ListNotice'
import { isSameSet } from '../itemForm'
import { labelsMessages as messages } from './messages'
import { ChoiceRow, type ControlledSheet, DetailsSheet, Dot } from './SheetParts'

interface LabelsSelectSheetProps extends ControlledSheet {
  selectedIds: string[]
  availableLabels: Label[]
  onChange: (ids: string[]) => void
}

export function LabelsSelectSheet({ selectedIds, availableLabels, onChange, ...sheet }: LabelsSelectSheetProps) {
  const { formatMessage } = useIntl()
  const [pending, setPending] = useDraft(sheet.isVisible, selectedIds)
  // Empties the pending choice only; Apply must follow for it to count. The button is offered only
  // when something is ticked.
  const clear = { label: formatMessage(messages.clear), onPress: () => setPending([]) }
  const apply = {
    label: formatMessage(messages.apply),
    disabled: isSameSet(pending, selectedIds),
    // Passes on the full list, not the difference from the old one.
    onPress: () => {
      onChange(pending)
      sheet.onClose()
    },
  }
  // A label without an _id goes by its text, which then serves as row key and as the id handed
  // over.
  return (
    <DetailsSheet
      {...sheet}
      title={formatMessage(messages.title)}
      height={0.5}
      buttons={{ outlineButton: pending.length ? clear : undefined, solidButton: apply }}
    >
      {availableLabels.map(({ text, color, _id = text }) => (
        <ChoiceRow
          key={_id}
          role="checkbox"
          title={text}
          color={color}
          isMarked={pending.includes(_id)}
          onPress={() => setPending(toggleChoice(pending, _id))}
        >
          <Dot color={color} />
        </ChoiceRow>
      ))}
      {!availableLabels.length && <ListNotice text={formatMessage(messages.empty)} />}
    </DetailsSheet>
  )
}
