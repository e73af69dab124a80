/** The header bar of the main stack. */
export function Navigation() {
  return null
}
