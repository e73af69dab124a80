/*
 * Lets a hidden gesture open a choice of back-end, stores the choice and mirrors it in state for
 * the badge and the modal. Stored values are read once on mount. Custom and local environments
 * need a second step, in which the address is typed and submitted.
 */
import { useCallback, useEffect, useRef, useState } from 'react'
import { Keyboard } from 'react-native'
import { AppConfig } from '@/api/AppConfig'
import { Environments } from '@/api/environments'
import { commonMessages, globalIntl } from '@/i18n'
import { keyValue } from '@/platform/keyValue'
import { toast } from '@/platform/toast'

const TAPS_TO_OPEN = 10
/**
 * The longest pause between two taps: after nine quick taps and a longer wait, the count starts
 * again from one.
 */
const TAP_PAUSE_MS = 500

export const OFFERED_ENVIRONMENTS: string[] = [
  Environments.PROD,
  Environments.PRE_PROD,
  Environments.TEST,
  Environments.CUSTOM,
  Environments.LOCAL,
]

/**
 * These two keep the modal open for an address; the others close it at once.
 */
const hasTypedUrl = (id: string) => id === Environments.CUSTOM || id === Environments.LOCAL

const log = (error: unknown) => console.log('[EnvironmentSwitch]', error)

function tellFailure(error: unknown) {
  log(error)
  toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
}

/** The back-end environment, chosen by staff before signing in: ten quick taps on the title open the choice. */
export function useEnvironmentSwitch() {
  const [environment, setEnvironment] = useState<string>(Environments.PROD)
  const [url, setUrl] = useState('')
  const [isOpen, setIsOpen] = useState(false)
  const [isUrlVisible, setIsUrlVisible] = useState(false)
  const [typedUrl, setTypedUrl] = useState('')
  // A ref, because counting taps needs no redraw.
  const taps = useRef(0)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)

  useEffect(() => {
    const load = async () => {
      const [id, storedUrl] = await Promise.all([
        keyValue.getItem(AppConfig.envId),
        keyValue.getItem(AppConfig.envUrlId),
      ])
      if (id) setEnvironment(id)
      if (storedUrl) setUrl(storedUrl)
    }
    load().catch(log)
    return () => clearTimeout(timer.current)
  }, [])

  // Each tap restarts the timer, so the limit applies between neighboring taps and not to all ten
  // together.
  const tap = useCallback(() => {
    clearTimeout(timer.current)
    timer.current = setTimeout(() => {
      taps.current = 0
    }, TAP_PAUSE_MS)
    taps.current += 1
    if (taps.current < TAPS_TO_OPEN) return
    // Reset here so that reopening takes ten more taps.
    taps.current = 0
    setIsOpen(true)
  }, [])

  const choose = async (id: string) => {
    Keyboard.dismiss()
    // Writes come before the state changes, so a write that fails leaves the old choice on screen.
    await keyValue.setItem(AppConfig.envId, id)
    await keyValue.setItem(AppConfig.envUrlId, '')
    // The custom environment offers the address last submitted for it, or just the scheme to type
    // after.
    const suggested =
      id === Environments.CUSTOM
        ? (await keyValue.getItem(AppConfig.envCustomUrlId)) || 'https://'
        : id === Environments.LOCAL
          ? AppConfig.LOCAL_BASE_URL
          : ''
    setEnvironment(id)
    setUrl(suggested)
    setTypedUrl(suggested)
    setIsUrlVisible(hasTypedUrl(id))
    setIsOpen(hasTypedUrl(id))
  }

  const submitUrl = async () => {
    Keyboard.dismiss()
    // Paths are put behind it, so a final slash would double theirs.
    const address = typedUrl.trim().replace(/\/+$/, '')
    await keyValue.setItem(AppConfig.envUrlId, address)
    // Kept under its own key, since choosing another environment empties the general one.
    if (environment === Environments.CUSTOM) await keyValue.setItem(AppConfig.envCustomUrlId, address)
    setUrl(address)
    setIsUrlVisible(false)
    setIsOpen(false)
  }

  return {
    environment,
    /** What the badge says after the environment's name, if anything. */
    shownUrl: hasTypedUrl(environment) ? url : '',
    isProduction: environment === Environments.PROD,
    isOpen,
    isUrlVisible,
    typedUrl,
    setTypedUrl,
    tap,
    // Failures are caught here, so callers may ignore the promise.
    choose: (id: string) => choose(id).catch(tellFailure),
    submitUrl: () => submitUrl().catch(tellFailure),
    close: () => setIsOpen(false),
  }
}

export type EnvironmentSwitch = ReturnType<typeof useEnvironmentSwitch>
