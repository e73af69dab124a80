/*
 * Draws a bordered card with an icon, the location's name on a single line and, if wanted, a label
 * before it and a clear button after it. It keeps no state: the caller owns the location and
 * reacts to the clear press. Colours come from the theme through hooks, so the style sheet is
 * built by a function of them.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

interface LocationHeaderProps {
  /**
   * Cut off at the end when it does not fit, since the text is held to one line.
   */
  locationName: string
  /** stands before the name */
  label?: string
  /** shows a clear button */
  onClear?: () => void
  /** glyph name */
  icon?: string
  style?: StyleProp<ViewStyle>
  /**
   * The clear button's id is derived from it: "place" gives "place-clear". Without it, neither has
   * one.
   */
  testID?: string
}

/** Names the location that a scan screen books at. */
export function LocationHeader({ locationName, label, onClear, icon = 'truck', style, testID }: LocationHeaderProps) {
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={[styles.card, style]} testID={testID}>
      <Icon name={icon} size={20} color={colors.PRIMARY} />
      <StyledText variant="SEMIBOLD" type="sm" color={colors.PRIMARY} numberOfLines={1} style={styles.name}>
        {!!label && (
          <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
            {`${label}: `}
          </StyledText>
        )}
        {locationName}
      </StyledText>
      {onClear && (
        <GlyphButton
          icon="circle-x"
          size={20}
          color={colors.PRIMARY}
          label={nameAction('clear', label || nameAction('location'))}
          onPress={onClear}
          testID={testID && `${testID}-clear`}
          style={styles.clear}
        />
      )}
    </View>
  )
}

/**
 * Defined outside the component, so useStyles gets the same function on every render. The negative
 * margin takes 12 off the room the clear button claims on each side, letting it reach into the
 * card's padding.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 44,
      gap: SPACING[2],
      paddingVertical: SPACING[2],
      paddingHorizontal: SPACING[3],
      borderWidth: 2,
      borderColor: colors.PRIMARY,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.BACKGROUND,
    },
    name: { flex: 1 },
    clear: { margin: -12 },
  })
