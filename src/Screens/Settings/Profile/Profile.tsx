/*
 * Draws two independent forms on one scrolling screen: contact details and password change. Field
 * values, busy flags and submit rules live in the two hooks, and the inputs here just show and set
 * them. Both hooks report through the same alert setter, so one modal serves both sections and the
 * latest outcome replaces the one before.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { AlertModal } from '@/Components/AlertModal/AlertModal'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { PasswordField } from '@/Components/PasswordField/PasswordField'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { DrawerScreen } from '../DrawerScreen'
import { messages } from './messages'
import { createStyles } from './styles'
import { type ProfileAlert, useDetails, usePassword } from './useProfile'

/**
 * Each section has its own Save button and busy flag, so saving the password does not lock the
 * e-mail and phone fields.
 */
export function Profile() {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Undefined means there is nothing to tell. The hooks fill it after a save or a refused e-mail
  // address, and closing the modal empties it again.
  const [alert, setAlert] = useState<ProfileAlert>()
  const details = useDetails(setAlert)
  const password = usePassword(setAlert)
  // Called as a plain function, not rendered as a component: a component defined in here would be
  // a new type on each render and be mounted anew each time.
  const heading = (text: string) => (
    <StyledText variant="SEMIBOLD" type="base" color={colors.FOREGROUND} accessibilityRole="header">
      {text}
    </StyledText>
  )
  // Shared by the three password fields. The confirmation field swaps it for the mismatch text
  // while the two new entries differ.
  const passwordHint = formatMessage(messages.passwordDescription)

  // With keyboardShouldPersistTaps set to "handled", a tap on Save reaches the button while the
  // keyboard is open, instead of being spent on closing the keyboard.
  return (
    <DrawerScreen title={messages.title} menuTestID="profile-menu">
      <KeyboardScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <View style={styles.section}>
          {heading(formatMessage(messages.detailsTitle))}
          <AppTextInput
            label={formatMessage(messages.email)}
            helper={formatMessage(messages.emailDescription)}
            value={details.email}
            onChangeText={details.setEmail}
            disabled={details.isBusy}
            keyboardType="email-address"
            autoCapitalize="none"
          />
          <AppTextInput
            label={formatMessage(messages.mobile)}
            helper={formatMessage(messages.mobileDescription)}
            value={details.mobile}
            onChangeText={details.setMobile}
            disabled={details.isBusy}
            keyboardType="phone-pad"
          />
          <AppButton
            icon="save"
            label={formatMessage(messages.save)}
            disabled={!details.canSubmit}
            onPress={details.submit}
          />
        </View>
        <View style={styles.divider} />
        <View style={styles.section}>
          {heading(formatMessage(messages.passwordTitle))}
          <PasswordField
            label={formatMessage(messages.currentPassword)}
            helper={passwordHint}
            value={password.current}
            onChangeText={password.setCurrent}
            disabled={password.isBusy}
          />
          <PasswordField
            label={formatMessage(messages.newPassword)}
            helper={passwordHint}
            value={password.next}
            onChangeText={password.setNext}
            disabled={password.isBusy}
          />
          <PasswordField
            label={formatMessage(messages.confirmPassword)}
            helper={password.hasMismatch ? formatMessage(messages.passwordMismatch) : passwordHint}
            error={password.hasMismatch}
            value={password.confirmation}
            onChangeText={password.setConfirmation}
            disabled={password.isBusy}
          />
          <AppButton
            icon="save"
            label={formatMessage(messages.save)}
            disabled={!password.canSubmit}
            onPress={password.submit}
          />
        </View>
      </KeyboardScrollView>
      <AlertModal alertModal={alert} onRequestClose={() => setAlert(undefined)} />
    </DrawerScreen>
  )
}
