/*
 * Draws a bar with a title and command buttons beside it. Buttons go to the right of the title by
 * default, while the catering layout may move one to the left; leftButtons come before everything
 * else in both. Each entry becomes the same kind of button, either of fixed width or, without a
 * title, stretched to share the bar. At fixed width the type size is worked out from the label's
 * longest word.
 */
import type { ReactNode } from 'react'
import { ActivityIndicator, Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { TitleLine } from '@/Components/TitleLine/TitleLine'
import { useFooterRef } from '@/Components/ToastHost/footers'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, NamedFonts, scale } from '@/theme'

export interface TitleButton {
  label?: string
  onPress?: () => void
  color?: 'red' | 'green' | 'blue' | 'lightBlue' | 'gray'
  disable?: boolean
  /**
   * Any truthy value shows the arrow; the text of a string is neither drawn nor spoken.
   */
  previousArrow?: boolean | string
  nextArrow?: boolean | string
}

interface ScreenTitleProps {
  children?: ReactNode
  buttons?: TitleButton[]
  /**
   * Not counted when the catering layout checks for two buttons.
   */
  leftButtons?: TitleButton[]
  /** the buttons share the whole width */
  withoutTitle?: boolean
  /** two labelled buttons frame the title, arrows gather on its right */
  isCatering?: boolean
  /**
   * Adds a spinner beside the title. With withoutTitle the title's block is drawn for the spinner
   * alone and takes a share of the width.
   */
  loading?: boolean
}

/**
 * A button without a color has no background of its own until it is disabled, when grey replaces
 * any fill.
 */
const fills = {
  red: NamedColors.Red_1,
  green: NamedColors.Green_1,
  blue: NamedColors.Blue_1,
  lightBlue: '#447eff',
  gray: '#D3D3D3',
}

/**
 * These three are unscaled; scale is applied once, where they are used.
 */
const BUTTON_WIDTH = 90
const BUTTON_PADDING = 5
const LABEL_SIZE = 14
/** Of a capital in a word of wide ones, as a share of the font size. */
const LETTER_WIDTH = 0.76

/** Words wrap; the type gets smaller only where one of them is too long for a button of fixed width. */
function getLabelSize(label: string) {
  // Only the longest word counts, since labels break at spaces: "SAVE CHANGES" gives 7.
  const letters = Math.max(...label.split(' ').map((word) => word.length))
  // The width left for text is 90 - 2 * 5 = 80. Seven letters would allow 80 / (7 * 0.76), about
  // 15, so the size stays at 14; ten letters allow about 10.5, and the type shrinks to that.
  return scale(Math.min(LABEL_SIZE, (BUTTON_WIDTH - 2 * BUTTON_PADDING) / (letters * LETTER_WIDTH)))
}

/** What stands on either side of the title in the catering layout. */
function placeCateringButtons(buttons: TitleButton[]) {
  // Gives a list of one button or none, so the results can be spread. Only a pair of buttons can
  // frame the title, and only a member with a label and no arrow does.
  const framing = (index: number) =>
    buttons.length === 2 ? buttons.slice(index, index + 1).filter(isLabelledOnly) : []
  // Labels "Cancel" and "Save" end up left and right. With "Cancel" and a bare arrow, "Cancel"
  // goes left and the arrow right.
  return { left: framing(0), right: [...buttons.filter((button) => !button.label), ...framing(1)] }
}

const isLabelledOnly = ({ label, previousArrow, nextArrow }: TitleButton) => !!label && !previousArrow && !nextArrow

/** The title bar of the named-palette screens, with command buttons beside the title. */
export function ScreenTitle({
  children,
  buttons = [],
  leftButtons = [],
  withoutTitle = false,
  isCatering = false,
  loading = false,
}: ScreenTitleProps) {
  const { left, right } = isCatering ? placeCateringButtons(buttons) : { left: [], right: buttons }
  // Keys are positions, which do not clash because the left and right lists are separate arrays.
  const renderButton = (button: TitleButton, index: number) => (
    <CommandButton key={index} {...button} isStretched={withoutTitle} />
  )
  return (
    <View ref={useFooterRef()} style={styles.bar}>
      {[...leftButtons, ...left].map(renderButton)}
      {(!withoutTitle || loading) && (
        <View style={styles.titleBlock}>
          {!withoutTitle && (
            <TitleLine as={Text} role="heading" style={styles.title}>
              {children}
            </TitleLine>
          )}
          {loading && <ActivityIndicator color={NamedColors.Blue_1} />}
        </View>
      )}
      {right.map(renderButton)}
    </View>
  )
}

/**
 * The label is also the spoken name; a button with arrows only is called "previous" or "next", and
 * "previous" wins if both are set. Stretched buttons skip the computed type size, as their width
 * is not known here, and rely on adjustsFontSizeToFit.
 */
function CommandButton({
  label,
  onPress,
  color,
  disable = false,
  previousArrow,
  nextArrow,
  isStretched,
}: TitleButton & { isStretched: boolean }) {
  const nameAction = useActionName()
  return (
    <Pressable
      role="button"
      accessibilityLabel={label || nameAction(previousArrow ? 'previous' : 'next')}
      accessibilityState={{ disabled: disable }}
      hitSlop={{ top: 4, bottom: 4 }}
      disabled={disable}
      onPress={onPress}
      style={[
        styles.button,
        isStretched ? styles.stretched : styles.fixed,
        { backgroundColor: disable ? NamedColors.Gray : color && fills[color] },
      ]}
    >
      {!!label && (
        <Text
          numberOfLines={label.includes(' ') ? 2 : 1} // given a second line, Android splits a word before it shrinks it
          adjustsFontSizeToFit
          style={[styles.buttonText, !isStretched && { fontSize: getLabelSize(label) }]}
        >
          {label}
        </Text>
      )}
      {!!previousArrow && <Image source={Images.NavRight} style={[styles.arrow, styles.mirrored]} />}
      {!!nextArrow && <Image source={Images.NavRight} style={styles.arrow} />}
    </Pressable>
  )
}

/**
 * One picture serves both arrows: mirrored flips it for the previous one. The title's line height
 * equals the bar's minimum height, which centres a single line.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', minHeight: scale(40), backgroundColor: NamedColors.LightGray },
  titleBlock: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    paddingHorizontal: 8,
  },
  title: {
    flexShrink: 1,
    fontFamily: NamedFonts.bold,
    fontSize: scale(14),
    lineHeight: scale(40),
    textAlign: 'center',
    textTransform: 'uppercase',
    color: NamedColors.Gray,
  },
  button: {
    minHeight: scale(40),
    paddingHorizontal: scale(BUTTON_PADDING),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  fixed: { width: scale(BUTTON_WIDTH) },
  stretched: { flex: 1 },
  buttonText: {
    flexShrink: 1,
    fontFamily: NamedFonts.bold,
    fontSize: scale(LABEL_SIZE),
    textAlign: 'center',
    textTransform: 'uppercase',
    color: NamedColors.white,
  },
  arrow: { width: scale(40), height: scale(40) },
  mirrored: { transform: [{ scaleX: -1 }] },
})
