import { StyleSheet, Text, type TextProps } from 'react-native'
import { NamedFonts } from '@/theme'

/** The plain text of the named-palette screens. */
export const RegularText = ({ style, ...rest }: TextProps) => <Text {...rest} style={[styles.text, style]} />

const styles = StyleSheet.create({ text: { fontFamily: NamedFonts.regular } })
