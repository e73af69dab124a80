import { useMemo } from 'react'
import { CHUNK_VALUES, type FlowOrder, type FlowSettings, type FlowStep } from '@/constants'
import { useAppSelector } from '@/store'
import type { StepAddress } from './queuedWork'
import { getStepStatus } from './stepRules'

export interface FlowScanParams {
  /** as its opener fetched it */
  order: FlowOrder
  step: FlowStep
  flowId: string
  flowSettings: FlowSettings
}

/** The step that the screen works, and what the flow and the user have set for it. */
export function useStep({ order, step, flowId, flowSettings }: FlowScanParams) {
  const recorded = useAppSelector((state) => state.application.flows.find(({ _id }) => _id === flowId)?.settings)
  const appSettings = useAppSelector((state) => state.userSettings.appSettings)
  return useMemo(() => {
    const settings = step.settings ?? {}
    const status = getStepStatus(order, step.key)
    const address: StepAddress = { flowId, orderId: order._id, stepKey: step.key }
    const ownOfflineSetting = appSettings?.enableOfflineProcessing
    return {
      ...address,
      address,
      /** names the step where its screen is not in view */
      place: [order.orderCode, step.key.toUpperCase()].filter(Boolean).join(' / '),
      order,
      step: { ...step, settings },
      settings,
      /** as the screen was opened with */
      flowSettings: flowSettings ?? {},
      /** as the tenant's record of the flow has them now */
      recordedSettings: recorded ?? {},
      isFulfilled: status?.status === 'fulfilled',
      hasProof: !!(status?.podData?.image || status?.podData?.userId),
      /** travels with the calls, where the user has set it */
      ownOfflineSetting,
      isOfflineProcessing: ownOfflineSetting ?? recorded?.enableOfflineProcessing ?? false,
      chunkSize: appSettings?.chunkSize || CHUNK_VALUES.DEFAULT,
    }
  }, [order, step, flowId, flowSettings, recorded, appSettings])
}

export type Step = ReturnType<typeof useStep>
