import type { ReactNode } from 'react'
import { useAppSelector } from '@/store'
import { getPeriodMs, TIMEOUT_SECONDS } from './awayTime'
import { InactivityDetector } from './InactivityDetector'

interface InActivityWrapperProps {
  onAction: (isActive: boolean) => void
  children: ReactNode
}

/** Watches for touches while a user with an auto-logout period is signed in. */
export function InActivityWrapper({ onAction, children }: InActivityWrapperProps) {
  const periodMs = useAppSelector((state) => (state.auth.user ? getPeriodMs(state) : 0))
  const restart = useAppSelector((state) => state.application.resetAppInactivityTimeout)
  // The detector is there in any case: putting it around the screens later would mount them all anew.
  return (
    <InactivityDetector
      limitMs={periodMs ? periodMs - TIMEOUT_SECONDS * 1000 : undefined}
      restart={restart}
      onAction={onAction}
    >
      {children}
    </InactivityDetector>
  )
}
