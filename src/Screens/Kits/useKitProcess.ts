import { findProcess } from '@/scanning/findProcess'
import { useAppSelector } from '@/store'

export interface KitProcessParams {
  title: string
  processId: string
}

/** The process as other screens want it named, and whether it holds top-ups to what the kit needs. */
export function useKitProcess({ title, processId }: Partial<KitProcessParams>) {
  const record = useAppSelector((state) => findProcess(state.application.data?.processes, { processId }))
  return { process: { title, processId, name: record?.name }, isCapped: !!record?.limitTopUpToExpectedQuantity }
}
