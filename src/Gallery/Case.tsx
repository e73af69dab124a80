import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'

export interface Section {
  title: string
  /** The named palette stays light: its parts stand on white. */
  isPalette?: boolean
  Content: () => ReactNode
}

/** One state of a part, under its name. */
export function Case({ name, height, children }: { name: string; height?: number; children: ReactNode }) {
  const colors = useColors()
  return (
    <View style={styles.case}>
      <StyledText type="xs" color={colors.MUTED_FOREGROUND} style={{ backgroundColor: colors.BACKGROUND }}>
        {name}
      </StyledText>
      <View style={{ height }}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({ case: { gap: SPACING[1], marginBottom: SPACING[4] } })
