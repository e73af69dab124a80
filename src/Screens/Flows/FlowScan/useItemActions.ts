import { useMemo, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { addFlowOrderComment, addFlowOrderLabel, addFlowOrderPhoto, removeFlowOrderLabel } from '@/api/flows'
import { getFailureText } from '@/api/getFailureText'
import { throwUnsuccessful } from '@/api/throwRefusal'
import type { FlowOrderItem, PhotoFile } from '@/constants'
import { showAlert } from '@/dialogs'
import { useAppSelector } from '@/store'
import { messages } from './messages'
import type { Step } from './useStep'
import type { StepOrder } from './useStepOrder'

/** The line in the item detail sheet, and the comments, labels and photos that it is given there. */
export function useItemActions({ flowId, orderId }: Step, { ledger, refresh }: StepOrder) {
  const { formatMessage } = useIntl()
  const tenantLabels = useAppSelector((state) => state.application.labels)
  const [opened, setOpened] = useState<{ line: FlowOrderItem; variant?: object }>()
  const [isBusy, setIsBusy] = useState(false)
  const line = opened && (ledger.getLine(opened.line._id)?.item ?? opened.line)
  const details = useMemo(() => line && { ...line, variant: opened?.variant }, [line, opened])

  async function run(
    act: (line: FlowOrderItem) => Promise<void>,
    done: MessageDescriptor,
    failed: MessageDescriptor = messages.somethingWentWrong,
  ) {
    if (!line) return
    setIsBusy(true)
    try {
      await act(line)
      showAlert({ title: formatMessage(done) })
    } catch (error) {
      showAlert({ title: getFailureText(error, failed) })
    } finally {
      setIsBusy(false)
    }
  }

  const addComment = (comment: string) =>
    run(
      async ({ _id }) => {
        const answer = await addFlowOrderComment(flowId, orderId, _id, comment)
        if (!answer?.success) throw new Error(answer?.message)
      },
      messages.commentAdded,
      messages.failedToSubmitComment,
    )

  const setLabels = (chosen: string[]) =>
    run(async ({ _id, labels = [] }) => {
      const held = labels.map((label) => label._id)
      const added = chosen.filter((id) => !held.includes(id))
      const removed = (tenantLabels ?? []).filter((label) => held.includes(label._id) && !chosen.includes(label._id))
      try {
        for (const id of added) throwUnsuccessful(await addFlowOrderLabel(flowId, orderId, _id, id))
        for (const label of removed) throwUnsuccessful(await removeFlowOrderLabel(flowId, orderId, _id, label._id))
      } finally {
        refresh() // the calls before a failure stay made
      }
    }, messages.labelsUpdated)

  async function addPhotos(photos: PhotoFile[]) {
    if (!photos.length) return
    await run(async ({ _id }) => {
      for (const photo of photos) throwUnsuccessful(await addFlowOrderPhoto(flowId, orderId, _id, photo))
    }, messages.photoAdded)
  }

  return {
    details,
    isBusy,
    open: (item: FlowOrderItem, variant?: object) => setOpened({ line: item, variant }),
    close: () => setOpened(undefined),
    addComment,
    setLabels,
    addPhotos,
  }
}
