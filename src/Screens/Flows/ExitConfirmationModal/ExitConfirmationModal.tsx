/*
 * Shows a question with a button for each way out and reports the chosen one. The first press
 * locks all buttons and puts a spinner on the pressed one; then the caller is told to hide the
 * dialog, and after that which option was taken. The lock belongs to one showing of one options
 * object and is dropped when either ends, so the same mounted dialog can ask again.
 */
import { useState } from 'react'
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { useStyles } from '@/Components/useColors'
import { NamedFonts, type ThemeColors } from '@/theme'

/**
 * Callers may extend this with fields of their own: the pressed option comes back as the same
 * object, with its full type. The narrow Id lets them switch over the known ids.
 */
export interface ExitOption<Id extends string = string> {
  id: Id
  title: string
  desc?: string
  /** the button's fill */
  bg: string
  /** of its texts and its spinner */
  color: string
}

/**
 * Keep one object for as long as the question stands. The dialog compares it by identity, so an
 * equal copy made in a later render counts as a new question and unlocks the buttons.
 */
export interface ExitConfirmationOptions<Option extends ExitOption = ExitOption> {
  title?: string
  desc?: string
  desc2?: string
  /** how each button lays out its title and description */
  flexDirection: 'row' | 'column'
  /**
   * Shown from top to bottom in this order, which must not change while one is pressed, since the
   * spinner goes by index.
   */
  buttons: Option[]
}

interface ExitConfirmationModalProps<Option extends ExitOption> {
  isVisible?: boolean
  options: ExitConfirmationOptions<Option>
  /** called first on every press: the caller hides the dialog here */
  onRequestClose?: () => void
  /**
   * Not awaited: the dialog does not wait for what the option starts.
   */
  onOptionPress?: (option: Option) => void
}

/**
 * A choice that must be made: neither the back button nor a touch outside leaves it. A scan of the last moment still
 * counts, since the ways out wait for it.
 */
export function ExitConfirmationModal<Option extends ExitOption>({
  isVisible = false,
  options,
  onRequestClose,
  onOptionPress,
}: ExitConfirmationModalProps<Option>) {
  const styles = useStyles(createStyles)
  const { title, desc, desc2, flexDirection, buttons } = options
  // Remembers the options along with the index, so that a press on button 1 of one question cannot
  // put a spinner on button 1 of the next.
  const [pressed, setPressed] = useState<{ index: number; options: typeof options }>()
  // Resets during rendering, so React renders again with the fresh state before a locked button of
  // the old question can appear in the new one. The check for pressed ends this: after the reset
  // there is nothing left to clear.
  if (pressed && (!isVisible || pressed.options !== options)) setPressed(undefined)

  const press = (option: Option, index: number) => {
    // Locks before the caller's code runs. If the caller keeps the dialog open, the lock and the
    // spinner stay.
    setPressed({ index, options })
    // Must come before the option's handler: if that handler shows the next question through the
    // same state, a later close would hide it again.
    onRequestClose?.()
    onOptionPress?.(option)
  }

  return (
    <DialogLayer isVisible={isVisible} takesScans label={title}>
      <ScrollView style={styles.card} contentContainerStyle={styles.content}>
        {!!title && (
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
        )}
        {!!desc && <Text style={styles.desc}>{desc}</Text>}
        {!!desc2 && <Text style={styles.desc2}>{desc2}</Text>}
        {buttons.map((option, index) => (
          <Pressable
            key={index}
            role="button"
            disabled={!!pressed}
            onPress={() => press(option, index)}
            style={[styles.button, { backgroundColor: option.bg }]}
          >
            <View style={[styles.texts, { flexDirection }, flexDirection === 'row' && styles.wrapping]}>
              <Text style={[styles.buttonTitle, { color: option.color }]}>{option.title}</Text>
              {!!option.desc && <Text style={[styles.buttonDesc, { color: option.color }]}>{option.desc}</Text>}
            </View>
            {pressed?.index === index && <ActivityIndicator size="small" color={option.color} style={styles.spinner} />}
          </Pressable>
        ))}
      </ScrollView>
    </DialogLayer>
  )
}

/**
 * The spinner is placed absolutely, so the texts do not move when it appears.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      flexGrow: 0,
      width: '100%',
      minWidth: 280,
      maxWidth: 500,
      borderRadius: 12,
      // In the dark scheme the dimmed screen is as dark as the card.
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: colors.INPUT,
      backgroundColor: colors.BACKGROUND,
    },
    content: { padding: 20, gap: 12 },
    title: { fontFamily: NamedFonts.bold, fontSize: 20, color: colors.FOREGROUND, textAlign: 'center' },
    desc: { fontFamily: NamedFonts.regular, fontSize: 16, color: colors.FOREGROUND, textAlign: 'center' },
    desc2: { fontFamily: NamedFonts.bold, fontSize: 14, color: colors.FOREGROUND, textAlign: 'center' },
    button: { justifyContent: 'center', minHeight: 52, paddingVertical: 10, paddingHorizontal: 32, borderRadius: 8 },
    texts: { alignItems: 'center', justifyContent: 'center', columnGap: 14, rowGap: 2 },
    wrapping: { flexWrap: 'wrap' },
    buttonTitle: { fontFamily: NamedFonts.bold, fontSize: 18, textAlign: 'center' },
    buttonDesc: { fontFamily: NamedFonts.regular, fontSize: 13, textAlign: 'center' },
    spinner: { position: 'absolute', right: 8 },
  })
