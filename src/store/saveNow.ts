let write: () => Promise<unknown> = async () => {}

/** The store hands over how it writes itself to the device, so that its slices need not import it. */
export const connectSaving = (flush: () => Promise<unknown>) => {
  write = flush
}

/** Writes the state now, for what must be known even if the app is killed the next moment. */
export async function saveNow() {
  try {
    await write()
  } catch (error) {
    console.error('[saveNow]', error) // the next change tries again
  }
}
