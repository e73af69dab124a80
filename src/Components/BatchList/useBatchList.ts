import { useState } from 'react'
import { getFailureText } from '@/api/getFailureText'
import { showAlert } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { drawInSteps } from '@/utils/drawInSteps'
import { batchListMessages } from './messages'

/** More than anybody types on purpose; a barcode that lands in the field is above it. */
export const MAX_TYPED_QUANTITY = 99_999

/** For a submit that went wrong for some codes: throws one error with a line for each. */
export function throwFailures(failures: Map<string, unknown>) {
  if (failures.size) throw new Error([...failures].map(([tag, error]) => `${tag}: ${getFailureText(error)}`).join('\n'))
}

function createBatchList<Row>(onRows: (rows: Row[]) => void, onBusy: (isBusy: boolean) => void) {
  let rows: Row[] = []
  let isSubmitting = false
  const lookups = new Set<Promise<unknown>>()
  const drawing = drawInSteps(() => onRows(rows))

  return {
    /** The rows of this moment, drawn or not. */
    getRows: () => rows,
    /** What the user corrects is drawn at once: a field that is typed in would lose letters. */
    update(change: (rows: Row[]) => Row[]) {
      rows = change(rows)
      drawing.now()
    },
    /** For scans and their look-ups, thousands of which may come in a row. */
    collect(change: (rows: Row[]) => Row[]) {
      rows = change(rows)
      drawing.soon()
    },
    /** A submit waits for this look-up, which meets its own failures. */
    track(lookup: Promise<unknown>) {
      lookups.add(lookup)
      void lookup.finally(() => lookups.delete(lookup))
    },
    hasLookups: () => lookups.size > 0,
    /** Runs `send` once the look-ups are through, unless a submit is under way. What it throws is shown. */
    async submit(send: () => unknown) {
      if (isSubmitting) return
      isSubmitting = true
      onBusy(true)
      try {
        while (lookups.size) await Promise.all(lookups)
        await send()
      } catch (error) {
        showAlert({ title: globalIntl.formatMessage(batchListMessages.submitFailed), message: getFailureText(error) })
      }
      isSubmitting = false
      onBusy(false)
    },
  }
}

/** The rows of a `BatchList`, which look-ups change side by side. `list` and its functions never change. */
export function useBatchList<Row>() {
  const [rows, setRows] = useState<Row[]>([])
  const [isBusy, setIsBusy] = useState(false)
  const [list] = useState(() => createBatchList<Row>(setRows, setIsBusy))
  return { rows, isBusy, list }
}
