interface BackOptions {
  /** For what lies over the screens: asked before any screen, whichever began to listen later. */
  isOverlay?: boolean
}

/**
 * Listens to the hardware back button. The newest listener is asked first; one that answers true ends the matter.
 * Returns the function that removes the listener.
 */
export type OnBack = (listener: () => boolean, options?: BackOptions) => () => void
