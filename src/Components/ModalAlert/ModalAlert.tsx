/*
 * Shows a centred alert with an optional picture, a title, a message, an optional note and one or
 * two buttons. The buttons are passed through to ScanFooterButtons, and a touch outside goes to
 * onDismiss. Nothing here closes the alert: it stays until the caller sets isVisible to false.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { type FooterButton, ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

interface ModalAlertProps {
  isVisible: boolean
  title: string
  message: string
  /** what the message is about */
  note?: string
  picture?: ImageSourcePropType
  /**
   * May be left out for an alert with a single answer. solidButton is required, so that there is a
   * button to leave the alert with, as the back button is ignored.
   */
  outlineButton?: FooterButton
  solidButton: FooterButton
  /** a touch outside; the back button does nothing */
  onDismiss: () => void
}

/** An alert that wants an answer before the scanning goes on. */
export function ModalAlert(props: ModalAlertProps) {
  const { isVisible, title, message, note, picture, outlineButton, solidButton, onDismiss } = props
  const colors = useColors()
  const styles = useStyles(createStyles)
  // The key joins the three texts, so a change in one of them makes React discard the old content
  // and mount new buttons. Two alerts in a row with the same title, message and note share a key
  // and keep their buttons. The title also serves as the label of the dialog.
  return (
    <DialogLayer isVisible={isVisible} onRequestClose={onDismiss} ignoresBackButton label={title}>
      {/* The next question has buttons of its own: the second of two quick taps does not answer it unread. */}
      <View key={`${title}\n${message}\n${note}`} style={styles.alert}>
        {picture && (
          <View style={styles.alertPicture}>
            <Image source={picture} resizeMode="contain" accessibilityIgnoresInvertColors style={styles.alertImage} />
          </View>
        )}
        <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} textAlign="center">
          {title}
        </StyledText>
        <StyledText color={colors.FOREGROUND} textAlign="center">
          {message}
        </StyledText>
        {!!note && (
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center">
            {note}
          </StyledText>
        )}
        <ScanFooterButtons outlineButton={outlineButton} solidButton={solidButton} style={styles.alertButtons} />
      </View>
    </DialogLayer>
  )
}

/**
 * The alert fills the width it is given up to 360. The radius of 32 is half of 64, which makes the
 * picture's background a circle; the image of 36 leaves 14 free on each side.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    alert: {
      width: '100%',
      maxWidth: 360,
      alignItems: 'center',
      gap: SPACING[3],
      padding: SPACING[6],
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.BOX,
      backgroundColor: colors.BACKGROUND,
    },
    alertPicture: {
      width: 64,
      height: 64,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 32,
      backgroundColor: colors.DESTRUCTIVE,
    },
    alertImage: { width: 36, height: 36 },
    alertButtons: { alignSelf: 'stretch', marginTop: SPACING[2] },
  })
