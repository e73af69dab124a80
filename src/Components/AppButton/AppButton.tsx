/*
 * Draws a pressable button with an optional icon and a label, coloured from the current theme. One
 * colour, the caller's or the primary one, drives the look: it fills a solid button, or it colours
 * the border and text of an outlined one. Being disabled and loading both block presses and dim
 * the button, but only loading swaps the content for a spinner.
 */
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useFooterRef } from '@/Components/ToastHost/footers'
import { useColors } from '@/Components/useColors'
import { RADIUS, SPACING } from '@/theme'

export interface AppButtonProps {
  label: string
  /** glyph name, before the label */
  icon?: string
  onPress?: () => void
  /**
   * "plain" adds neither fill nor visible border, so just the content is coloured.
   */
  look?: 'solid' | 'outline' | 'plain'
  /** the primary colour unless given */
  color?: string
  disabled?: boolean
  /** a spinner in place of the content; takes no presses */
  loading?: boolean
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** The labelled button of the token-themed screens. */
export function AppButton({
  label,
  icon,
  onPress,
  look = 'solid',
  color,
  disabled = false,
  loading = false,
  style,
  testID,
}: AppButtonProps) {
  const colors = useColors()
  const own = color ?? colors.PRIMARY
  // On a solid button the content keeps the theme's foreground colour even when `color` is given,
  // so that colour must contrast with it.
  const contentColor = look === 'solid' ? colors.PRIMARY_FOREGROUND : own
  // A loading button is reported as both disabled and busy, a disabled one as disabled alone. The
  // accessibility label keeps the button's name while the spinner hides the text.
  const isIdle = disabled || loading
  return (
    <Pressable
      ref={useFooterRef()}
      onPress={onPress}
      disabled={isIdle}
      role="button"
      accessibilityLabel={label}
      accessibilityState={{ disabled: isIdle, busy: loading }}
      testID={testID}
      style={({ pressed }) => [
        styles.button,
        look === 'solid' && { borderColor: own, backgroundColor: own },
        look === 'outline' && { borderColor: own, backgroundColor: colors.BACKGROUND },
        pressed && styles.pressed,
        isIdle && styles.idle,
        style,
      ]}
    >
      {loading ? (
        <ActivityIndicator size="small" color={contentColor} />
      ) : (
        <>
          {icon && <Icon name={icon} size={16} color={contentColor} />}
          <StyledText
            variant="MEDIUM"
            type="sm"
            color={contentColor}
            textAlign="center"
            numberOfLines={2}
            adjustsFontSizeToFit
            style={styles.label}
          >
            {label}
          </StyledText>
        </>
      )}
    </Pressable>
  )
}

/**
 * The border is always 2 wide and transparent by default, so the looks have the same size. The
 * caller's `style` is applied after these and can override them, even the dimming.
 */
const styles = StyleSheet.create({
  button: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: SPACING[6],
    gap: SPACING[2],
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: RADIUS.FIELD,
  },
  pressed: { opacity: 0.8 },
  idle: { opacity: 0.5 },
  label: { flexShrink: 1 },
})
