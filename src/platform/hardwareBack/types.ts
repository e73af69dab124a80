/**
 * Listens to the hardware back button. The newest listener is asked first; one that answers true ends the matter.
 * Returns the function that removes the listener.
 */
export type OnBack = (listener: () => boolean) => () => void
