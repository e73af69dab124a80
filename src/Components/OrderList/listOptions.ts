import type { MessageDescriptor } from 'react-intl'
import { OrderStatus } from '@/constants'

/** What a list can be sorted or filtered by. */
export type ListOptions = [name: string, label: MessageDescriptor][]

export const nameOptions = (options: ListOptions, formatMessage: (label: MessageDescriptor) => string) =>
  options.map(([name, label]) => ({ name, label: formatMessage(label) }))

type OrderListTexts = Record<
  | `sort${'OrderCode' | 'OrderStatus' | 'CreationDate' | 'LastUpdateDate' | 'CustomerCode' | 'Code'}`
  | `filter${'Pending' | 'Processing' | 'Fulfilled'}`,
  MessageDescriptor
>

/** All lists of customer orders offer the same choices, each in texts of its own. */
export const getOrderOptions = (texts: OrderListTexts): Record<'sortOptions' | 'filterOptions', ListOptions> => ({
  sortOptions: [
    ['orderCode', texts.sortOrderCode],
    ['status', texts.sortOrderStatus],
    ['createdAt', texts.sortCreationDate],
    ['updatedAt', texts.sortLastUpdateDate],
    ['customerCode', texts.sortCustomerCode],
    ['_sku', texts.sortCode],
  ],
  filterOptions: [
    [OrderStatus.pending, texts.filterPending],
    [OrderStatus.processing, texts.filterProcessing],
    [OrderStatus.fulfilled, texts.filterFulfilled],
  ],
})
