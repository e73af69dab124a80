import { useEffect } from 'react'
import { wasWorkGivenUp } from '@/api/session'
import { warnOnExit } from '@/dialogs'
import { globalIntl, goHomeMessages } from '@/i18n'
import { useHandOver } from '@/store/handOver'
import { useEvent } from '@/utils/useEvent'

/**
 * For a screen that loses its scans when it is left. While `hasScans` says so, or gives words of its own for it, every
 * question before leaving does too, and "Logout" asks. A session that ends by itself asks nobody: with scans in hand
 * `onCutOff` is called then, to hand them over or to name them.
 */
export function useUnsentScans(hasScans: (isLogout: boolean) => boolean | string, onCutOff = () => {}) {
  const { isSignedOut } = useHandOver()
  const getWarning = useEvent((isLogout: boolean) => {
    const loss = hasScans(isLogout)
    return loss === true ? globalIntl.formatMessage(goHomeMessages.scansLost) : loss || ''
  })
  useEffect(() => warnOnExit(getWarning), [getWarning])

  const tellCutOff = useEvent(() => {
    if (isSignedOut() && !wasWorkGivenUp() && hasScans(true)) onCutOff()
  })
  useEffect(() => tellCutOff, [tellCutOff])
}
