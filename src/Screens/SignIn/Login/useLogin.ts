/*
 * Holds the state of the sign-in form and runs the sign-in: it looks for a server address, sends
 * the first factor and dispatches login() on success. Refusals and failures both end as a text in
 * error, and the form is free again afterwards.
 */
import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { Keyboard } from 'react-native'
import { getBaseURL } from '@/api/environments'
import { getFailureText } from '@/api/getFailureText'
import { loginFactor1 } from '@/api/user'
import { crashlyticsInitialize } from '@/platform/crashReport/diagnosticLog'
import { keyValue } from '@/platform/keyValue'
import { useAppDispatch } from '@/store'
import { login } from '@/store/auth'
import { messages } from './messages'

/** Signs in with company, e-mail and password; a success replaces the screen by Home. */
export function useLogin() {
  const { formatMessage } = useIntl()
  const dispatch = useAppDispatch()
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [tenant, setTenant] = useState('')
  const [error, setError] = useState('')
  const [isBusy, setIsBusy] = useState(false)
  const canSubmit = !!email && !!password && !!tenant && !isBusy

  useEffect(() => {
    void crashlyticsInitialize({ email: 'GUEST' })
  }, [])

  const handleLogin = async () => {
    Keyboard.dismiss()
    if (!canSubmit) return
    setError('')
    setIsBusy(true)
    try {
      // Thrown inside the try, so it reaches the user the same way as a failed request, and none
      // is sent.
      if (!(await getBaseURL()).url) throw new Error(formatMessage(messages.noServer))
      const answer = await loginFactor1(tenant, email, password, true)
      if (answer?.success) {
        // A side errand: the sign-in does not wait for this write, and a failed write does not
        // count as a failed sign-in.
        if (answer.tenantName) keyValue.setItem('tenant', answer.tenantName).catch(() => {})
        await dispatch(login())
      } else setError(formatMessage(messages.emailPasswordNoMatch))
    } catch (failure) {
      // The second argument is the fallback: a 502 that says "Down until 9:00" shows those words,
      // an empty one shows emailPasswordNoMatch.
      setError(getFailureText(failure, messages.emailPasswordNoMatch))
    }
    setIsBusy(false)
  }

  return { email, setEmail, password, setPassword, tenant, setTenant, error, isBusy, canSubmit, handleLogin }
}
