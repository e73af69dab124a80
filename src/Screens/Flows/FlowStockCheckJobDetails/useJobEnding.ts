import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { useUnsentScans } from '@/Components/useUnsentScans'
import type { Flow } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useHandOver } from '@/store/handOver'
import { wait } from '@/utils/wait'
import type { Count } from './count'
import { messages } from './messages'
import { type Dialog, type DialogKind, getDialogOptions, getNextDialog, type JobOption } from './optionDialogs'
import type { JobScans } from './useJobScans'

/** The dialog closes, and the last reads of a trigger just released come in. */
const START_DELAY_MS = 400

interface Options {
  flow: Flow
  jobId: string
  count: Count
  scans: JobScans
  location: { barcode: string; askForNext: () => void }
}

/** From "Enter" or the back button to the job list: the write-off reason, the submit and the questions after it. */
export function useJobEnding({ flow, jobId, count, scans, location }: Options) {
  const { formatMessage } = useIntl()
  const { addBackgroundTask } = useHandOver()
  const { settings } = flow
  const reasons = settings?.reasonForWriteOffOptions ?? []
  const [reason, setReason] = useState('')
  const [dialog, setDialog] = useState<Dialog>({ kind: 'exit', flexDirection: 'column' })
  const [isDialogOpen, setIsDialogOpen] = useState(false)
  const [isSubmitting, setIsSubmitting] = useState(false)

  const job = { flowId: flow._id, orderId: jobId }
  const completion = settings?.canCompleteThroughApp ? 'complete' : 'completeForUser'
  const goToJobs = () => navigateTo('FlowStockCheckScreen', { flow })
  const show = (kind: DialogKind) => {
    setDialog((before) => getNextDialog(kind, before))
    setIsDialogOpen(true)
  }

  async function whileBusy(work: () => Promise<void>) {
    setIsSubmitting(true)
    try {
      await wait(START_DELAY_MS)
      await work()
    } catch (error) {
      scans.open()
      alert(getFailureText(error, messages.somethingWentWrongLower))
    } finally {
      setIsSubmitting(false)
    }
  }

  async function handOver() {
    const items = await count.takeUnsent(location.barcode)
    const dataToSend = { ...job, items, ...(reason && { reasonForWriteOff: reason }) }
    if (items.length) await addBackgroundTask({ processName: flow.type, dataToSend })
  }

  const submitAnd = (goOn: () => void) =>
    whileBusy(async () => {
      await scans.close()
      await handOver()
      goOn()
    })

  // A session that ends by itself asks nobody: the count is saved as by "Save and Exit", and shows at the next visit.
  function keepForOwner() {
    if (!location.barcode) return
    scans
      .takeWaiting()
      .then(handOver)
      .catch((error) => alert(getFailureText(error, messages.somethingWentWrongLower)))
  }
  useUnsentScans(() => !isSubmitting && (count.hasUnsent || scans.areWaiting()), keepForOwner)

  const complete = () =>
    whileBusy(async () => {
      const ending = dialog.kind === 'complete' ? '_complete' : '_complete_for_user'
      await addBackgroundTask({ processName: `${flow.type}${ending}`, dataToSend: job })
      goToJobs()
    })

  const isAboutLocation = dialog.kind === 'scanAnotherLocation'
  const actions: Record<JobOption['id'], () => unknown> = {
    cancel: () => {},
    leave: () => navigateTo('Home'),
    saveAndExit: () => submitAnd(goToJobs),
    save: () => submitAnd(() => show(settings?.dontAllowAdditionalLocation ? completion : 'scanAnotherLocation')),
    yes: isAboutLocation ? location.askForNext : complete,
    no: isAboutLocation ? () => show(completion) : goToJobs,
  }

  const askToLeave = () => {
    if (!isSubmitting && !isDialogOpen) show('exit')
  }
  useBackButtonHandler({ isHandleManually: true, onAction: askToLeave })

  const { hasUnsent } = count
  const options = useMemo(
    () => getDialogOptions(dialog, { settings, hasUnsent }, formatMessage),
    [dialog, settings, hasUnsent, formatMessage],
  )

  return {
    writeOff: { reasons, reason, setReason },
    isSubmitting,
    askToLeave,
    askToSubmit: () =>
      reasons.length && !reason ? alert(formatMessage(messages.writeOffReasonRequired)) : show('submit'),
    dialog: {
      isVisible: isDialogOpen,
      options,
      onRequestClose: () => setIsDialogOpen(false),
      onOptionPress: ({ id }: JobOption) => void actions[id](),
    },
  }
}
