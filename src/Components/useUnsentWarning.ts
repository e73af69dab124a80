import { useEffect } from 'react'
import { warnOnExit } from '@/dialogs'
import { globalIntl, goHomeMessages } from '@/i18n'
import { useEvent } from '@/utils/useEvent'

/**
 * For a screen that loses its scans when it is left: while it holds some, the drawer's ways out say so, and "Logout" asks.
 * A function also tells of those that are not drawn yet.
 */
export function useUnsentWarning(hasScans: boolean | (() => boolean)) {
  const getWarning = useEvent(() => {
    const isLoss = typeof hasScans === 'function' ? hasScans() : hasScans
    return isLoss ? globalIntl.formatMessage(goHomeMessages.scansLost) : ''
  })
  useEffect(() => warnOnExit(getWarning), [getWarning])
}
