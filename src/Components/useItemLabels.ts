import { useRef, useState } from 'react'
import { addLabelToItem, removeLabelFromItem } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import type { Label } from '@/constants'
import { useEvent } from '@/utils/useEvent'
import { toastFailure } from './toastFailure'

/**
 * The labels that an item carries; some services give their ids in place of records. A change shows at once. When its
 * request fails it is put back and told, and `addLabel` or `removeLabel` answers false.
 */
export function useItemLabels(itemId: string, labels: (Pick<Label, '_id'> | string)[] = []) {
  const [shown, setShown] = useState(new Map<string, boolean>())
  const stored = useRef(new Map<string, boolean>())
  const lastChanges = useRef(new Map<string, Promise<boolean>>())
  const carried = labels.map((label) => (typeof label === 'string' ? label : label._id))
  const show = (labelId: string, isOn: boolean) => setShown((before) => new Map(before).set(labelId, isOn))

  function change(labelId: string, isOn: boolean) {
    show(labelId, isOn)
    const send = async () => {
      try {
        throwUnsuccessful(await (isOn ? addLabelToItem : removeLabelFromItem)(itemId, labelId))
        stored.current.set(labelId, isOn)
        return true
      } catch (error) {
        const isLast = lastChanges.current.get(labelId) === outcome
        if (isLast) show(labelId, stored.current.get(labelId) ?? carried.includes(labelId))
        toastFailure(error)
        return false
      }
    }
    // Two changes of one label must not overtake each other on the way.
    const outcome: Promise<boolean> = lastChanges.current.get(labelId)?.then(send) ?? send()
    lastChanges.current.set(labelId, outcome)
    return outcome
  }

  return {
    selectedLabels: [...new Set([...carried, ...shown.keys()])].filter((labelId) => shown.get(labelId) ?? true),
    addLabel: useEvent((labelId: string) => change(labelId, true)),
    removeLabel: useEvent((labelId: string) => change(labelId, false)),
  }
}
