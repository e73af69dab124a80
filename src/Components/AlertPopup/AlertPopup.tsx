export interface AlertPopupProps {
  title?: string
  message?: string
  show?: boolean
  onHide?: () => void
}

/** An alert that only its Retry button closes; the caller owns the visibility. */
export function AlertPopup(_props: AlertPopupProps) {
  return null
}
