/*
 * Draws a button with a white label on a coloured ground and registers its view through
 * `useFooterRef`. A disabled button is grey and takes no presses.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { useFooterRef } from '@/Components/ToastHost/footers'
import { NamedColors, NamedFonts } from '@/theme'

export interface SheetButtonProps {
  label: string
  onPress: () => void
  /**
   * Ignored while disabled. The label stays white, so the colour must be dark enough to read it
   * on.
   */
  color?: string
  disabled?: boolean
}

/** The full-width button of the palette-themed sheets. */
export const SheetButton = ({ label, onPress, color = NamedColors.Blue_1, disabled = false }: SheetButtonProps) => (
  <Pressable
    ref={useFooterRef()}
    onPress={onPress}
    disabled={disabled}
    role="button"
    accessibilityState={{ disabled }}
    style={[styles.button, { backgroundColor: disabled ? NamedColors.Gray : color }]}
  >
    <Text style={styles.label}>{label}</Text>
  </Pressable>
)

/**
 * No width is set: the button fills a parent that stretches its children, and shrinks to its label
 * in one that centres them.
 */
const styles = StyleSheet.create({
  button: { minHeight: 48, padding: 12, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  label: { fontFamily: NamedFonts.regular, fontSize: 16, color: NamedColors.white, textAlign: 'center' },
})
