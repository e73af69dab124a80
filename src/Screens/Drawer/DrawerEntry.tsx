/*
 * Draws one pressable row: an icon, a label and, when asked for, a second line and a dot. It keeps
 * no state, so the caller's props decide everything but the pressed look and the theme's colors.
 */
import { Pressable, View } from 'react-native'
import { BlinkingDot } from '@/Components/BlinkingDot/BlinkingDot'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { createStyles } from './styles'

interface DrawerEntryProps {
  /**
   * Glyph name, handed to Icon as it is.
   */
  lucide: string
  label: string
  onPress: () => void
  /** a second line */
  desc?: string
  /** the dot of the background sync, blinking while something is being sent */
  isShow?: boolean
  /**
   * Counts only while isShow is true: it then makes the dot blink in red instead of resting in the
   * warning color.
   */
  isLoading?: boolean
}

/**
 * An empty desc counts as none, and the double negation keeps the empty string itself from being
 * rendered outside a Text.
 */
export function DrawerEntry({ lucide, label, onPress, desc, isShow, isLoading }: DrawerEntryProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.entry, pressed && styles.entryPressed]}
    >
      <Icon name={lucide} size={20} color={colors.SIDEBAR_FOREGROUND} />
      <View style={styles.entryText}>
        <StyledText type="base" color={colors.SIDEBAR_FOREGROUND}>
          {label}
        </StyledText>
        {!!desc && (
          <StyledText size={12} color={colors.MUTED_FOREGROUND}>
            {desc}
          </StyledText>
        )}
      </View>
      {isShow && (
        <View style={styles.dotPlace}>
          <BlinkingDot loading={isLoading} color={isLoading ? colors.Red_1 : colors.warning} />
        </View>
      )}
    </Pressable>
  )
}
