import type { Flow, FlowStockCheckJob } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { JobMode } from './JobMode'
import { NormalMode } from './NormalMode'

/** The count of one job of a stock-check flow, one location at a time. */
export function FlowStockCheckJobDetailsScreen({
  navigation,
  route,
}: ScreenProps<{ order: FlowStockCheckJob; flow: Flow }>) {
  const { order: job, flow } = route.params ?? {}
  if (!job || !flow) return null
  const Mode = flow.settings?.existingSource === 'none' ? NormalMode : JobMode
  return <Mode key={`${flow._id}/${job._id}`} navigation={navigation} job={job} flow={flow} />
}
