import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

interface LabelledFieldProps {
  label?: string
  /** line below the field */
  helper?: string
  isError?: boolean
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** What the token-themed fields have around them, so that a form of them reads as one column. */
export function LabelledField({ label, helper, isError = false, style, children }: LabelledFieldProps) {
  const colors = useColors()
  return (
    <View style={[styles.column, style]}>
      {!!label && (
        <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND}>
          {label}
        </StyledText>
      )}
      {children}
      {!!helper && (
        <StyledText
          type="xs"
          color={isError ? colors.DESTRUCTIVE : colors.FOREGROUND}
          role={isError ? 'alert' : undefined}
          style={styles.helper}
        >
          {helper}
        </StyledText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: SPACING[2] },
  helper: { paddingLeft: SPACING[1] },
  entryFrame: { cursor: 'auto' },
})

interface EntryFrameProps {
  /** puts the focus into the text entry */
  onPress: () => void
  style: StyleProp<ViewStyle>
  testID?: string
  children: ReactNode
}

/** The frame around a text entry. It is lower than a fingertip: what touches it or its edge counts for the entry. */
export const EntryFrame = ({ style, ...rest }: EntryFrameProps) => (
  <Pressable {...rest} accessible={false} tabIndex={-1} hitSlop={4} style={[styles.entryFrame, style]} />
)

/** The frame of the fields. It is 36 high, and higher only when the system's text size asks for it. */
export const createFrameStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    frame: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[2],
      minHeight: 36,
      paddingHorizontal: SPACING[3],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.BACKGROUND,
      boxShadow: '0 5px 10px rgba(0, 0, 0, 0.05)',
    },
    disabled: { boxShadow: 'none', backgroundColor: `${colors.NEUTRAL}1A` },
    focused: { borderColor: colors.PRIMARY },
    error: { borderColor: colors.DESTRUCTIVE },
    text: { fontSize: 14, lineHeight: 20, color: colors.FOREGROUND },
    placeholder: { fontSize: 14, lineHeight: 20, color: colors.MUTED_FOREGROUND },
  })
