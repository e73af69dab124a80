/*
 * Builds the style sheet for signing in from the colours of a theme. The content is centred and at
 * most 440 wide, so the form does not stretch across a tablet.
 */
import { StyleSheet } from 'react-native'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

/**
 * A function and not a fixed sheet, because the colours are known only once a theme is.
 * optionChosen appends 1A to PRIMARY as its alpha, 26 of 255 or about 10 %. That needs a colour of
 * six hex digits: "#336699" becomes "#3366991A", while "#369" or an rgb() text would give no valid
 * colour.
 */
export const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    content: {
      flexGrow: 1,
      justifyContent: 'center',
      alignSelf: 'center',
      width: '100%',
      maxWidth: 440,
      padding: SPACING[6],
      gap: SPACING[4],
    },
    header: { gap: SPACING[4], marginBottom: SPACING[2] },
    logoRow: { flexDirection: 'row', alignItems: 'center', gap: SPACING[3] },
    logo: { width: 56, height: 56, marginLeft: -6 }, // the picture has a margin of its own
    badge: {
      flexShrink: 1,
      paddingHorizontal: SPACING[2],
      paddingVertical: SPACING[1],
      borderRadius: RADIUS.MD,
      backgroundColor: colors.MUTED,
    },
    forgot: { alignSelf: 'flex-end', minHeight: 44, justifyContent: 'center' },
    backdrop: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      padding: SPACING[6],
      backgroundColor: 'rgba(0, 0, 0, 0.4)',
    },
    card: {
      width: '100%',
      maxWidth: 360,
      padding: SPACING[5],
      gap: SPACING[2],
      borderRadius: RADIUS.BOX,
      backgroundColor: colors.CARD,
    },
    option: {
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
    },
    optionChosen: { borderColor: colors.PRIMARY, backgroundColor: `${colors.PRIMARY}1A` },
  })
