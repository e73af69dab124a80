/*
 * Draws underlined text that acts as a link, at least 44 high so that a finger hits it, and takes
 * nothing but a plain string as its content.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { NamedColors, NamedFonts, scale } from '@/theme'

export const Link = ({ children, onPress }: { children: string; onPress: () => void }) => (
  <Pressable role="link" onPress={onPress} style={styles.link}>
    <Text style={styles.text}>{children}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
  text: {
    fontFamily: NamedFonts.bold,
    fontSize: scale(16),
    color: NamedColors.Blue_1,
    textDecorationLine: 'underline',
  },
})
