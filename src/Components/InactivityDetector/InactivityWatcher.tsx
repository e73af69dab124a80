/*
 * Covers two ways of being away. With the app in front, the detector reports inactivity and the
 * countdown opens; in the background, the time of leaving is stored and compared on return, which
 * signs out without a countdown.
 */
import { type ReactNode, useCallback, useEffect, useRef } from 'react'
import { onAppStateChange } from '@/platform/appState'
import { persistor, store, useAppDispatch, useAppSelector } from '@/store'
import { logout, setLastActiveTimestamp } from '@/store/auth'
import { isAwayTooLong } from './awayTime'
import { InActivityWrapper } from './InActivityWrapper'
import { InactivityModal, type InactivityModalRef } from './InactivityModal'

const LOGOUT_DELAY_MS = 100

/** Signs a user out who has been away for the tenant's auto-logout period. */
export function InactivityWatcher({ children }: { children: ReactNode }) {
  const dispatch = useAppDispatch()
  const countdown = useRef<InactivityModalRef>(null)
  const isSignedIn = useAppSelector((state) => !!state.auth.user)

  useEffect(() => {
    if (!isSignedIn) return
    return onAppStateChange((appState) => {
      if (appState === 'background') {
        dispatch(setLastActiveTimestamp(Date.now()))
        void persistor.flush() // the next start asks for it, should the app be ended meanwhile
      } else if (isAwayTooLong(store.getState(), Date.now())) setTimeout(() => dispatch(logout()), LOGOUT_DELAY_MS)
    })
  }, [isSignedIn, dispatch])

  // Activity is ignored here, so a touch alone does not close an open countdown. The callback must
  // keep its identity, because the detector starts its time anew whenever onAction changes.
  const onAction = useCallback((isActive: boolean) => {
    if (!isActive) countdown.current?.show()
  }, [])

  return (
    <>
      <InActivityWrapper onAction={onAction}>{children}</InActivityWrapper>
      {isSignedIn && <InactivityModal ref={countdown} />}
    </>
  )
}
