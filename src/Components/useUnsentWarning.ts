import { useEffect } from 'react'
import { warnOnExit } from '@/dialogs'
import { globalIntl, goHomeMessages } from '@/i18n'

/** For a screen that loses its scans when it is left: while it holds some, the drawer's ways out say so, and "Logout" asks. */
export function useUnsentWarning(hasScans: boolean) {
  useEffect(() => {
    if (hasScans) return warnOnExit(() => globalIntl.formatMessage(goHomeMessages.scansLost))
  }, [hasScans])
}
