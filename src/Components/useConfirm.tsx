import { createContext, type ReactNode, useCallback, useContext, useEffect, useState } from 'react'
import { onSessionChange } from '@/api/session'
import { ConfirmPopup, type ConfirmPopupProps } from '@/Components/ConfirmPopup/ConfirmPopup'

export interface ConfirmRequest
  extends Pick<ConfirmPopupProps, 'title' | 'message' | 'icon' | 'variant' | 'confirmLabel' | 'cancelLabel'> {
  onConfirm?: () => void
  onCancel?: () => void
}

const ConfirmContext = createContext((_request: ConfirmRequest) => {
  console.warn('[ConfirmPopup] useConfirm called without a provider')
})

/** Gives the function that asks the user a question; the answer comes through the request's handlers. */
export const useConfirm = () => useContext(ConfirmContext)

/** Holds the app's one confirmation dialog. */
export function ConfirmPopupProvider({ children }: { children: ReactNode }) {
  const [request, setRequest] = useState<ConfirmRequest>({})
  const [isVisible, setIsVisible] = useState(false)
  const confirm = useCallback((next: ConfirmRequest) => {
    setRequest(next)
    setIsVisible(true)
  }, [])
  const close = useCallback(() => setIsVisible(false), [])
  // Its screen goes with the session, and the question would stand over the sign-in.
  useEffect(() => onSessionChange(close), [close])
  // The handler runs once the dialog is gone, so that it can navigate or ask the next question.
  const closeThen = (handler?: () => void) => () => {
    close()
    if (handler) setTimeout(handler, 0)
  }
  return (
    <ConfirmContext.Provider value={confirm}>
      {children}
      <ConfirmPopup
        {...request}
        isVisible={isVisible}
        onConfirm={closeThen(request.onConfirm)}
        onCancel={closeThen(request.onCancel)}
        onRequestClose={close}
      />
    </ConfirmContext.Provider>
  )
}
