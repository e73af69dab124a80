import type { ProcessRouteParams } from '@/constants'
import { notBuiltYet } from '@/navigation/notBuiltYet'
import type { ChosenLocation, EnteredProductData, ReturnParams, ScannedCode } from '@/navigation/routeParams'

export interface ProductInfoParams
  extends ProcessRouteParams,
    ScannedCode,
    ChosenLocation,
    EnteredProductData,
    ReturnParams {
  isKit: boolean
  location: { id: string; name: string }
  /** the code is a tag's, of the kind that `rfidKey` names */
  isTIDScan: boolean
  rfidKey: 'epc' | 'tid'
}

export const ProductInfo = notBuiltYet<ProductInfoParams>('ProductInfo')
