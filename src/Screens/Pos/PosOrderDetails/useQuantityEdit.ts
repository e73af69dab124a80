import { useRef, useState } from 'react'
import { acceptQuantityText } from '@/Screens/Pos/quantities'
import { useEvent } from '@/utils/useEvent'

interface Edit {
  lineId: string
  text: string
}

/**
 * What is typed into the quantity fields. It lies over the lines and never in them: a load cannot wipe it, and an edit
 * that comes to nothing needs no undoing. `send` settles when the line holds the outcome.
 */
export function useQuantityEdit(isReturn: boolean, send: (lineId: string, quantity: number) => Promise<void>) {
  /** A line's latest edit, until that has been sent or given up. */
  const [edits, setEdits] = useState<Edit[]>([])
  const unsent = useRef<Edit>(undefined)

  /** Sends what was typed, once, however many ways the editing ends. An empty field, "-" and 0 send nothing. */
  const endEdit = useEvent(() => {
    const edit = unsent.current
    if (!edit) return
    unsent.current = undefined
    const forget = () => setEdits((before) => before.filter((other) => other !== edit))
    const quantity = Number(edit.text)
    if (quantity) void send(edit.lineId, quantity).then(forget)
    else forget()
  })

  const type = useEvent((lineId: string, typed: string) => {
    const text = acceptQuantityText(typed, isReturn)
    if (text === undefined) return
    // A row that was scrolled or searched away has not told that its editing ended.
    if (unsent.current?.lineId !== lineId) endEdit()
    const edit = { lineId, text }
    unsent.current = edit
    setEdits((before) => [...before.filter((other) => other.lineId !== lineId), edit])
  })

  return { edits, type, endEdit }
}
