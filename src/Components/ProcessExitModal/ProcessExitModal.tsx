import type { Ref } from 'react'
import type { ProcessExitRequest } from '@/platform/alert/dialogs'

export interface ProcessExitHandle {
  showSelection: (request: ProcessExitRequest) => void
}

export function ProcessExitModal(_props: { ref?: Ref<ProcessExitHandle> }) {
  return null
}
