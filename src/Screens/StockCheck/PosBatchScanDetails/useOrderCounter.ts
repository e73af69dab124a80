import { useEffect, useState } from 'react'
import { getErrorText } from '@/api/errors'
import { getPosProductItem } from '@/api/pos'
import { throwRefusal } from '@/api/throwRefusal'
import { commonMessages, globalIntl } from '@/i18n'
import { toast } from '@/platform/toast'

async function getFooterData(orderId: string) {
  const answer = await getPosProductItem(orderId)
  throwRefusal(answer)
  const completed = answer.metadata.total
  const value = completed > 0 ? answer.data.reduce((sum, { orderItems }) => sum + orderItems.value, 0) : 0
  // Sums of money come out as 0.30000000000000004.
  return { completed, total: Number(value.toFixed(2)) }
}

/** The number of an order's lines and their value; zeros until they are loaded. */
export function useOrderCounter(orderId?: string) {
  const [counter, setCounter] = useState({ completed: 0, total: 0 })
  useEffect(() => {
    if (!orderId) return
    getFooterData(orderId).then(setCounter, (error) =>
      toast.error(globalIntl.formatMessage(commonMessages.error), getErrorText(error)),
    )
  }, [orderId])
  return counter
}
