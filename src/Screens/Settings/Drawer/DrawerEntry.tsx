/*
 * Draws one tappable row of the drawer: an icon, a label with an optional second line, and an
 * optional mark at the right. It keeps no state and leaves the action to onPress.
 */
import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { createStyles } from './styles'

/**
 * The lucide text is passed to Icon as the icon's name.
 */
interface DrawerEntryProps {
  lucide: string
  label: string
  onPress: () => void
  /** a second line */
  desc?: string
  /** a mark at the right edge */
  dot?: ReactNode
}

/**
 * The !! matters for an empty desc: React Native rejects a bare string inside a View, whereas
 * false renders nothing.
 */
export function DrawerEntry({ lucide, label, onPress, desc, dot }: DrawerEntryProps) {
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
      {dot && <View style={styles.dotPlace}>{dot}</View>}
    </Pressable>
  )
}
