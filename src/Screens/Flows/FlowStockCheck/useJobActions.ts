import { useState } from 'react'
import { useIntl } from 'react-intl'
import { useStore } from 'react-redux'
import { closeFlowStockCheckJob, completeFlowStockCheckJob } from '@/api/flows'
import { throwUnsuccessful } from '@/api/throwRefusal'
import type { Flow, FlowStockCheckJob } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import type { RootState } from '@/store'
import { selectFinishedTasks } from '@/store/finishedTasks'
import { useHandOver } from '@/store/handOver'
import { BackgroundTaskType } from '@/store/taskQueue'
import { useEvent } from '@/utils/useEvent'
import { showFailure } from '../showFailure'
import { hasFailedEnd, hasQueuedCounts } from './jobRules'
import { messages } from './messages'

/** Opening a listed job, and ending it: for everybody where the flow allows that, else for the user alone. */
export function useJobActions(flow: Flow | undefined, reload: () => void) {
  const { formatMessage } = useIntl()
  const store = useStore<RootState>()
  const { addBackgroundTask } = useHandOver()
  const [isBusy, setIsBusy] = useState(false)
  const canComplete = !!flow?.settings?.canCompleteThroughApp

  const openJob = useEvent((job: FlowStockCheckJob) => {
    if (job.status !== 'completing') return navigateTo('FlowStockCheckJobDetailsScreen', { order: job, flow })
    showAlert({ title: formatMessage(messages.pleaseWait), message: formatMessage(messages.orderIsCompleting) })
  })

  async function send(flowId: string, orderId: string) {
    const state = store.getState()
    const tasks = [...state.backgroundSync.data, ...selectFinishedTasks(state)]
    const isBehindCounts = canComplete && hasQueuedCounts(tasks, flowId, orderId)
    if (isBehindCounts || hasFailedEnd(state.backgroundSync.data, flowId, orderId)) {
      const { STOCK_CHECK_COMPLETE, STOCK_CHECK_COMPLETE_FOR_USER } = BackgroundTaskType
      const processName = canComplete ? STOCK_CHECK_COMPLETE : STOCK_CHECK_COMPLETE_FOR_USER
      await addBackgroundTask({ processName, dataToSend: { flowId, orderId } })
      return
    }
    const end = canComplete ? completeFlowStockCheckJob : closeFlowStockCheckJob
    throwUnsuccessful(await end(flowId, orderId))
  }

  async function endJob(job: FlowStockCheckJob) {
    if (!flow) return
    setIsBusy(true)
    try {
      await send(flow._id, job._id)
      reload()
    } catch (error) {
      showFailure(error)
    } finally {
      setIsBusy(false)
    }
  }

  const askToEnd = useEvent((job: FlowStockCheckJob, closeRow: () => void) => {
    const question = canComplete ? messages.confirmCompleteJob : messages.confirmCloseJob
    const confirm = () => {
      closeRow()
      void endJob(job)
    }
    alert(
      formatMessage(messages.attention),
      formatMessage(question, { jobName: job.stockCheckName }),
      [
        { text: formatMessage(messages.cancelButton), style: 'cancel' },
        { text: formatMessage(messages.okButton), onPress: confirm },
      ],
      { cancelable: true },
    )
  })

  return { isBusy, canComplete, openJob, askToEnd }
}
