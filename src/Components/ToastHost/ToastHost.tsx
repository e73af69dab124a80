/** Draws the toasts; mounted once, above everything else. */
export function ToastHost() {
  return null
}
