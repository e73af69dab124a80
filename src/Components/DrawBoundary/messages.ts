/**
 * Texts for the notice that takes the place of something that failed to draw.
 */
export const messages = {
  notShown: { id: 'drawBoundary.notShown', defaultMessage: 'This page could not be shown.' },
  kept: { id: 'drawBoundary.kept', defaultMessage: 'What you scanned here is kept until you leave.' },
  menu: { id: 'drawBoundary.menu', defaultMessage: 'Back to the menu' },
}
