/*
 * Shows a dialog with a month calendar, a clock or both, depending on the mode. The picker keeps
 * one draft date that both parts read and replace through onChange; the caller hears of it only
 * when OK is pressed. In mode "date" the draft is a local day, converted from the stored instant
 * on the way in and back to one on the way out. A minimum date is applied when the draft is first
 * made and again on confirming.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, TextInput, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { commonMessages } from '@/i18n'
import { FONTS, RADIUS, SPACING, type ThemeColors } from '@/theme'
import { twoDigits } from '@/utils/formatDate'
import { addMonths, getWeeks, type PickerMode, toPickedDay, toShownDay } from './pickedDate'

interface DateTimePickerProps {
  isVisible: boolean
  mode?: PickerMode
  /** where the picker starts; the present moment when absent */
  date?: Date
  minimumDate?: Date
  /** In mode "date" the instant lies on the chosen day both here and in UTC. */
  onConfirm: (date: Date) => void
  onCancel: () => void
  /** names the dialog for a screen reader */
  label?: string
}

/** A dialog in which a day, a time of day or both are chosen. */
export function DateTimePicker({ isVisible, onCancel, label, ...rest }: DateTimePickerProps) {
  // Picker is mounted only while the dialog is visible, so each opening makes a new draft from the
  // date prop. Left mounted, it would show the draft of a cancelled visit again.
  return (
    <DialogLayer isVisible={isVisible} onRequestClose={onCancel} label={label}>
      {isVisible && <Picker {...rest} onCancel={onCancel} />}
    </DialogLayer>
  )
}

/**
 * Local midnight of the date's day, so that days can be compared without their times.
 */
const startOfDay = (date: Date) => new Date(date.getFullYear(), date.getMonth(), date.getDate())

function Picker({
  mode = 'date',
  date = new Date(),
  minimumDate,
  onConfirm,
  onCancel,
}: Omit<DateTimePickerProps, 'isVisible'>) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  const isDay = mode === 'date'
  // In mode "date" the minimum is cut to its midnight, so that its own day can still be chosen: a
  // minimum of 5 March 14:30 becomes 5 March 00:00. In the other modes its time counts too.
  const earliest = minimumDate && (isDay ? startOfDay(toShownDay(minimumDate)) : minimumDate)
  // Raises a date that is too early to the minimum: with a minimum of 10:15 on the same day, 09:00
  // becomes 10:15. Without a minimum the date passes unchanged.
  const keepAllowed = (wanted: Date) => (earliest && wanted < earliest ? earliest : wanted)
  // The initializer runs once per mount, so a date prop that changes while the dialog is open
  // doesn't overwrite the draft.
  const [draft, setDraft] = useState(() => keepAllowed(isDay ? toShownDay(date) : date))

  // The limit is applied again here because the month steps and the clock can move the draft below
  // it; the calendar blocks only the day cells that are too early.
  const confirm = () => {
    const picked = keepAllowed(draft)
    onConfirm(isDay ? toPickedDay(picked) : picked)
  }

  // The calendar compares cells that start at midnight, so it gets the start of the earliest day.
  // With a minimum of 5 March 10:15 passed as it is, the cell for 5 March would count as too
  // early.
  return (
    <View style={styles.card}>
      {mode !== 'time' && <Calendar date={draft} onChange={setDraft} earliest={earliest && startOfDay(earliest)} />}
      {!isDay && <Clock date={draft} onChange={setDraft} />}
      <View style={styles.buttons}>
        <AppButton look="plain" label={formatMessage(commonMessages.cancel)} onPress={onCancel} />
        <AppButton label={formatMessage(commonMessages.ok)} onPress={confirm} />
      </View>
    </View>
  )
}

interface PartProps {
  date: Date
  onChange: (date: Date) => void
}

/**
 * The order matters: the first two stand to the left of the month's name and the last two to its
 * right.
 */
const steps = [
  { icon: 'chevrons-left', action: 'previousYear', months: -12 },
  { icon: 'chevron-left', action: 'previousMonth', months: -1 },
  { icon: 'chevron-right', action: 'nextMonth', months: 1 },
  { icon: 'chevrons-right', action: 'nextYear', months: 12 },
] as const
// 5 January 2026 is a Monday.
const weekdays = Array.from({ length: 7 }, (_, index) => new Date(2026, 0, 5 + index))

/**
 * There is no separate month for browsing: the grid shows the month of the draft itself, so a step
 * to another month moves the chosen day along. One month on from 31 January the choice is the last
 * day of February.
 */
function Calendar({ date, onChange, earliest }: PartProps & { earliest?: Date }) {
  const { formatDate } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const year = date.getFullYear()
  const month = date.getMonth()
  // Kept as a number, since === on two Date objects would compare the objects and not their
  // moments.
  const today = startOfDay(new Date()).getTime()
  const renderStep = ({ icon, action, months }: (typeof steps)[number]) => (
    <GlyphButton
      key={icon}
      icon={icon}
      size={20}
      color={colors.FOREGROUND}
      label={nameAction(action)}
      onPress={() => onChange(addMonths(date, months))}
    />
  )
  return (
    <View>
      <View style={styles.row}>
        {steps.slice(0, 2).map(renderStep)}
        <StyledText
          role="heading"
          variant="SEMIBOLD"
          type="base"
          textAlign="center"
          color={colors.FOREGROUND}
          style={styles.cell}
          accessibilityLiveRegion="polite"
        >
          {formatDate(date, { month: 'long', year: 'numeric' })}
        </StyledText>
        {steps.slice(2).map(renderStep)}
      </View>
      <View style={styles.row} aria-hidden importantForAccessibility="no-hide-descendants">
        {weekdays.map((weekday) => (
          <StyledText
            key={weekday.getDay()}
            type="xs"
            textAlign="center"
            color={colors.MUTED_FOREGROUND}
            style={styles.cell}
          >
            {formatDate(weekday, { weekday: 'short' })}
          </StyledText>
        ))}
      </View>
      {getWeeks(year, month).map((week, index) => (
        <View key={index} style={styles.row}>
          {week.map((day, weekday) => {
            // An empty place still takes its seventh of the row, which keeps the other days under
            // their weekdays.
            if (!day) return <View key={weekday} style={styles.cell} />
            // The day number is enough, as the grid shows the month that the date lies in.
            const isChosen = day === date.getDate()
            const start = new Date(year, month, day)
            const isTooEarly = !!earliest && start < earliest
            const color = isChosen
              ? colors.PRIMARY_FOREGROUND
              : isTooEarly
                ? colors.MUTED_FOREGROUND
                : colors.FOREGROUND
            return (
              <Pressable
                key={weekday}
                role="button"
                accessibilityLabel={formatDate(start, { day: 'numeric', month: 'long', year: 'numeric' })}
                accessibilityState={{ selected: isChosen }}
                disabled={isTooEarly}
                onPress={() => {
                  // The copy keeps the time of day for mode "datetime". It must be a new object,
                  // because React ignores a state update that hands back the same one.
                  const chosen = new Date(date)
                  chosen.setDate(day)
                  onChange(chosen)
                }}
                style={[
                  styles.cell,
                  styles.day,
                  start.getTime() === today && styles.today,
                  isChosen && styles.chosen,
                  isTooEarly && styles.disabled,
                ]}
              >
                <StyledText type="sm" color={color}>
                  {day}
                </StyledText>
              </Pressable>
            )
          })}
        </View>
      ))}
    </View>
  )
}

function Clock({ date, onChange }: PartProps) {
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Keeps the calendar day and sets seconds and milliseconds to 0, so the result is a whole
  // minute.
  const set = (hours: number, minutes: number) =>
    onChange(new Date(date.getFullYear(), date.getMonth(), date.getDate(), hours, minutes))
  return (
    <View style={[styles.row, styles.clock]}>
      <Wheel
        label={nameAction('hours')}
        count={24}
        value={date.getHours()}
        onChange={(hours) => set(hours, date.getMinutes())}
      />
      <StyledText variant="BOLD" type="2xl" color={colors.FOREGROUND}>
        :
      </StyledText>
      <Wheel
        label={nameAction('minutes')}
        count={60}
        value={date.getMinutes()}
        onChange={(minutes) => set(date.getHours(), minutes)}
      />
    </View>
  )
}

interface WheelProps {
  label: string
  /** the values run from 0 to one less, and around */
  count: number
  value: number
  onChange: (value: number) => void
}

/**
 * A number that can be stepped or typed. The typed text is held apart from the value while it is
 * edited; otherwise a typed 5 would turn into 05 at once and the field could not be emptied. Once
 * typed is undefined, the value shows again in two digits.
 */
function Wheel({ label, count, value, onChange }: WheelProps) {
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const [typed, setTyped] = useState<string>()
  const renderStep = (icon: string, step: number) => (
    <GlyphButton
      icon={icon}
      color={colors.FOREGROUND}
      label={nameAction(step > 0 ? 'more' : 'less', label)}
      onPress={() => {
        setTyped(undefined) // a press need not take the focus from the text
        // Adding count first keeps the sum from going below 0, where % would give a negative
        // result. For minutes, 0 - 1 + 60 gives 59; for hours, (23 + 1 + 24) % 24 gives 0.
        onChange((value + step + count) % count)
      }}
    />
  )
  return (
    <View style={styles.wheel}>
      {renderStep('chevron-up', 1)}
      <TextInput
        accessibilityLabel={label}
        keyboardType="number-pad"
        maxLength={2}
        selectTextOnFocus
        value={typed ?? twoDigits(value)}
        onChangeText={(text) => {
          const digits = text.replace(/\D/g, '')
          // A number out of range is dropped and the text before it stays: for hours, a 4 typed
          // after 2 would make 24 and is ignored. An empty text counts as 0 here and gets through.
          if (Number(digits) >= count) return
          setTyped(digits)
          // An emptied field is shown but not reported, so the last value stands and comes back on
          // blur.
          if (digits) onChange(Number(digits))
        }}
        onBlur={() => setTyped(undefined)}
        style={styles.number}
      />
      {renderStep('chevron-down', -1)}
    </View>
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      width: '100%',
      maxWidth: 360,
      gap: SPACING[3],
      padding: SPACING[3],
      borderRadius: RADIUS.BOX,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: colors.INPUT,
      backgroundColor: colors.BACKGROUND,
    },
    row: { flexDirection: 'row', alignItems: 'center' },
    cell: { flex: 1 },
    day: { minHeight: 44, alignItems: 'center', justifyContent: 'center', borderRadius: RADIUS.FIELD },
    today: { borderWidth: 1, borderColor: colors.PRIMARY },
    chosen: { backgroundColor: colors.PRIMARY },
    disabled: { opacity: 0.4 },
    clock: { justifyContent: 'center', gap: SPACING[3] },
    wheel: { alignItems: 'center' },
    number: {
      width: 64,
      minHeight: 48,
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      textAlign: 'center',
      fontFamily: FONTS.SEMIBOLD,
      fontSize: 24,
      color: colors.FOREGROUND,
    },
    buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: SPACING[2] },
  })
