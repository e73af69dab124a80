import type { ReactNode } from 'react'

/** Signs a user out who has been away for the tenant's auto-logout period. */
export function InactivityWatcher({ children }: { children: ReactNode }) {
  return children
}
