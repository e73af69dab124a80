import { useCallback, useState } from 'react'
import { getErrorText } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import type { Gs1Fields } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'
import { toast } from '@/platform/toast'
import type { ScanEntry } from './scanEntry'
import { findEntry, pairKeyOf } from './scanList'
import { isOutOfTolerance } from './tolerance'
import { useEvent } from './useEvent'
import type { ScanList } from './useScanList'

interface Decision {
  tag: string
  gs1: Gs1Fields
  /** One more unit of a listed entry, which is not counted yet; else the entry itself is in question. */
  isRepeat: boolean
}

/** Goods that arrive too long after their expiry: the user decides on one after the other. */
export function useTolerance({ getList, dispatch }: ScanList, title: string | undefined, openedAt: Date) {
  const [decisions, setDecisions] = useState<Decision[]>([])
  const [decision] = decisions

  /** Asks the user when the rule says so; the answer decides what becomes of the scan. */
  const checkTolerance = useEvent((item: Partial<ScanEntry> | undefined, next: Decision) => {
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
    dismiss()
    if (isRepeat) return
    const { quantityChange = 0 } = findEntry(getList(), tag, gs1) ?? {}
    dispatch({ type: quantityChange > 1 ? 'DECREMENT_VARIANT' : 'REMOVE', tag, gs1 })
  }

  return {
    isAsking: !!decision,
    checkTolerance,
    acceptAction,
    cancelAction,
    dismiss,
    forgetDecisions: useCallback(() => setDecisions([]), []),
  }
}
