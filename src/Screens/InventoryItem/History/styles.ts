/*
 * Styles for the history list, its comment box and its cards. Some are laid over each other by the
 * components: the footer's notice is user plus notice, and a disabled box puts textAreaDisabled
 * over textArea to change just the border and background colours.
 */
import { StyleSheet } from 'react-native'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { ITALIC_FONT } from '@/theme/fonts'

const { Blue_1, Gray, LightBlue, LightGray, Nav, white } = NamedColors

/**
 * The line between two cards has a left margin of 20 because a card's padding of 12 plus half of
 * its 16 wide picture makes 20, so it runs along the middle of the pictures. Change these three
 * sizes together.
 */
export const styles = StyleSheet.create({
  fill: { flex: 1 },
  tinted: { backgroundColor: LightBlue },
  list: { padding: scale(20) },
  textArea: {
    height: scale(108),
    marginBottom: scale(20),
    padding: scale(12),
    borderWidth: 2,
    borderRadius: scale(6),
    borderColor: Blue_1,
    fontFamily: NamedFonts.regular,
    fontSize: scale(16),
    textAlignVertical: 'top',
    color: Gray,
    backgroundColor: white,
    boxShadow: '0 0 6px rgba(0, 0, 0, 0.16)',
  },
  textAreaDisabled: { borderColor: Gray, backgroundColor: LightGray },
  notice: { marginTop: scale(12), textAlign: 'center' },
  card: { flexDirection: 'row', padding: scale(12), gap: scale(12), borderRadius: scale(6), backgroundColor: white },
  typeImage: { width: scale(16), height: scale(16) },
  user: { fontFamily: NamedFonts.bold, fontSize: scale(14), color: Nav },
  message: { fontFamily: NamedFonts.regular, marginTop: scale(4), fontSize: scale(14), color: Blue_1 },
  comment: { fontFamily: ITALIC_FONT, marginTop: scale(4), fontSize: scale(14), color: Gray },
  date: { fontFamily: NamedFonts.regular, fontSize: scale(12), textAlign: 'right', color: Gray },
  line: { width: 1, height: scale(12), marginLeft: scale(20), backgroundColor: Gray },
})
