/*
 * Shows a sheet in which an item is counted in packs: the user picks a pack, sets how many, and
 * sees the total in units. The options come from the item and the labels in the settings; the
 * chosen index and the typed count are the state, and pack size, limit and total are derived from
 * them on each render. Whenever the sheet opens or its barcode changes, the first usable option is
 * chosen and the count returns to 1. `onSubmit` then gets the option with its pack size as
 * `value`, and the count.
 */
import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, TextInput, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { RadioMark } from '@/Components/RadioMark/RadioMark'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { useAppSelector } from '@/store'
import { FONTS, RADIUS, SPACING, type ThemeColors } from '@/theme'
import {
  type BoxModeInfo,
  type BoxModeOption,
  getBoxModeOptions,
  getPackLimit,
  getPackSize,
  readPackCount,
} from './boxMode'
import { messages } from './messages'

export type { BoxModeInfo, BoxModeOption }

export interface BoxModePopupModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /**
   * Its barcode tells one item from the next, so new info with the same barcode keeps the choice
   * and count of an open sheet.
   */
  selectedInfo?: BoxModeInfo | null
  /** The owner hides the sheet. */
  onSubmit: (option: BoxModeOption, count: number) => void
}

/** Counts an item in packs instead of single units. */
export function BoxModePopupModal({ isVisible, onRequestClose, selectedInfo, onSubmit }: BoxModePopupModalProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const settings = useAppSelector((state) => state.application.settings)
  // What follows reads `info` and not the prop; null becomes undefined, so there is one empty
  // value to deal with.
  const info = useLastShown(isVisible, selectedInfo) ?? undefined
  // Settings that are not loaded give an empty map. Of two settings with the same name the later
  // label wins.
  const options = useMemo(
    () => getBoxModeOptions(info, new Map(settings?.map(({ name, label }) => [name, label]))),
    [info, settings],
  )
  // An index into `options`, or -1 when each of them is disabled. Then `option` is undefined and
  // the footer offers to cancel instead of submitting.
  const [chosen, setChosen] = useState(0)
  // Text, so that the field can be empty while a new number is typed.
  const [count, setCount] = useState('1')
  // A count belongs to its pack, so another choice starts again at 1.
  const choose = (index: number) => {
    setChosen(index)
    setCount('1')
  }
  // A scan may bring another item while the sheet is open: the count of the last one is not its own.
  const counted = isVisible ? (info?.barcode ?? '') : undefined
  // Undefined stands for closed and '' for open without a barcode, so BOX-1, closed, BOX-1 again
  // counts as a new opening.
  const [lastCounted, setLastCounted] = useState<string>()
  // State is set during render, so React renders again with the new choice before anything is
  // shown; an effect would first show the old count with the new item.
  if (counted !== lastCounted) {
    // Has to come with the reset: without it the condition would stay true and the component would
    // render without end.
    setLastCounted(counted)
    // Closing resets nothing, so the count does not jump while the sheet goes away.
    if (isVisible) choose(options.findIndex(({ disabled }) => !disabled))
  }

  const option = options[chosen]
  const required = info?.requiredQuantity
  // Undefined means that there is no upper limit.
  const limit = getPackLimit(required, option)
  // An empty field counts as 0, so plus makes it 1 and minus does nothing. Going down is allowed
  // even above the limit: with a limit of 3 and 5 typed, minus gives 4 while plus is refused.
  const step = (change: number) => {
    const next = Number(count) + change
    if (next >= 1 && (change < 0 || limit === undefined || next <= limit)) setCount(String(next))
  }
  // Runs when the field is left and not on each key, since a number may be empty or too high while
  // it is being typed.
  function correctCount() {
    const corrected = String(readPackCount(count, limit))
    // React keeps an update that changes nothing, and may apply it after the next opening has set a count of its own.
    if (corrected !== count) setCount(corrected)
  }
  // Reads the count through `readPackCount` once more, as the button may be pressed before the
  // field has been left and corrected.
  const submit = () => {
    if (option) onSubmit({ ...option, value: getPackSize(option) }, readPackCount(count, limit))
  }

  // `isOff` covers minus at 1 or below. Plus is never off: at the limit it can still be pressed,
  // and `step` ignores it.
  const roundButton = (icon: 'minus' | 'plus', change: number, isOff: boolean) => (
    <Pressable
      onPress={() => step(change)}
      disabled={isOff}
      role="button"
      accessibilityLabel={nameAction(icon === 'minus' ? 'less' : 'more', nameAction('quantity'))}
      accessibilityState={{ disabled: isOff }}
      testID={`box-mode-${icon}`}
      style={[styles.round, icon === 'minus' && { backgroundColor: colors.DESTRUCTIVE }, isOff && styles.off]}
    >
      <Icon name={icon} size={20} color={colors.PRIMARY_FOREGROUND} />
    </Pressable>
  )
  // A single option is plain text without a radio mark, and pressing the chosen one again keeps
  // its count. The field takes digits or nothing; other input is dropped and the old text stays. A
  // limit below 1 is shown in the warning colour, as not even one pack fits. The total uses the
  // text as typed: packs of 12 and a count of 3 with 40 required read "36 / 40", and an empty
  // field gives 0.
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={info?.barcode || formatMessage(messages.barcode)}
      testID="box-mode"
      footer={
        <Pressable
          onPress={option ? submit : onRequestClose}
          role="button"
          testID="box-mode-submit"
          style={[styles.action, !option && { backgroundColor: colors.DESTRUCTIVE }]}
        >
          <StyledText variant="MEDIUM" color={colors.PRIMARY_FOREGROUND}>
            {formatMessage(option ? messages.submit : messages.cancel)}
          </StyledText>
        </Pressable>
      }
    >
      <View style={styles.body}>
        {options.map(({ key, label, value, unitName, disabled }, index) => (
          <Pressable
            key={key}
            onPress={() => index !== chosen && choose(index)}
            disabled={disabled || options.length < 2}
            role={options.length > 1 ? 'radio' : undefined}
            aria-checked={options.length > 1 ? index === chosen : undefined}
            accessibilityState={{ disabled }}
            style={[styles.option, disabled && styles.off]}
          >
            {options.length > 1 && <RadioMark isChosen={index === chosen} />}
            <StyledText color={colors.FOREGROUND} style={styles.optionText}>
              {!!label && `${label}: `}
              <StyledText color={colors.MUTED_FOREGROUND}>{`x${value || 1} ${unitName}`}</StyledText>
            </StyledText>
          </Pressable>
        ))}
        <View style={styles.countRow}>
          {roundButton('minus', -1, Number(count) <= 1)}
          <TextInput
            value={count}
            onChangeText={(text) => /^\d*$/.test(text) && setCount(text)}
            onBlur={correctCount}
            keyboardType="number-pad"
            selectTextOnFocus
            accessibilityLabel={nameAction('quantity')}
            testID="box-mode-count"
            style={styles.input}
          />
          {limit !== undefined && (
            <StyledText color={limit < 1 ? colors.DESTRUCTIVE : colors.MUTED_FOREGROUND} style={styles.limit}>
              {`${limit < 1 ? '<' : '/'} ${limit} ${option?.label ?? ''}`}
            </StyledText>
          )}
          {roundButton('plus', 1, false)}
        </View>
        <StyledText variant="MEDIUM" color={colors.FOREGROUND} textAlign="center">
          {formatMessage(messages.total)}
          <StyledText variant="MEDIUM" color={colors.PRIMARY}>
            {`${getPackSize(option) * Number(count)}${required ? ` / ${required}` : ''} ${option?.unitName ?? ''}`}
          </StyledText>
        </StyledText>
      </View>
    </Sheet>
  )
}

/**
 * A function of the colours, so that `useStyles` can build the styles for a theme. `off` dims
 * options and round buttons alike. `round` and `action` start from the primary colour, which the
 * markup overrides for minus and for cancelling.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    body: { gap: SPACING[4], padding: SPACING[4] },
    option: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: SPACING[3] },
    optionText: { flex: 1 },
    off: { opacity: 0.4 },
    countRow: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACING[4] },
    round: {
      width: 44,
      height: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 22,
      backgroundColor: colors.PRIMARY,
    },
    input: {
      width: 88,
      minHeight: 48,
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      textAlign: 'center',
      fontFamily: FONTS.SEMIBOLD,
      fontSize: 20,
      color: colors.FOREGROUND,
    },
    limit: { flexShrink: 1 },
    action: {
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: SPACING[2],
      marginHorizontal: SPACING[4],
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.PRIMARY,
    },
  })
