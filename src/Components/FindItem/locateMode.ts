import { RFIDIdentificationMethod, type Variant } from '@/constants'
import { PellumoRFID } from '@/scanning/rfidScanner'

const log = (error: unknown) => console.log('[FindItem]', error)

/** What a variant is located by: its TID if the tenant tells tags apart by that, else its EPC. */
const getFieldForPositioning = ({ tid, epc, _epc }: Partial<Variant>, method?: string) =>
  method === RFIDIdentificationMethod.TID ? tid : epc || _epc

/** Has the reader locate tags by TID or by EPC instead of reading them. */
export function setLocateMode(isByTid: boolean) {
  PellumoRFID.setIsLocateTag(!isByTid).catch(log)
  PellumoRFID.setIsLocateTagByTID(isByTid).catch(log)
}

/** Names the tag to locate. A variant without the tenant's kind of identifier is located by the other one. */
export function aimAt(variant: Partial<Variant>, method?: string) {
  const isTidMethod = method === RFIDIdentificationMethod.TID
  const own = getFieldForPositioning(variant, method)
  const other = own
    ? undefined
    : getFieldForPositioning(variant, isTidMethod ? undefined : RFIDIdentificationMethod.TID)
  const isByTid = other ? !isTidMethod : isTidMethod
  setLocateMode(isByTid)
  const target = own || other || ''
  ;(isByTid ? PellumoRFID.setTidToRead(target) : PellumoRFID.setEpcToRead(target)).catch(log)
}

export function clearTarget() {
  PellumoRFID.setEpcToRead('').catch(log)
  PellumoRFID.setTidToRead('').catch(log)
}

export const stopReader = () => PellumoRFID.stopLocateTag().catch(log)

export function leaveLocateMode() {
  PellumoRFID.setIsLocateTag(false).catch(log)
  PellumoRFID.setIsLocateTagByTID(false).catch(log)
  clearTarget()
}
