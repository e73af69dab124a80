import type { Ref } from 'react'
import { ActivityIndicator, Image, Pressable, StyleSheet, type TextInput, type TextInputProps } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { InputParts } from '@/Components/InputParts/InputParts'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, scale } from '@/theme'

interface EnterButtonProps {
  onEnter: () => void
  /** a spinner stands for the picture */
  isBusy?: boolean
  /** what it enters, on a screen with several; a screen reader says it after "enter" */
  subject?: string
}

/** The blue square with the Enter picture. */
export function EnterButton({ onEnter, isBusy, subject }: EnterButtonProps) {
  const enter = useActionName()('enter')
  return (
    <Pressable
      role="button"
      accessibilityLabel={subject ? `${enter}, ${subject}` : enter}
      onPress={onEnter}
      style={styles.enter}
    >
      {isBusy ? (
        <ActivityIndicator color={NamedColors.white} />
      ) : (
        <Image source={Images.Enter} tintColor={NamedColors.white} resizeMode="contain" style={styles.picture} />
      )}
    </Pressable>
  )
}

type EnterFieldProps = EnterButtonProps & Omit<TextInputProps, 'style'> & { ref?: Ref<TextInput> }

/** A one-line field of the named-palette screens, with an Enter button at its right end. */
export const EnterField = ({ onEnter, isBusy, subject, ...input }: EnterFieldProps) => (
  <InputParts.InputWrapper style={styles.row}>
    <InputParts.Input
      accessibilityLabel={subject}
      placeholderTextColor={NamedColors.Grey_3}
      {...input}
      style={styles.input}
    />
    <EnterButton onEnter={onEnter} isBusy={isBusy} subject={subject} />
  </InputParts.InputWrapper>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  input: { flex: 1, minWidth: 0, paddingHorizontal: scale(12), fontSize: scale(20) },
  enter: {
    width: scale(49),
    minHeight: scale(49),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: NamedColors.Blue_1,
  },
  picture: { width: scale(21), height: scale(21) },
})
