/** A set of listeners for one kind of event. */
export function createListeners<Payload = void>() {
  const listeners = new Set<(payload: Payload) => void>()
  return {
    add(listener: (payload: Payload) => void) {
      // An own function for each addition, so that adding one listener twice and removing it once leaves one.
      const entry = (payload: Payload) => listener(payload)
      listeners.add(entry)
      return () => {
        listeners.delete(entry)
      }
    },
    /** Answers whether anyone listened. */
    tell(payload: Payload) {
      const told = [...listeners]
      for (const listener of told) listener(payload)
      return told.length > 0
    },
  }
}
