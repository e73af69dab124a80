/*
 * Draws a status label with a dot, both in the colour that its tone has in the table for the
 * current colour scheme. The dark table differs from the light one in its neutral entry alone.
 */
import { StyleSheet, useColorScheme, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { DARK_COLORS, SPACING } from '@/theme'
import { TONES } from './tones'

// The neutral grey can't be read on the dark scheme's ground.
const DARK_TONES = { ...TONES, neutral: { ground: DARK_COLORS.MUTED, color: DARK_COLORS.MUTED_FOREGROUND } }

export interface Status {
  tone: keyof typeof TONES
  label: string
}

/** A tinted pill with a dot. */
export function StatusBadge({ tone, label }: Status) {
  // A scheme that isn't "dark", including none reported, uses the light table.
  const { ground, color } = (useColorScheme() === 'dark' ? DARK_TONES : TONES)[tone]
  return (
    <View style={[styles.pill, { backgroundColor: ground }]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <StyledText variant="MEDIUM" type="xs" color={color}>
        {label}
      </StyledText>
    </View>
  )
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: SPACING[2],
    paddingVertical: SPACING[1],
    borderRadius: 999,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
})
