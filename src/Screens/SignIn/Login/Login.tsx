/*
 * Draws the sign-in form and joins two hooks: useLogin holds the field values, the error and the
 * busy flag, and useEnvironmentSwitch holds the choice of the back end. What is typed goes to the
 * form hook and comes back as the value of its field. The button and the return key of the last
 * field both call handleLogin, and its outcome shows as an error above the fields. Taps on the
 * title go to the environment hook, whose result also feeds the modal at the end.
 */
import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { Image, Pressable, type TextInput, View } from 'react-native'
import { getForgotPasswordURL } from '@/api/environments'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { Images } from '@/Components/Images/Images'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { PasswordField } from '@/Components/PasswordField/PasswordField'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { validateEmail } from '@/constants'
import { openPage } from '@/navigation/openPage'
import { useEnvironmentSwitch } from '@/Screens/SignIn/EnvironmentSwitch/useEnvironmentSwitch'
import { EnvironmentModal } from './EnvironmentModal'
import { messages } from './messages'
import { createStyles } from './styles'
import { useLogin } from './useLogin'

export function Login() {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Handed whole to EnvironmentModal, so the taps on the title and the modal work with one and the
  // same result of the hook. Outside production its values also fill the badge beside the logo: an
  // environment "test" shows as "TEST", followed by a colon and the address if there is one to
  // show.
  const environments = useEnvironmentSwitch()
  // Its canSubmit disables the button only. The return key of the company field calls handleLogin
  // directly, so the hook has to check canSubmit once more.
  const form = useLogin()
  // Turns true when the e-mail field is first left and never goes back, so nobody is told of a bad
  // address while still typing it for the first time. From then on the mark follows each change:
  // it goes as soon as the trimmed text passes validateEmail. It is a hint and does not hold back
  // the sign-in.
  const [isEmailLeft, setIsEmailLeft] = useState(false)
  // These two refs let the return key lead from e-mail to password and on to the company. Both are
  // null until the fields are mounted, hence the optional calls.
  const passwordInput = useRef<TextInput>(null)
  const tenantInput = useRef<TextInput>(null)

  // With "handled" a press on the button counts at once while the keyboard is up; by default a
  // scroll view spends the first tap on closing it. The Pressable around the title is not
  // accessible itself, so a screen reader meets the header inside it and not a button.
  return (
    <ScreenContainer edges={['top', 'bottom', 'left', 'right']}>
      <KeyboardScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <View style={styles.header}>
          <View style={styles.logoRow}>
            <Image source={Images.Logo} style={styles.logo} resizeMode="contain" accessibilityLabel="Pellumo" />
            {!environments.isProduction && (
              <View style={styles.badge}>
                <StyledText variant="MEDIUM" type="xs" color={colors.FOREGROUND}>
                  {environments.environment.toUpperCase()}
                  {environments.shownUrl && `: ${environments.shownUrl}`}
                </StyledText>
              </View>
            )}
          </View>
          <Pressable accessible={false} onPress={environments.tap}>
            <StyledText variant="SEMIBOLD" type="2xl" color={colors.FOREGROUND} accessibilityRole="header">
              {formatMessage(messages.title)}
            </StyledText>
          </Pressable>
        </View>
        {!!form.error && (
          <StyledText type="sm" color={colors.DESTRUCTIVE} accessibilityRole="alert">
            {form.error}
          </StyledText>
        )}
        <AppTextInput
          label={formatMessage(messages.emailLabel)}
          placeholder={formatMessage(messages.emailPlaceholder)}
          helper={formatMessage(messages.emailDescription)}
          value={form.email}
          onChangeText={form.setEmail}
          onBlur={() => setIsEmailLeft(true)}
          error={isEmailLeft && !validateEmail(form.email.trim())}
          disabled={form.isBusy}
          clearable={false}
          keyboardType="email-address"
          autoComplete="email"
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="next"
          onSubmitEditing={() => passwordInput.current?.focus()}
        />
        <PasswordField
          inputRef={passwordInput}
          label={formatMessage(messages.passwordLabel)}
          placeholder={formatMessage(messages.passwordPlaceholder)}
          value={form.password}
          onChangeText={form.setPassword}
          disabled={form.isBusy}
          autoComplete="current-password"
          returnKeyType="next"
          onSubmitEditing={() => tenantInput.current?.focus()}
        />
        <AppTextInput
          inputRef={tenantInput}
          label={formatMessage(messages.tenantLabel)}
          placeholder={formatMessage(messages.tenantPlaceholder)}
          helper={formatMessage(messages.tenantDescription)}
          value={form.tenant}
          onChangeText={form.setTenant}
          disabled={form.isBusy}
          clearable={false}
          autoComplete="organization"
          autoCapitalize="none"
          autoCorrect={false}
          returnKeyType="go"
          onSubmitEditing={form.handleLogin}
        />
        <Pressable accessibilityRole="link" onPress={() => openPage(getForgotPasswordURL())} style={styles.forgot}>
          <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY}>
            {formatMessage(messages.forgotPassword)}
          </StyledText>
        </Pressable>
        <AppButton
          label={formatMessage(messages.submit)}
          loading={form.isBusy}
          disabled={!form.canSubmit}
          onPress={form.handleLogin}
        />
      </KeyboardScrollView>
      <EnvironmentModal environments={environments} />
    </ScreenContainer>
  )
}
