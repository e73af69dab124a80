/*
 * Lists the labels from the store as checkboxes and sends each tap at once through the callbacks
 * in the route's params. What is shown as marked is worked out on each render from the labels the
 * item had on opening plus the changes tapped since. A tap shows before its answer is in and is
 * undone if the answer is not true. Without the right to write inventory, the buttons are all
 * disabled.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { ScrollView, StyleSheet } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { useActionName } from '@/Components/useActionName'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { getStepTitle } from '@/scanning/stepTitle'
import { useAppSelector } from '@/store'
import { scale } from '@/theme'
import { OptionList } from '../OptionList/OptionList'
import { selectCanWriteInventory } from '../selectCanWriteInventory'
import { messages } from './messages'

/** Answers whether the service took the change. */
type ChangeLabel = (labelId: string) => Promise<boolean>

/**
 * Read once per render with defaults, so the screen also opens without params: it then has no
 * title and no marks of its own.
 */
interface LabelSettingsParams {
  title: string
  /** ids of the labels on the item when the screen opens */
  selectedLabels: string[]
  /**
   * A failure has to come back as false, since a change is struck out only after the promise
   * resolves.
   */
  addLabel: ChangeLabel
  removeLabel: ChangeLabel
}

/** Puts the tenant's labels on an item and takes them off. The requests are the opener's: see `useItemLabels`. */
export function LabelSettings({ navigation, route }: ScreenProps<LabelSettingsParams>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const { title = '', selectedLabels = [], addLabel, removeLabel } = route.params ?? {}
  const labels = useAppSelector((state) => state.application.labels)
  const isLocked = !useAppSelector(selectCanWriteInventory)
  // In the order of the taps. A failed change is struck out, which leaves the later ones standing.
  const [changes, setChanges] = useState<{ id: string; isOn: boolean }[]>([])
  // A later entry for the same id overwrites an earlier one, so the last tap still standing
  // decides.
  const marks = new Map(changes.map(({ id, isOn }) => [id, isOn]))
  // `??` and not `||`: a label taken off is false in the map, and that must win over its place in
  // `selectedLabels`.
  const isMarked = (id: string) => marks.get(id) ?? selectedLabels.includes(id)

  async function toggle(id: string) {
    // This very object is what a failure removes below, so another tap on the same label with the
    // same `isOn` stays untouched.
    const change = { id, isOn: !isMarked(id) }
    setChanges((before) => [...before, change])
    // A missing callback gives undefined, which counts as a failure. Example: a label is tapped
    // on, then off; if only the first request fails, the 'off' remains and the label stays
    // unmarked.
    const isDone = await (change.isOn ? addLabel : removeLabel)?.(id)
    if (!isDone) setChanges((before) => before.filter((other) => other !== change))
  }

  return (
    <OptionList.Container>
      <OptionList.Title>{title}</OptionList.Title>
      <ScrollView contentContainerStyle={styles.options}>
        {labels?.map(({ _id, text, color }) => (
          <OptionList.OptionRow key={_id}>
            <OptionList.OptionButton
              role="checkbox"
              accessibilityLabel={text || color}
              aria-checked={isMarked(_id)}
              disabled={isLocked}
              onPress={() => toggle(_id)}
            >
              <OptionList.OptionBody color={color} width={253} isSelected={isMarked(_id)}>
                <OptionList.OptionText>{text}</OptionList.OptionText>
                {isMarked(_id) && <OptionList.CheckImage source={Images.CheckWhite} />}
              </OptionList.OptionBody>
            </OptionList.OptionButton>
            <OptionList.EditButton
              role="button"
              accessibilityLabel={nameAction('edit', text || color)}
              disabled={isLocked}
              onPress={() => navigateTo('EditLabel', { title, _id })}
            >
              <OptionList.EditImage source={Images.Edit} />
            </OptionList.EditButton>
          </OptionList.OptionRow>
        ))}
      </ScrollView>
      <ScreenTitle
        buttons={[
          {
            label: formatMessage(messages.new),
            color: 'blue',
            disable: isLocked,
            // Opens without an `_id`, unlike the edit button of a row, because the label does not
            // exist yet.
            onPress: () => navigateTo('EditLabel', { title }),
          },
          { label: formatMessage(messages.done), color: 'green', disable: isLocked, onPress: navigation.goBack },
        ]}
      >
        {getStepTitle(title, undefined, 3)}
      </ScreenTitle>
    </OptionList.Container>
  )
}

const styles = StyleSheet.create({ options: { padding: scale(20) } })
