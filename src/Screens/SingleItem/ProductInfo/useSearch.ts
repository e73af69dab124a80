import { useIntl } from 'react-intl'
import { unlessNotFound } from '@/api/errors'
import { getProductLocationList } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import type { InventoryRecord, ProductLocationInfo } from '@/constants'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import { decodeBarcode } from '@/scanning/codes/decodeBarcode'
import { findItem } from '@/scanning/findItem'
import { useEvent } from '@/utils/useEvent'
import { messages } from './messages'
import type { StepProps } from './ProductInfo'
import { useLookup } from './useLookup'

interface Found {
  item?: InventoryRecord
  result: ProductLocationInfo
  /** the service's reason for giving no result */
  refusal?: string
}

/** What the service knows of the searched code, and the ways on from there. */
export function useSearch({ navigation, params }: StepProps) {
  const { formatMessage } = useIntl()
  const { title, name, processId, captureLocation, productData, barcode = '', isTIDScan, rfidKey = 'tid' } = params

  const { found, isUnknown, failure, isLoading } = useLookup<Found>(async () => {
    const lookup = findItem(barcode)
    const [item, answer] = await Promise.all([
      // The code of a location or of a tag is no item, and has a result all the same.
      lookup.catch(() => undefined),
      getProductLocationList({ [isTIDScan ? rfidKey : 'tag']: barcode }).catch(unlessNotFound),
    ])
    if (answer === undefined) {
      // An item that lies nowhere is known all the same, and only its own look-up can tell.
      const known = isTIDScan ? undefined : await lookup
      return known && { item: known, result: {} }
    }
    if (typeof answer === 'string') return { item, result: {}, refusal: answer }
    throwRefusal(answer)
    return { item, result: answer ?? {} }
  })

  function getMiss() {
    if (failure) return { icon: 'triangle-alert', title: formatMessage(commonMessages.error), text: failure }
    if (!isUnknown && !found?.refusal) return undefined
    const unknown = isTIDScan ? messages.noItemFoundWithField : messages.noItemFoundWithTag
    const text = found?.refusal || formatMessage(unknown, { field: rfidKey.toUpperCase(), barcode })
    return { icon: 'search-x', title: formatMessage(messages.searchNotFoundTitle), text }
  }

  function openDetails() {
    const item = found?.item ?? found?.result.inventory
    if (item) navigateTo('ItemDetails', { item })
  }

  const openTag = useEvent((tag: string) => {
    if (!navigation.isFocused()) return // a second tap
    const { code, gs1Fields } = decodeBarcode(tag)
    const process = { title, name, processId, captureLocation, productData }
    navigation.push('ProductInfo', { ...process, barcode: code, gs1Fields, returnScreen: 'ManualScan' })
  })

  return { isLoading, item: found?.item, result: found?.result ?? {}, miss: getMiss(), openDetails, openTag }
}
