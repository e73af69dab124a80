/** A round help button floating at the lower right; it opens a popover with the text. */
export function HelpPopoverFloatingBtn(_props: { helpText: string }) {
  return null
}
