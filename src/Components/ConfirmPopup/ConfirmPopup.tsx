export interface ConfirmPopupProps {
  isVisible: boolean
  title?: string
  message?: string
  /** glyph name of the line-icon font */
  icon?: string
  variant?: 'primary' | 'destructive'
  cancelLabel?: string
  confirmLabel?: string
  hideCancel?: boolean
  onConfirm?: () => void
  onCancel?: () => void
  onRequestClose?: () => void
  testID?: string
}

export function ConfirmPopup(_props: ConfirmPopupProps) {
  return null
}
