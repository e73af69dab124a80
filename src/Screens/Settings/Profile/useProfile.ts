/*
 * Holds the state and submit rules of the two profile forms. Each form hook owns its fields and
 * runs its request through its own useSave, which tracks the busy flag and turns the outcome into
 * an alert.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import { changePassword, saveUser } from '@/api/user'
import { validateEmail } from '@/constants'
import { commonMessages } from '@/i18n'
import { useAppSelector } from '@/store'
import { messages } from './messages'

const MIN_PASSWORD_LENGTH = 8

/**
 * Without a message the alert is a bare title, as after a save that was answered.
 */
export interface ProfileAlert {
  title: string
  message?: string
}

/** Runs one section's save: busy meanwhile, and its outcome told. */
function useSave(setAlert: (alert: ProfileAlert) => void) {
  const { formatMessage } = useIntl()
  const [isBusy, setIsBusy] = useState(false)
  // Takes a function, not a running promise, so that the request starts after the busy flag is set
  // and even a synchronous throw lands in the catch.
  const save = async (call: () => Promise<{ success: boolean }>, onSuccess?: () => void) => {
    setIsBusy(true)
    try {
      const answer = await call()
      if (answer?.success) onSuccess?.()
      setAlert({ title: formatMessage(answer?.success ? commonMessages.success : commonMessages.error) })
    } catch (error) {
      setAlert({ title: formatMessage(commonMessages.error), message: getErrorText(error) })
    }
    // Reached after failure too, since the catch does not rethrow; otherwise the form would stay
    // disabled.
    setIsBusy(false)
  }
  return [isBusy, save] as const
}

export function useDetails(setAlert: (alert: ProfileAlert) => void) {
  const { formatMessage } = useIntl()
  const user = useAppSelector((state) => state.auth.user)
  // Seeds the field on the first render only, so a later change of the stored user does not
  // overwrite what is being typed.
  const [email, setEmail] = useState(user?.email ?? '')
  const [mobile, setMobile] = useState(user?.mobile ?? '')
  const [isBusy, save] = useSave(setAlert)
  const submit = () => {
    if (validateEmail(email)) return save(() => saveUser({ email, mobile }))
    setAlert({ title: formatMessage(commonMessages.error), message: formatMessage(messages.invalidEmail) })
  }
  return { email, setEmail, mobile, setMobile, isBusy, canSubmit: !isBusy && !!email.trim(), submit }
}

export function usePassword(setAlert: (alert: ProfileAlert) => void) {
  const [current, setCurrent] = useState('')
  const [next, setNext] = useState('')
  const [confirmation, setConfirmation] = useState('')
  const [isBusy, save] = useSave(setAlert)
  const isMismatch = confirmation !== next
  const isLongEnough = [current, next, confirmation].every((text) => text.length >= MIN_PASSWORD_LENGTH)
  // Must keep its identity between renders: a new function would make the focus effect run its
  // cleanup and wipe the fields at each keystroke.
  const clear = useCallback(() => {
    setCurrent('')
    setNext('')
    setConfirmation('')
  }, [])
  // The drawer keeps the screen, and whoever opens it next could have the passwords shown.
  useFocusEffect(useCallback(() => clear, [clear]))
  // The fields are emptied on success only, so a refused password can be corrected.
  const submit = () => save(() => changePassword({ currentPassword: current, newPassword: next }), clear)
  return {
    current,
    setCurrent,
    next,
    setNext,
    confirmation,
    setConfirmation,
    isBusy,
    hasMismatch: !!confirmation && isMismatch,
    canSubmit: !isBusy && isLongEnough && !isMismatch,
    submit,
  }
}
