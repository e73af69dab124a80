/*
 * Asks for the SMS code and sends it together with the company, e-mail and password that the route
 * hands over. Both requests, the second factor and the resend, need those three values again, so
 * they stay in the params while the screen is open. An accepted code dispatches login(); a refused
 * one or a failed request leaves a text above the field.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Keyboard, StyleSheet, Text, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { getFailureText } from '@/api/getFailureText'
import { loginFactor1, loginFactor2 } from '@/api/user'
import { Button } from '@/Components/Button/Button'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { TextInput } from '@/Components/TextInput/TextInput'
import type { ScreenProps } from '@/navigation/routes'
import { alert } from '@/platform/alert'
import { useAppDispatch } from '@/store'
import { login } from '@/store/auth'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { Link } from './Link'
import { messages } from './messages'
import { Title } from './Title'

/** The second step of a sign-in: the code sent by SMS. */
export function MultiFactor({ navigation, route }: ScreenProps<{ email: string; password: string; tenant: string }>) {
  const { formatMessage } = useIntl()
  const dispatch = useAppDispatch()
  // Opened without params, the screen still renders, with empty texts in place of the three
  // values.
  const { email = '', password = '', tenant = '' } = route.params ?? {}
  const [code, setCode] = useState('')
  const [error, setError] = useState('')
  const [isBusy, setIsBusy] = useState(false)

  // Needs no check of its own: only the button calls it, and that is disabled during a sign-in and
  // while the code is empty. The busy flag is cleared after the catch, so a failed attempt can be
  // repeated.
  const handleLogin = async () => {
    Keyboard.dismiss()
    setError('')
    setIsBusy(true)
    try {
      // A refused code comes back as a falsy answer and not as an exception, so it gets its own
      // text here, while the catch deals with failed requests.
      if (await loginFactor2(tenant, email, password, code)) await dispatch(login())
      else setError(formatMessage(messages.invalidSmsCode))
    } catch (failure) {
      setError(getFailureText(failure))
    }
    setIsBusy(false)
  }
  // Asks for another SMS by repeating the first factor with the same three values. It leaves the
  // typed code, the error and the busy flag as they are, so it does not disturb a code being
  // entered.
  const handleResendSms = async () => {
    try {
      const answer = await loginFactor1(tenant, email, password)
      if (answer?.success) alert(formatMessage(messages.resendSuccess))
    } catch (failure) {
      console.log('[MultiFactor] resend', failure)
    }
  }

  return (
    <SafeAreaView style={styles.screen}>
      <KeyboardScrollView contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
        <Title>{formatMessage(messages.title)}</Title>
        <Text style={styles.text}>{formatMessage(messages.description)}</Text>
        {!!error && (
          <Text style={styles.error} role="alert">
            {error}
          </Text>
        )}
        <TextInput
          type="text"
          placeholder={formatMessage(messages.smsCodePlaceholder)}
          description={formatMessage(messages.smsCodeDescription)}
          value={code}
          onChange={setCode}
        />
        <Link onPress={handleResendSms}>{formatMessage(messages.smsResend)}</Link>
        <View style={styles.row}>
          <Button disabled={isBusy || !code} onPress={handleLogin}>
            {formatMessage(messages.submit)}
          </Button>
        </View>
        <View style={styles.row}>
          <Button outline disabled={isBusy} onPress={() => navigation.goBack()}>
            {formatMessage(messages.back)}
          </Button>
        </View>
      </KeyboardScrollView>
    </SafeAreaView>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: NamedColors.white },
  content: {
    flexGrow: 1,
    alignSelf: 'center',
    width: '100%',
    maxWidth: scale(480),
    padding: scale(24),
    gap: scale(16),
  },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.body },
  error: { fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Red_1 },
  row: { flexDirection: 'row' },
})
