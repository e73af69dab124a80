/*
 * Draws a modal message with an optional picture, an optional note and one or two buttons. It
 * keeps no state: the caller controls visibility, and pressing a button runs only that button's
 * handler.
 */
import { Image, type ImageSourcePropType, View } from 'react-native'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { type FooterButton, ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { createThemedStyles } from './styles'

/**
 * The caller must set visibility to false in answer to the buttons and to a dismissal, or the
 * alert stays open.
 */
interface ModalAlertProps {
  isVisible: boolean
  title: string
  message: string
  /** what the message is about */
  note?: string
  picture?: ImageSourcePropType
  /**
   * Left out when the alert only reports something; the solid button is required, so there is
   * always one way to answer.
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
  const styles = useStyles(createThemedStyles)
  // The title is both the visible heading and the label of the dialog layer.
  return (
    <DialogLayer isVisible={isVisible} onRequestClose={onDismiss} ignoresBackButton label={title}>
      <View style={styles.alert}>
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
