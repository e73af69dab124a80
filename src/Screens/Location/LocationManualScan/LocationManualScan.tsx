/*
 * Lays out manual location entry: CodeEntry supplies the field and submit control, and matching
 * locations are listed below as pressable rows. Text, focus, refusal and submitting are all held
 * by useLocationManualScan, and this component passes events in and state out. Pressing a row both
 * fills the field and submits it, so no second confirmation follows.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { CodeEntry } from '@/Components/CodeEntry/CodeEntry'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { ScreenProps } from '@/navigation/routes'
import type { LocationStepParams } from '@/scanning/locationStep'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'
import { useLocationManualScan } from './useLocationManualScan'

/** Takes a location typed by hand, with the known ones as suggestions. */
export function LocationManualScan({ navigation, route }: ScreenProps<LocationStepParams>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The screen may be opened without params, so every field has to be treated as optional from
  // here on.
  const params = route.params ?? {}
  // Order matters for a row: press-in records its value, which keeps the list mounted when the
  // field loses focus, and press-out clears it. Without that record a slow press could lose its
  // row before onPress fires.
  const entry = useLocationManualScan(navigation, params)
  return (
    <CodeEntry
      title={params.title || formatMessage(messages.screenTitle)}
      heading={formatMessage(messages.heading)}
      description={formatMessage(messages.description)}
      menuTestID="location-manual-scan-menu"
      isUpperCase={entry.isUpperCase}
      canSubmit={entry.canSubmit}
      onSubmit={entry.submit}
      field={{
        inputRef: entry.field,
        label: formatMessage(messages.fieldLabel),
        helper: formatMessage(entry.isRefused ? messages.inlineError : messages.helper),
        error: entry.isRefused,
        placeholder: formatMessage(messages.placeholder),
        value: entry.text,
        onChangeText: entry.setText,
        // Focus alone shows nothing: the panel also needs at least one match for the typed text.
        onFocus: () => entry.setFocus(true),
        // This does not hide the list at once; the hook waits briefly, and a new focus in that
        // time cancels the hiding.
        onBlur: () => entry.setFocus(false),
      }}
    >
      {entry.suggestions.length > 0 && (
        <View style={styles.panel}>
          {entry.suggestions.map((suggestion) => (
            <Pressable
              key={suggestion.value}
              role="button"
              onPressIn={() => entry.setPressed(suggestion.value)}
              onPressOut={() => entry.setPressed(undefined)}
              onPress={() => entry.pick(suggestion)}
              style={[styles.row, entry.pressed === suggestion.value && styles.pressed]}
            >
              <StyledText type="sm" color={colors.FOREGROUND}>
                {suggestion.label}
              </StyledText>
            </Pressable>
          ))}
        </View>
      )}
    </CodeEntry>
  )
}

/**
 * A function of the colors, so that useStyles can build the sheet for the current theme. The
 * pressed color appends two alpha digits to PRIMARY, which therefore has to be a six-digit hex
 * color.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    panel: {
      marginHorizontal: SPACING[4],
      marginTop: SPACING[1],
      overflow: 'hidden',
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.POPOVER,
      boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
    },
    row: { minHeight: 44, justifyContent: 'center', paddingHorizontal: SPACING[4] },
    pressed: { backgroundColor: `${colors.PRIMARY}1A` },
  })
