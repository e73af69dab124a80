import { useState } from 'react'
import { ProcessName, type ProcessRouteParams } from '@/constants'
import type { ChosenLocation, EnteredProductData, ReturnParams, ScannedCode } from '@/navigation/routeParams'
import type { ScreenNavigation, ScreenProps } from '@/navigation/routes'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { GoodsIn } from './GoodsIn'
import { SearchResult } from './SearchResult'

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

export interface StepProps {
  navigation: ScreenNavigation
  params: Partial<ProductInfoParams>
}

/** The second step of the single-item processes: what a search has found, or what goods in is about to book. */
export function ProductInfo({ navigation, route: { params = {} } }: ScreenProps<ProductInfoParams>) {
  useBackButtonHandler({ isHandleManually: true })
  // The product data editor hands its own `returnScreen` back with the values: this very step.
  const [returnScreen] = useState(params.returnScreen)
  const Step = params.name === ProcessName.Search ? SearchResult : GoodsIn
  return <Step key={params.barcode} navigation={navigation} params={{ ...params, returnScreen }} />
}
