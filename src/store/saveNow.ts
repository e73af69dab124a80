import { globalIntl, storeMessages } from '@/i18n'
import { alert } from '@/platform/alert'
import { wait } from '@/utils/wait'
import { SAVE_AGAIN_MS } from './persistence'

/** The slices that hold what users have handed over. */
export type WorkSlice = 'backgroundSync' | 'offlineMode'

let write: () => Promise<string[]> = async () => []

/** The store hands over how it writes itself to the device, so that its slices need not import it. */
export const connectSaving = (flush: typeof write) => {
  write = flush
}

/**
 * Writes the state now, for what must be known even if the app is killed the next moment, and tells whether the slice
 * is on the device. A write that failed is tried again by itself.
 */
export const saveNow = async (slice: WorkSlice | 'auth' | 'halfDone') => !(await write()).includes(slice)

/** As `saveNow`, and the user is told when it did not work. */
export async function saveOrWarn(slice: WorkSlice) {
  const isStored = await saveNow(slice)
  if (!isStored)
    alert(globalIntl.formatMessage(storeMessages.warning), globalIntl.formatMessage(storeMessages.workNotStored))
  return isStored
}

/** Returns when the slice is on the device, or when nobody needs it to be any more. */
export async function waitUntilSaved(slice: WorkSlice, isOver: () => boolean) {
  while (!isOver() && !(await saveNow(slice))) await wait(SAVE_AGAIN_MS)
}
