import { useCallback, useState } from 'react'
import { getErrorText } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import type { Gs1Fields, InventoryRecord } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'
import { toast } from '@/platform/toast'
import { useEvent } from '@/utils/useEvent'
import { findEntry, pairKeyOf } from './scanList'
import { isOutOfTolerance } from './tolerance'
import type { ScanList } from './useScanList'

interface Decision {
  tag: string
  gs1: Gs1Fields
  /** One more unit of a listed entry, which is not counted yet; else the entry itself, which waits for the answer. */
  isRepeat: boolean
}

/** Asks the user about a scan when the rule says so, and tells whether it does. */
export type AskIfOutOfTolerance = (item: Partial<InventoryRecord> | null | undefined, scan: Decision) => boolean

/** Goods that arrive too long after their expiry: the user decides on one after the other. */
export function useTolerance({ getList, dispatch }: ScanList, title: string | undefined, openedAt: Date) {
  const [decisions, setDecisions] = useState<Decision[]>([])
  const [decision] = decisions

  const askIfOutOfTolerance: AskIfOutOfTolerance = useEvent((item, next) => {
    if (!isOutOfTolerance(title, item, next.gs1, openedAt)) return false
    const key = pairKeyOf(next.tag, next.gs1)
    setDecisions((pending) => [...pending.filter(({ tag, gs1 }) => pairKeyOf(tag, gs1) !== key), next])
    return true
  })

  const dismiss = useCallback(() => setDecisions(([, ...rest]) => rest), [])

  async function acceptAction() {
    if (!decision) return
    const { tag, gs1, isRepeat } = decision
    dismiss()
    try {
      const inventoryItem = await getInventoryItem(tag)
      if (isRepeat) dispatch({ type: 'INCREMENT_VARIANT', tag, gs1 })
      else dispatch({ type: 'MARK_FETCHED_ACCEPT', tag, gs1, inventoryItem })
    } catch (error) {
      toast.error(getErrorText(error) || globalIntl.formatMessage(commonMessages.somethingWentWrong))
    }
  }

  function cancelAction() {
    if (!decision) return
    const { tag, gs1, isRepeat } = decision
    const { quantityChange = 0 } = findEntry(getList(), tag, gs1) ?? {}
    // One unit goes; those that are left of the entry wait for an answer of their own.
    if (!isRepeat && quantityChange > 1) return dispatch({ type: 'DECREMENT_VARIANT', tag, gs1 })
    if (!isRepeat) dispatch({ type: 'REMOVE', tag, gs1 })
    dismiss()
  }

  return {
    decision,
    askIfOutOfTolerance,
    acceptAction,
    cancelAction,
    dismiss,
    forgetDecisions: useCallback(() => setDecisions([]), []),
  }
}
