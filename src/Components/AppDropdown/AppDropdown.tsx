/*
 * Offers one choice from a list by setting DropdownBase into the shared labelled frame. The
 * caller's value is matched against the options to find the chosen one, and a new choice goes back
 * through onChange as that option's value field. No choice is stored here, so the caller must pass
 * the new value back in to have it shown. The look joins the frame styles shared with other fields
 * and the menu styles of createMenuLook.
 */
import { useMemo } from 'react'
import { useIntl } from 'react-intl'
import type { StyleProp, ViewStyle } from 'react-native'
import { DropdownBase, type DropdownLook, type DropdownOption } from '@/Components/DropdownBase/DropdownBase'
import { Icon } from '@/Components/Icon/Icon'
import { createFrameStyles, LabelledField } from '@/Components/LabelledField/LabelledField'
import { useColors, useStyles } from '@/Components/useColors'
import { FONTS, RADIUS, SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'

interface AppDropdownProps {
  label?: string
  /** false leaves the label to screen readers */
  showLabel?: boolean
  /** line below the frame; holds the message while `error` is set */
  helper?: string
  /** the value or the label of the chosen option */
  value?: unknown
  // biome-ignore lint/suspicious/noExplicitAny: the value field of the caller's own records
  onChange?: (value: any) => void
  options: DropdownOption[]
  /**
   * Both null and undefined give the translated "Select {label}"; an empty string is kept as it
   * is.
   */
  placeholder?: string | null
  disabled?: boolean
  error?: boolean
  /** a search box over the entries; there from five entries on unless said otherwise */
  search?: boolean
  labelField?: string
  /**
   * Names the field that onChange reports; value is compared with this field and with labelField.
   */
  valueField?: string
  onSearchTextChange?: (text: string) => void
  containerStyle?: StyleProp<ViewStyle>
  testID?: string
}

/**
 * The default is worked out on each render from the current options, so a list that grows from 4
 * to 5 entries while shown gains the search box.
 */
const SEARCHED_FROM = 5

/** One choice from a list. */
export function AppDropdown({
  label = '',
  showLabel = true,
  helper,
  value,
  onChange,
  options,
  placeholder,
  disabled = false,
  error = false,
  search = options.length >= SEARCHED_FROM,
  labelField = 'label',
  valueField = 'value',
  onSearchTextChange,
  containerStyle,
  testID,
}: AppDropdownProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createFrameStyles)
  // The same object is kept until the colours, the styles or one of the two flags change. In the
  // frame's list a later style wins, so an error border covers a disabled one where both set the
  // same property.
  const look = useMemo(
    () => ({
      ...createMenuLook(colors),
      frame: [styles.frame, disabled && styles.disabled, error && styles.error],
      text: { ...styles.text, fontFamily: FONTS.REGULAR },
      placeholder: { ...styles.placeholder, fontFamily: FONTS.REGULAR },
    }),
    [colors, styles, disabled, error],
  )
  // The first option that fits by value or by label wins, so the order of the list decides between
  // two that fit. The comparison is strict: with the values 0, 1 and 2, a value of 1 finds the
  // second option, but the string "1" does not find it by value.
  const chosen = options.find((option) => option[valueField] === value || option[labelField] === value)
  return (
    <LabelledField label={showLabel ? label : undefined} helper={helper} isError={error} style={containerStyle}>
      <DropdownBase
        accessibilityLabel={label}
        options={options}
        labelField={labelField}
        chosen={chosen ? [chosen] : []}
        onChoose={(option) => onChange?.(option[valueField])}
        placeholder={placeholder ?? formatMessage(messages.selectLabel, { label })}
        look={look}
        icon={(isOpen) => (
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={colors.MUTED_FOREGROUND} />
        )}
        search={search}
        searchPlaceholder={formatMessage(messages.searchPlaceholder)}
        onSearchTextChange={onSearchTextChange}
        disabled={disabled}
        testID={testID}
      />
    </LabelledField>
  )
}

/**
 * Builds the styles of the opened menu from the theme. The frame, its text and its placeholder are
 * left out of the return type, so a caller has to add these three to get a complete look.
 */
export function createMenuLook(colors: ThemeColors): Omit<DropdownLook, 'frame' | 'text' | 'placeholder'> {
  // Base for the entries, the chosen entry and the search box; the chosen entry replaces only the
  // colour, to stand out on its PRIMARY background.
  const text = { fontFamily: FONTS.REGULAR, fontSize: 14, color: colors.FOREGROUND }
  return {
    menu: {
      overflow: 'hidden',
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.MD,
      backgroundColor: colors.BACKGROUND,
    },
    entryText: text,
    chosenText: { ...text, color: colors.PRIMARY_FOREGROUND },
    chosenEntry: { backgroundColor: colors.PRIMARY },
    search: {
      ...text,
      minHeight: 44,
      margin: SPACING[2],
      paddingHorizontal: SPACING[2],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.MD,
    },
    searchPlaceholderColor: colors.MUTED_FOREGROUND,
  }
}
