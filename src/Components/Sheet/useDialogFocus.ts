import { useEffect } from 'react'
import { AccessibilityInfo, type ViewProps } from 'react-native'

/** Properties of a dialog's frame; tells a screen reader that the dialog has opened. */
export function useDialogFocus(isOpen: boolean, label: string | undefined, _onRequestClose: () => void): ViewProps {
  useEffect(() => {
    if (isOpen && label) AccessibilityInfo.announceForAccessibility(label)
  }, [isOpen, label])
  return {}
}
