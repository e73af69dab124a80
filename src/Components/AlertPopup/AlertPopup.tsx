/*
 * Draws a small card with an optional title, an optional message and one button, inside the shared
 * dialog layer. The styles below hold fixed palette colours, and the token look lays theme colours
 * over them. No state is kept here: pressing the button just calls `onHide`, and the popup goes
 * when the caller turns `show` off.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { dialogCard } from '@/Components/dialogCard'
import { useColors } from '@/Components/useColors'
import { commonMessages } from '@/i18n'
import { NamedColors, NamedFonts, scale } from '@/theme'

export interface AlertPopupProps {
  title?: string
  message?: string
  /**
   * Hidden unless set. The caller has to turn it off in `onHide`, or the popup stays after the
   * press.
   */
  show?: boolean
  onHide?: () => void
  /** "Retry" unless given */
  buttonText?: string
  /**
   * When set, the dialog layer gets `onHide` as its close request. Otherwise it gets none, and the
   * button is the one way to `onHide`.
   */
  closesOnTouchOutside?: boolean
  /** "token" follows the light and dark scheme, as the screen beneath does */
  look?: 'token' | 'palette'
}

/**
 * Says that a code was refused: the next scan may come while it shows. It has one button and the back button does not
 * close it; the caller owns the visibility.
 */
export function AlertPopup({
  title = '',
  message = '',
  show = false,
  onHide,
  buttonText,
  closesOnTouchOutside,
  look = 'palette',
}: AlertPopupProps) {
  const { formatMessage } = useIntl()
  // Read for both looks, since a hook may not be called conditionally; the palette look leaves the
  // result unused.
  const colors = useColors()
  const isToken = look === 'token'
  // The layer is labelled with the message when there is no title, so a popup with just a message
  // still has a name.
  return (
    <DialogLayer
      isVisible={show}
      label={title || message}
      onRequestClose={closesOnTouchOutside ? onHide : undefined}
      ignoresBackButton
      takesScans
    >
      <View style={[styles.card, isToken && dialogCard(colors)]}>
        {!!title && (
          <Text role="heading" style={[styles.title, isToken && { color: colors.FOREGROUND }]}>
            {title}
          </Text>
        )}
        {!!message && <Text style={[styles.message, isToken && { color: colors.MUTED_FOREGROUND }]}>{message}</Text>}
        <Pressable role="button" onPress={onHide} style={styles.button}>
          <Text style={styles.buttonText}>{buttonText ?? formatMessage(commonMessages.retry)}</Text>
        </Pressable>
      </View>
    </DialogLayer>
  )
}

/**
 * These are the palette colours. Token colours come later in the style arrays and so win, but the
 * button has no token variant and looks the same in both.
 */
const styles = StyleSheet.create({
  card: {
    width: '80%',
    maxWidth: 400,
    alignItems: 'center',
    gap: scale(12),
    padding: scale(20),
    borderRadius: scale(6),
    backgroundColor: NamedColors.white,
  },
  title: { fontFamily: NamedFonts.bold, fontSize: scale(18), color: NamedColors.body, textAlign: 'center' },
  message: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Gray, textAlign: 'center' },
  button: {
    minWidth: 100,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: scale(20),
    borderRadius: scale(6),
    backgroundColor: '#FF8720',
  },
  buttonText: { fontFamily: NamedFonts.bold, fontSize: scale(14), color: NamedColors.white },
})
