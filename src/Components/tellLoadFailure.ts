import { toastFailure } from './toastFailure'

/** A list tells of its failure below its rows, where nobody may be looking: with rows, a toast says that they are old. */
export function tellLoadFailure(error: unknown, rows: unknown[]) {
  if (rows.length) toastFailure(error)
}
