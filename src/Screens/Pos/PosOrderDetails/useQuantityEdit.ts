import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { showAlert } from '@/dialogs'
import { posOrderMessages } from '@/Screens/Pos/messages'
import { acceptQuantityText, isQuantity } from '@/Screens/Pos/quantities'
import { useEvent } from '@/utils/useEvent'

/** The number that stands in a field; nothing where the screen can't vouch for it. */
type Shown = number | undefined

interface Edit {
  lineId: string
  /** What stands in the field; nothing leaves it to the line. */
  text?: string
  isTyped?: true
  /** What the field showed when it was touched. */
  corrected: Shown | Promise<Shown>
  /** Once sent: what it has left in the field. */
  outcome?: Promise<Shown>
}

interface QuantityEditOptions {
  isReturn: boolean
  getShownQuantity: (lineId: string) => Shown
  /** Settles when the line holds the outcome. Gives the number when that is what was typed. */
  send: (lineId: string, quantity: number, corrected: Edit['corrected']) => Promise<Shown>
}

/**
 * What is typed into the quantity fields. It lies over the lines and never in them: a load cannot wipe it, and an edit
 * that comes to nothing needs no undoing.
 */
export function useQuantityEdit({ isReturn, getShownQuantity, send }: QuantityEditOptions) {
  const { formatMessage } = useIntl()
  /** The latest first. One is in here until it is booked or given up: the one before it then shows again. */
  const [edits, setEdits] = useState<Edit[]>([])
  const unsent = useRef<Edit>(undefined)

  /** Sends what was typed, once, however many ways the editing ends. An empty field, "-" and 0 send nothing. */
  const endEdit = useEvent(() => {
    const edit = unsent.current
    if (!edit) return
    unsent.current = undefined
    const forget = () => setEdits((before) => before.filter((other) => other !== edit))
    const quantity = edit.isTyped ? Number(edit.text) : 0
    if (quantity && isQuantity(quantity)) {
      edit.outcome = send(edit.lineId, quantity, edit.corrected)
      void edit.outcome.then(forget)
      setEdits((before) => [...before]) // one of them is being sent now
      return
    }
    forget()
    if (quantity) showAlert({ message: formatMessage(posOrderMessages.invalidQuantity) })
  })

  function change(edit: Edit) {
    const last = unsent.current
    unsent.current = edit
    setEdits((before) => [edit, ...before.filter((other) => other !== last)])
    return edit
  }

  /** The field is touched: its number stands still from now on, whatever is read meanwhile. */
  const begin = useEvent((lineId: string) => {
    if (unsent.current?.lineId === lineId) return unsent.current
    // A row that was scrolled or searched away has not told that its editing ended.
    endEdit()
    const sent = edits.find((edit) => edit.lineId === lineId && edit.outcome)
    const shown = getShownQuantity(lineId)
    return change({ lineId, text: sent?.text ?? shown?.toString(), corrected: sent?.outcome ?? shown })
  })

  const type = useEvent((lineId: string, typed: string) => {
    const text = acceptQuantityText(typed, isReturn)
    // On a device a field may keep the focus after its edit has ended.
    if (text !== undefined) change({ ...begin(lineId), text, isTyped: true })
  })

  return { edits, isSending: edits.some(({ outcome }) => outcome), begin, type, endEdit }
}
