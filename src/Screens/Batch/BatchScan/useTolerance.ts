import { useCallback, useState } from 'react'
import { toastFailure } from '@/Components/toastFailure'
import type { Gs1Fields, InventoryRecord } from '@/constants'
import { lookUpItem } from '@/scanning/findItem'
import { isOutOfTolerance } from '@/scanning/tolerance'
import { useEvent } from '@/utils/useEvent'
import { pairKeyOf } from './scanList'
import type { ScanList } from './useScanList'

interface Decision {
  tag: string
  gs1: Gs1Fields
  /** The units of one more scan of a listed entry, not counted yet. Without them, the entry itself waits for the answer. */
  repeatQuantity?: number
}

/** An entry is asked about once; each further scan of it is a question of its own. */
const isSameQuestion = (one: Decision, other: Decision) =>
  !one.repeatQuantity && !other.repeatQuantity && pairKeyOf(one.tag, one.gs1) === pairKeyOf(other.tag, other.gs1)

/** Asks the user about a scan when the rule says so, and tells whether it does. */
export type AskIfOutOfTolerance = (item: Partial<InventoryRecord> | null | undefined, scan: Decision) => boolean

/** Goods that arrive too long after their expiry: the user decides on one after the other. */
export function useTolerance({ dispatch }: ScanList, title: string | undefined, openedAt: Date) {
  const [decisions, setDecisions] = useState<Decision[]>([])
  const [decision] = decisions

  const askIfOutOfTolerance: AskIfOutOfTolerance = useEvent((item, next) => {
    if (!isOutOfTolerance(title, item, next.gs1, openedAt)) return false
    setDecisions((pending) => (pending.some((one) => isSameQuestion(one, next)) ? pending : [...pending, next]))
    return true
  })

  const dismiss = useCallback(() => setDecisions(([, ...rest]) => rest), [])

  async function acceptAction() {
    if (!decision) return
    const { tag, gs1, repeatQuantity } = decision
    dismiss()
    // At once: its item is known, and "Enter" would book the list without units that wait for a reply.
    if (repeatQuantity) return dispatch({ type: 'INCREMENT_VARIANT', tag, gs1, qty: repeatQuantity })
    try {
      const inventoryItem = await lookUpItem(tag)
      dispatch({ type: 'MARK_FETCHED_ACCEPT', tag, gs1, inventoryItem })
    } catch (error) {
      toastFailure(error)
    }
  }

  function cancelAction() {
    if (!decision) return
    const { tag, gs1, repeatQuantity } = decision
    if (!repeatQuantity) dispatch({ type: 'REMOVE', tag, gs1 })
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
