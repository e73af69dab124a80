import { type MessageDescriptor, useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { addPosProduct, getInventoryItem } from '@/api/inventory'
import { deleteSpecificItemInPosOrder } from '@/api/pos'
import { isRefusal, throwUnsuccessful } from '@/api/throwRefusal'
import { useRepeatGuard } from '@/Components/useRepeatGuard'
import { showAlert, toParagraphs } from '@/platform/alert/dialogs'
import { posOrderMessages } from '@/Screens/Pos/messages'
import { messages } from './messages'
import type { useHeldOrder } from './useHeldOrder'

/** The three ways to change an order. Each sends, reads the order again, and tells the user what went wrong. */
export function useOrderChanges(order: ReturnType<typeof useHeldOrder>, orderId: string, eventId: string) {
  const { formatMessage } = useIntl()
  const { watch } = useRepeatGuard()

  const telling = (title: MessageDescriptor, work: () => Promise<void>) =>
    work().catch((error) => showAlert({ title: formatMessage(title), message: getFailureText(error) }))

  async function send(call: Promise<unknown>) {
    order.doubt()
    try {
      throwUnsuccessful(await call)
    } catch (error) {
      // It may have been carried out all the same: the list shows whether.
      if (!isRefusal(error)) await order.read().catch(console.log)
      throw error
    }
  }

  const add = (code: string, quantity: number) => send(watch(addPosProduct(orderId, code, quantity, true)))

  /** A bare "try again" would have the user sell the goods twice. */
  function throwUnread(error: unknown): never {
    throw new Error(toParagraphs(formatMessage(messages.changedButUnread), getFailureText(error)))
  }

  const addScanned = (code: string, quantity: number) =>
    telling(messages.scanProduct, async () => {
      await getInventoryItem(code)
      await add(code, quantity)
      await order.read().catch(throwUnread)
    })

  /** The service takes only differences, so this one is worked out from what the line holds now. */
  const setQuantity = (lineId: string, quantity: number) =>
    telling(messages.scanProduct, async () => {
      const line = (await order.getCurrent()).lines.find(({ _id }) => _id === lineId)
      if (!line) return
      await add(line.tag ?? '', quantity - line.quantity)
      order.changeLines((lines) =>
        lines.map((one) => (one._id === lineId ? { ...one, quantity, filledQuantity: quantity } : one)),
      )
      let areLinesRead = false
      await order
        .read(() => {
          areLinesRead = true
        })
        // Missing totals can wait for Done, which asks for them again.
        .catch((error) => areLinesRead || throwUnread(error))
    })

  const removeLine = (lineId: string) =>
    telling(posOrderMessages.attention, async () => {
      await send(deleteSpecificItemInPosOrder(eventId, orderId, lineId))
      order.changeLines((lines) => lines.filter(({ _id }) => _id !== lineId))
      await order.read().catch(throwUnread)
    })

  return { addScanned, setQuantity, removeLine }
}
