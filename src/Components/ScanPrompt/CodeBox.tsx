/*
 * Shows a label above a bordered box that holds a code and, if there is a handler, a button to
 * clear it. The code stays with the caller: a press only calls onClear, and the box changes when
 * new props arrive.
 */
import { StyleSheet, Text, View } from 'react-native'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface CodeBoxProps {
  label: string
  /**
   * Kept to one line and shortened in the middle, so a long code still shows its start and its
   * end.
   */
  code: string
  /** without it the code stays */
  onClear?: () => void
}

/** The code that a prompt was given, with a mark to take it back. */
export function CodeBox({ label, code, onClear }: CodeBoxProps) {
  const nameAction = useActionName()
  return (
    <View style={styles.block}>
      <Text style={styles.label}>{label}</Text>
      <View style={styles.box}>
        <Text numberOfLines={1} ellipsizeMode="middle" style={styles.code}>
          {code}
        </Text>
        {onClear && (
          <GlyphButton icon="circle-x" color={NamedColors.Gray} label={nameAction('clear', label)} onPress={onClear} />
        )}
      </View>
    </View>
  )
}

/**
 * The box's minimum height and border width stay fixed, while its padding, radius and type go
 * through scale.
 */
const styles = StyleSheet.create({
  block: { gap: scale(6), marginBottom: scale(16) },
  label: { fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Nav },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingLeft: scale(12),
    borderWidth: 2,
    borderRadius: scale(6),
    borderColor: NamedColors.Blue_1,
  },
  code: { flex: 1, fontFamily: NamedFonts.regular, fontSize: scale(18), color: NamedColors.Blue_1 },
})
