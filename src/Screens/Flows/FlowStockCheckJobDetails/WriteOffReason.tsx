/*
 * Shows the chosen write-off reason in a line and lets the user pick one in a sheet. The parent
 * owns the reason; local state only says whether the user opened the picker. While the reason is
 * empty, the picker shows as soon as canAsk allows it and can't be dismissed. Within the sheet a
 * tap only changes a draft, and the footer button hands it to the parent, which ends the forced
 * state.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { RadioMark } from '@/Components/RadioMark/RadioMark'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SheetAction } from '@/Components/Sheet/SheetAction'
import { useDraft } from '@/Components/Sheet/useDraft'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'

interface WriteOffReasonProps {
  reasons: string[]
  /**
   * An empty string means that none is chosen yet; it turns the line to the warning colours and
   * forces the picker open.
   */
  reason: string
  setReason: (reason: string) => void
  /** The picker lies above all screens, so it waits while the location is asked for. */
  canAsk: boolean
}

/** The chosen reason. Its picker opens by itself, and stays, until there is one. */
export function WriteOffReason({ reasons, reason, setReason, canAsk }: WriteOffReasonProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Covers only the reopening by a press. The first opening follows from the empty reason, so this
  // may still be false while the sheet is visible.
  const [isOpen, setIsOpen] = useState(false)
  const label = formatMessage(messages.writeOffReasonLabel)
  // Also goes into the accessibility label, so a screen reader hears either the reason or the
  // request to choose one.
  const text = reason || formatMessage(messages.writeOffReasonChoose)
  const color = reason ? colors.FOREGROUND : colors.DESTRUCTIVE
  return (
    <View style={styles.line}>
      <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
        {label}
      </StyledText>
      <Pressable
        role="button"
        accessibilityLabel={`${label}: ${text}`}
        onPress={() => setIsOpen(true)}
        testID="stockcheck-reason"
        style={[styles.box, styles.fill, !reason && styles.missing]}
      >
        <StyledText type="sm" color={color} numberOfLines={1} style={styles.fill}>
          {text}
        </StyledText>
        <Icon name="chevron-down" size={18} color={color} />
      </Pressable>
      <WriteOffReasonModal
        isVisible={canAsk && (isOpen || !reason)}
        options={reasons}
        selected={reason}
        onSubmit={(chosen) => {
          // Both steps are needed. A non-empty reason ends the forced opening, and resetting
          // isOpen closes a sheet that was opened by a press; without the reset it would stay
          // visible after the choice.
          setReason(chosen)
          setIsOpen(false)
        }}
        onClose={reason ? () => setIsOpen(false) : undefined}
      />
    </View>
  )
}

interface WriteOffReasonModalProps {
  isVisible: boolean
  options: string[]
  /**
   * The reason in force, or an empty string. It goes into the draft and is not changed by taps on
   * the options.
   */
  selected: string
  onSubmit: (reason: string) => void
  /** Without it, only a choice closes the sheet. */
  onClose?: () => void
}

/**
 * Whether the sheet can be dismissed hangs on onClose alone: without it the sheet is locked, a
 * close request does nothing and the plain title replaces the usual header.
 */
function WriteOffReasonModal({ isVisible, options, selected, onSubmit, onClose }: WriteOffReasonModalProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The draft keeps taps apart from the reason in force. With "Damaged" in force, a tap on
  // "Expired" moves the mark, but the parent hears of it only on submit. An empty draft leaves the
  // button disabled.
  const [pending, setPending] = useDraft(isVisible, selected)
  const title = formatMessage(messages.writeOffReasonTitle)
  // Takes the header's place while the sheet is locked. It has the heading role itself, so the
  // title is still announced as one.
  const titleAlone = (
    <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} style={styles.title}>
      {title}
    </StyledText>
  )
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={() => onClose?.()}
      isLocked={!onClose}
      title={title}
      header={onClose ? undefined : titleAlone}
      subtitle={formatMessage(messages.writeOffReasonHint)}
      maxHeight={0.85}
      footer={
        <SheetAction
          label={formatMessage(messages.writeOffReasonChoose)}
          disabled={!pending}
          onPress={() => onSubmit(pending)}
          testID="write-off-reason-submit"
        />
      }
      testID="write-off-reason"
    >
      <View role="radiogroup" aria-label={title} style={styles.options}>
        {options.map((option) => {
          // Options are compared by their text, which is also their key, so the reasons have to
          // differ from each other.
          const isChosen = option === pending
          return (
            <Pressable
              key={option}
              role="radio"
              aria-checked={isChosen}
              accessibilityLabel={option}
              onPress={() => setPending(option)}
              style={[styles.box, styles.option, isChosen && styles.chosen]}
            >
              <RadioMark isChosen={isChosen} />
              <StyledText
                variant={isChosen ? 'MEDIUM' : 'REGULAR'}
                color={isChosen ? colors.PRIMARY : colors.FOREGROUND}
                numberOfLines={2}
                style={styles.fill}
              >
                {option}
              </StyledText>
              {isChosen && <Icon name="check" size={18} color={colors.PRIMARY} />}
            </Pressable>
          )
        })}
      </View>
    </Sheet>
  )
}

/**
 * Serves both the line and the picker. The tinted backgrounds append two digits to a theme colour,
 * so those colours have to be six-digit hex values; a colour name or rgb() text would not parse
 * with them.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    line: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[3],
      marginHorizontal: SPACING[4],
      marginTop: SPACING[2],
    },
    fill: { flex: 1 },
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 44,
      gap: SPACING[3],
      paddingHorizontal: SPACING[3],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
    },
    missing: { borderColor: colors.DESTRUCTIVE, backgroundColor: `${colors.DESTRUCTIVE}14` },
    title: { paddingVertical: SPACING[2] },
    options: { padding: SPACING[4], gap: SPACING[2] },
    option: { minHeight: 52 },
    chosen: { borderColor: colors.PRIMARY, backgroundColor: `${colors.PRIMARY}14` },
  })
