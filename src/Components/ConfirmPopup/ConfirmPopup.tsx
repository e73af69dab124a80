/*
 * Shows a question in a dialog card and reports the answer through callbacks. It holds no state
 * and doesn't hide itself after a press: the owner has to set `isVisible` to false in its
 * handlers. Confirming, cancelling and closing are separate ways out, though cancelling falls back
 * to closing when it has no handler. The variant sets one accent colour for the icon and the
 * buttons.
 */
import { StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

export interface ConfirmPopupProps {
  isVisible: boolean
  /**
   * Also names the dialog for screen readers, so without it the dialog's label is empty.
   */
  title?: string
  /**
   * Left out together with its space when empty.
   */
  message?: string
  /** glyph name of the line-icon font */
  icon?: string
  /**
   * Also picks the default icon. In the parameter list it has to stay ahead of `icon`, whose
   * default value reads it.
   */
  variant?: 'primary' | 'destructive'
  /**
   * The default labels are fixed English words that don't pass through translation, so callers
   * supply translated ones.
   */
  cancelLabel?: string
  confirmLabel?: string
  /**
   * Removes only the cancel button; the close button in the corner stays.
   */
  hideCancel?: boolean
  /**
   * Nothing else is called on confirming, `onRequestClose` included.
   */
  onConfirm?: () => void
  /**
   * When missing, the cancel button calls `onRequestClose` instead.
   */
  onCancel?: () => void
  /** close button, hardware back button and a touch outside */
  onRequestClose?: () => void
  testID?: string
}

/** A question with a cancel and a confirm button. Screens ask through `useConfirm`. */
export function ConfirmPopup({
  isVisible,
  title = '',
  message,
  variant = 'primary',
  icon = variant === 'destructive' ? 'triangle-alert' : 'circle-help',
  cancelLabel = 'Cancel',
  confirmLabel = 'Confirm',
  hideCancel = false,
  onConfirm,
  onCancel,
  onRequestClose,
  testID,
}: ConfirmPopupProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const nameAction = useActionName()
  const color = variant === 'destructive' ? colors.DESTRUCTIVE : colors.PRIMARY
  // Derives the ids of the parts from the card's: "remove" gives "remove-cancel", "remove-confirm"
  // and "remove-close". Without a `testID` the parts get none either.
  const idOf = (part: string) => testID && `${testID}-${part}`
  return (
    <DialogLayer isVisible={isVisible} onRequestClose={onRequestClose} label={title}>
      <View style={styles.card} testID={testID}>
        <View style={styles.titleRow}>
          <Icon name={icon} color={color} />
          <StyledText role="heading" variant="SEMIBOLD" type="xl" color={colors.FOREGROUND} style={styles.title}>
            {title}
          </StyledText>
        </View>
        {!!message && (
          <StyledText type="xs" color={colors.FOREGROUND} style={styles.message}>
            {message}
          </StyledText>
        )}
        <View style={styles.buttons}>
          {!hideCancel && (
            <AppButton
              look="outline"
              color={color}
              label={cancelLabel}
              onPress={onCancel ?? onRequestClose}
              testID={idOf('cancel')}
              style={styles.button}
            />
          )}
          <AppButton
            color={color}
            label={confirmLabel}
            onPress={onConfirm}
            testID={idOf('confirm')}
            style={styles.button}
          />
        </View>
        <GlyphButton
          icon="x"
          size={16}
          color={colors.FOREGROUND}
          label={nameAction('close')}
          onPress={onRequestClose}
          testID={idOf('close')}
          style={styles.close}
        />
      </View>
    </DialogLayer>
  )
}

/**
 * The close button lies over the card's corner and takes no room in the layout, so the title row's
 * right padding keeps a long title from running beneath it.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      width: '100%',
      maxWidth: 700,
      minWidth: 280,
      gap: SPACING[4],
      padding: SPACING[6],
      borderRadius: RADIUS.BOX,
      // In the dark scheme the dimmed screen is as dark as the card.
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: colors.INPUT,
      backgroundColor: colors.BACKGROUND,
      boxShadow: '0 5px 10px rgba(0, 0, 0, 0.1)',
    },
    close: { position: 'absolute', top: SPACING[2], right: SPACING[2] },
    titleRow: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[2],
      paddingVertical: SPACING[1],
      paddingRight: SPACING[6],
    },
    title: { flex: 1 },
    message: { paddingHorizontal: SPACING[1], paddingTop: SPACING[1] },
    buttons: { flexDirection: 'row', justifyContent: 'center', gap: SPACING[4] },
    button: { flex: 1, minWidth: 100, maxWidth: 180, paddingHorizontal: SPACING[3], borderWidth: 1 },
  })
