import { useEffect, useRef, useState } from 'react'
import { throwRefusal } from '@/api/throwRefusal'
import { commonMessages, globalIntl } from '@/i18n'
import { useEvent } from '@/utils/useEvent'
import { useReload } from './useReload'

type Change<Row> = (rows: Row[]) => Row[]

interface LoadedListOptions<Row> {
  onLoaded?: (rows: Row[]) => void
  /** `rows` are the ones that stay. */
  onFailed?: (error: unknown, rows: Row[]) => void
}

/** A list that the service gives in one piece. It is loaded when the screen opens; a failure leaves it as it was. */
export function useLoadedList<Row>(
  fetchRows: () => Promise<Row[] | string>,
  { onLoaded, onFailed }: LoadedListOptions<Row> = {},
) {
  const [shown, setShown] = useState({ rows: [] as Row[], isLoading: true, hasFailed: false })
  const held = useRef({
    rows: shown.rows,
    isLoaded: false,
    /** of the latest load */
    failure: undefined as { error: unknown } | undefined,
    running: undefined as Promise<void> | undefined,
    /** made since the running load was sent */
    changes: undefined as Change<Row>[] | undefined,
  }).current

  const load = useReload(async () => {
    const changes: Change<Row>[] = []
    held.changes = changes
    setShown((before) => ({ ...before, isLoading: true, hasFailed: false }))
    try {
      const answer = await fetchRows()
      throwRefusal(answer)
      if (!Array.isArray(answer)) throw new Error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
      // The answer may be older than what happened while it was on its way.
      held.rows = changes.reduce((rows, change) => change(rows), answer)
      held.isLoaded = true
      held.failure = undefined
      setShown({ rows: held.rows, isLoading: false, hasFailed: false })
      onLoaded?.(held.rows)
    } catch (error) {
      held.failure = { error }
      setShown({ rows: held.rows, isLoading: false, hasFailed: true })
      onFailed?.(error, held.rows)
    } finally {
      held.changes = undefined
    }
  })

  const reload = useEvent(() => {
    held.running = load()
  })
  useEffect(reload, [reload])

  /** For what the user or a live update changed. A load under way does not undo it. */
  const changeRows = useEvent((change: Change<Row>) => {
    held.changes?.push(change)
    const rows = change(held.rows)
    if (rows === held.rows) return
    held.rows = rows
    setShown((before) => ({ ...before, rows }))
  })

  /**
   * The rows as they are now, for a scan. It waits for the first load, tries a failed one again, and throws if in vain.
   * With `isFresh` they are from a load that began after the call.
   */
  const getRows = useEvent(async ({ isFresh = false }: { isFresh?: boolean } = {}) => {
    if (isFresh || !held.isLoaded) {
      if (isFresh || !held.changes) reload()
      await held.running
      if (held.failure) throw held.failure.error
    }
    return held.rows
  })

  return { ...shown, reload, changeRows, getRows }
}

export type LoadedList<Row> = ReturnType<typeof useLoadedList<Row>>
