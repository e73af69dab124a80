import { store } from '@/store'

/** What the tenant's application record says about codes. */
export interface CodeSettings {
  tenantId: string
  isGs1: boolean
  isHibc: boolean
  isQvra: boolean
}

/** The signed-in tenant's settings. Decoders take them as a last argument, and read them here when it is missing. */
export function getCodeSettings(): CodeSettings {
  const application = store.getState().application.data
  return {
    tenantId: application?.tenantId ?? '',
    isGs1: !!application?.supportedBarcodes?.gs1,
    isHibc: !!application?.supportedBarcodes?.hibcc,
    isQvra: !!application?.isQvra,
  }
}
