/*
 * Shows a list of options of which one can be chosen, with arrows to go back or on. A press on a
 * row stores its name; the next arrow hands that name to onNext, or opens a reminder if nothing
 * was chosen. The day and sitting screens supply the texts, the options and the next destination,
 * while the choice itself is kept here.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { Images } from '@/Components/Images/Images'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { messages } from '@/Screens/Catering/messages'
import type { CateringOption } from '@/Screens/Catering/sittings'
import { CateringIconResultItem } from './CateringIconResultItem'

interface ChoiceStepProps {
  /** the reminder is for a user who wants to go on without a choice */
  texts: Record<'heading' | 'reminderTitle' | 'reminder', MessageDescriptor>
  /**
   * The name identifies the chosen row and _id is the React key, so both must be unique within the
   * list.
   */
  options: (CateringOption & { count?: number })[]
  /** back on the screen no row is checked, though the choice still holds */
  unchecksOnLeaving?: boolean
  /**
   * Gets the name of the chosen option and is not called while there is none.
   */
  onNext: (name: string) => void
}

/** The screen on which one of a few days or sittings is chosen. */
export function ChoiceStep({ texts, options, unchecksOnLeaving = false, onNext }: ChoiceStepProps) {
  const { formatMessage } = useIntl()
  const navigation = useNavigation()
  // Decides whether the next arrow may go on, while checked below only decides which row is
  // marked. A press sets both, but leaving the screen can clear only the mark. A user who chose
  // Friday and comes back sees no marked row, yet the next arrow still goes on with Friday.
  const [chosen, setChosen] = useState<string>()
  const [checked, setChecked] = useState<string>()
  const [isReminding, setIsReminding] = useState(false)
  // The returned function runs when the screen loses focus. useCallback is needed: with a new
  // callback at each render the effect would be cleaned up and run again, and the mark would
  // vanish right after the press that set it.
  useFocusEffect(useCallback(() => (unchecksOnLeaving ? () => setChecked(undefined) : undefined), [unchecksOnLeaving]))
  function choose(name: string) {
    setChosen(name)
    setChecked(name)
  }
  const heading = formatMessage(texts.heading)
  return (
    <ScanStepParts.Container>
      <IllustratedHeader title={heading} picture={Images.Event} />
      <ScanStepParts.ScrollBody role="radiogroup" aria-label={heading} style={styles.options}>
        {options.map(({ _id, name, count }, index) => (
          <CateringIconResultItem
            key={_id}
            primaryText={name}
            secondaryText={_id}
            checked={name === checked}
            count={count}
            isEven={index % 2 === 1}
            onPress={() => choose(name)}
          />
        ))}
      </ScanStepParts.ScrollBody>
      <ScreenTitle
        isCatering
        buttons={[
          { previousArrow: true, color: 'lightBlue', onPress: () => navigation.goBack() },
          { nextArrow: true, color: 'blue', onPress: () => (chosen ? onNext(chosen) : setIsReminding(true)) },
        ]}
      >
        {formatMessage(messages.title)}
      </ScreenTitle>
      <AlertPopup
        show={isReminding}
        title={formatMessage(texts.reminderTitle)}
        message={formatMessage(texts.reminder)}
        buttonText={formatMessage(messages.tapToChoose)}
        closesOnTouchOutside
        onHide={() => setIsReminding(false)}
      />
    </ScanStepParts.Container>
  )
}

const styles = StyleSheet.create({ options: { flex: 1 } })
