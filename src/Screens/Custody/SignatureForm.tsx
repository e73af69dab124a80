/*
 * Collects a comment and a drawn signature, asks for confirmation and passes both on once. With a
 * stroke on the pad, Confirm asks the pad to save its image, and the image comes back through
 * onSave to askToSubmit. Without one, askToSubmit is called directly with the comment alone.
 */
import { type ReactNode, useRef, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { Button } from '@/Components/Button/Button'
import type { SignaturePadHandle } from '@/Components/SignaturePad/SignaturePad'
import { showConfirmation } from '@/dialogs'
import { ButtonRow, CommentField, Field, FormBody, Statement } from './FormParts'
import { custodyMessages } from './messages'
import { type Signature, SignatureField } from './SignatureField'

export interface Confirmation {
  /** as typed */
  comment: string
  signature?: Signature
}

interface SignatureFormProps {
  labels: Record<'comment' | 'signature' | 'confirm' | 'reset', MessageDescriptor>
  /** a comment may stand in for the signature; Reset then clears both */
  isCommentEnough?: boolean
  /** under the pad */
  statement?: string
  /** called once, after the user has said yes */
  onSubmit: (confirmation: Confirmation) => void
  /** above the comment */
  children: ReactNode
}

/** Takes an owner's comment and signature. */
export function SignatureForm({ labels, isCommentEnough = false, statement, onSubmit, children }: SignatureFormProps) {
  const { formatMessage } = useIntl()
  const pad = useRef<SignaturePadHandle>(null)
  // A ref and not state, because a second yes may arrive before a render and must already see the
  // change.
  const isSubmitted = useRef(false)
  const [comment, setComment] = useState('')
  const [hasStroke, setHasStroke] = useState(false)
  // Blanks do not count as a comment. With isCommentEnough, "ok" enables Confirm without a stroke
  // and "  " does not; without it, only a stroke does.
  const canConfirm = hasStroke || (isCommentEnough && !!comment.trim())

  const askToSubmit = (signature?: Signature) =>
    showConfirmation({
      title: formatMessage(custodyMessages.attention),
      message: formatMessage(custodyMessages.areYouSureSubmit),
      onSuccessPress: () => {
        // The pad takes a moment to answer, so a double tap asks twice.
        if (isSubmitted.current) return
        // Set before the callback runs and not cleared again, so a form submits at most once for
        // as long as it is mounted.
        isSubmitted.current = true
        onSubmit({ comment, signature })
      },
    })

  // The pad's drawing and hasStroke are separate, so both are cleared; a stroke left marked would
  // have Confirm save an empty pad, which gives no answer.
  function reset() {
    pad.current?.resetImage()
    setHasStroke(false)
    if (isCommentEnough) setComment('')
  }

  return (
    <FormBody>
      {children}
      <CommentField label={formatMessage(labels.comment)} value={comment} onChange={setComment} />
      <Field label={formatMessage(labels.signature)}>
        <SignatureField ref={pad} onStroke={() => setHasStroke(true)} onSave={askToSubmit} />
      </Field>
      {!!statement && <Statement>{statement}</Statement>}
      <ButtonRow>
        <Button
          disabled={!canConfirm}
          greyOnDisabled
          onPress={() => (hasStroke ? pad.current?.saveImage() : askToSubmit())}
        >
          {formatMessage(labels.confirm)}
        </Button>
        <Button outline onPress={reset}>
          {formatMessage(labels.reset)}
        </Button>
      </ButtonRow>
    </FormBody>
  )
}
