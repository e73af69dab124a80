/*
 * Edits a label's text and colour in local state and writes both to the store in one go on saving.
 * The label is looked up in the store by the route's `_id`; its values only seed the state, so a
 * later change in the store doesn't overwrite what the user has entered. A successful save closes
 * the screen, a failed one shows a toast and keeps the entries.
 */
import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { Image, Pressable, ScrollView, StyleSheet, type TextInput, View } from 'react-native'
import { EnterField } from '@/Components/EnterField/EnterField'
import { Images } from '@/Components/Images/Images'
import { RegularText } from '@/Components/RegularText/RegularText'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { toastFailure } from '@/Components/toastFailure'
import { useActionName } from '@/Components/useActionName'
import type { ScreenProps } from '@/navigation/routes'
import { getStepTitle } from '@/scanning/stepTitle'
import { useAppDispatch, useAppSelector } from '@/store'
import { addLabel } from '@/store/application'
import { NamedColors, scale } from '@/theme'
import { useBusy } from '@/utils/useBusy'
import { OptionList } from '../OptionList/OptionList'
import { messages } from './messages'

/**
 * Pairs of the value that is saved and the name that is shown. The first pair is preselected for a
 * new label, so the order matters; the values also serve as React keys and must stay unique.
 */
const COLORS = [
  ['#23BA17', messages.colorGreen],
  ['#F8DC3E', messages.colorYellow],
  ['#FF8720', messages.colorOrange],
  ['#DE1818', messages.colorRed],
  ['#C173FA', messages.colorPurple],
  ['#2F6EF7', messages.colorBlue],
] as const
const FOCUS_DELAY_MS = 400

/** Makes a label, or changes the one whose `_id` is given. */
export function EditLabel({ navigation, route }: ScreenProps<{ title: string; _id: string }>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const dispatch = useAppDispatch()
  const { title = '', _id } = route.params ?? {}
  // Undefined for a new label, and also when the store holds none with this id; the form then
  // starts out empty.
  const label = useAppSelector((state) => state.application.labels?.find((other) => other._id === _id))
  // A saved colour that isn't in `COLORS` leaves all the options unchecked, but is kept on saving
  // unless the user picks another.
  const [color, setColor] = useState<string>(label?.color ?? COLORS[0][0])
  const [text, setText] = useState(label?.text ?? '')
  const [isSaving, whileBusy] = useBusy()

  const input = useRef<TextInput>(null)
  // The cleanup cancels the timer if the screen is closed within the 400 ms, and the optional call
  // covers a field that isn't mounted.
  useEffect(() => {
    const timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS)
    return () => clearTimeout(timer)
  }, [])

  const save = () =>
    whileBusy(async () => {
      // Takes the id from the label that was found, not from the route: an `_id` unknown to the
      // store is sent as undefined, as for a new label.
      await dispatch(addLabel({ _id: label?._id, color, text }))
      // The user may have closed the screen while the request ran; going back without this check
      // would then close the one beneath.
      if (navigation.isFocused()) navigation.goBack()
    }).catch(toastFailure)

  return (
    <OptionList.Container>
      <View style={styles.band}>
        <OptionList.Title style={styles.fill}>{formatMessage(messages.title)}</OptionList.Title>
        <Pressable
          role="button"
          accessibilityLabel={nameAction('close')}
          onPress={navigation.goBack}
          style={styles.close}
        >
          <Image source={Images.Cancel} style={styles.picture} />
        </Pressable>
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <EnterField
          ref={input}
          accessibilityLabel={formatMessage(messages.placeholder)}
          placeholder={formatMessage(messages.placeholder)}
          value={text}
          onChangeText={setText}
          onEnter={save}
          isBusy={isSaving}
        />
        <View role="radiogroup">
          {COLORS.map(([value, name]) => (
            <OptionList.OptionButton
              key={value}
              role="radio"
              aria-checked={value === color}
              onPress={() => setColor(value)}
            >
              <OptionList.OptionBody color={value} width={70} isSelected={value === color} />
              <RegularText style={styles.colorName}>{formatMessage(name)}</RegularText>
            </OptionList.OptionButton>
          ))}
        </View>
      </ScrollView>
      <ScreenTitle>{getStepTitle(title, undefined, 3)}</ScreenTitle>
    </OptionList.Container>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  band: { flexDirection: 'row', backgroundColor: NamedColors.LightBlue },
  close: { width: scale(56), alignItems: 'center', justifyContent: 'center' },
  picture: { width: scale(21), height: scale(21) },
  content: { padding: scale(20), gap: scale(16) },
  colorName: { fontSize: scale(14), color: NamedColors.Grey_4 },
})
