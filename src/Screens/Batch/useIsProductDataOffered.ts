import type { Process } from '@/constants'
import { useAppSelector } from '@/store'

/** Whether the process asks for product data, and the tenant has fields for them. */
export const useIsProductDataOffered = (process?: Process) =>
  useAppSelector(
    ({ application }) =>
      !!process?.productDataPropmt &&
      !!application.settings?.some(({ _id, appendToProductData }) => _id && appendToProductData),
  )
