import { type MessageDescriptor, useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { addPosProduct } from '@/api/inventory'
import { deleteSpecificItemInPosOrder } from '@/api/pos'
import { isRefusal, throwUnsuccessful } from '@/api/throwRefusal'
import { useRepeatGuard } from '@/Components/useRepeatGuard'
import { showAlert, toParagraphs } from '@/dialogs'
import { posOrderMessages } from '@/Screens/Pos/messages'
import { lookUpItem } from '@/scanning/findItem'
import { messages } from './messages'
import type { useHeldOrder } from './useHeldOrder'

/** The three ways to change an order. Each sends, reads the order again, and tells the user what went wrong. */
export function useOrderChanges(order: ReturnType<typeof useHeldOrder>, orderId: string, eventId: string) {
  const { formatMessage } = useIntl()
  const { watch } = useRepeatGuard()

  const telling = <Result>(title: MessageDescriptor, work: () => Promise<Result>, name?: string) =>
    work().catch((error): undefined => {
      showAlert({ title: formatMessage(title), message: toParagraphs(name, getFailureText(error)) })
    })

  async function send(call: Promise<unknown>, tag?: string) {
    order.doubt(tag)
    try {
      throwUnsuccessful(await call)
    } catch (error) {
      // It may have been carried out all the same: the list shows whether.
      if (!isRefusal(error)) await order.read().catch(console.log)
      throw error
    }
  }

  const add = (code: string, quantity: number) => send(watch(addPosProduct(orderId, code, quantity, true)), code)

  /** A bare "try again" would have the user sell the goods twice. */
  function throwUnread(error: unknown): never {
    throw new Error(toParagraphs(formatMessage(messages.changedButUnread), getFailureText(error)))
  }

  const addScanned = (code: string, quantity: number, name?: string) =>
    telling(
      messages.scanProduct,
      async () => {
        await lookUpItem(code, formatMessage(posOrderMessages.itemNotFound))
        await add(code, quantity)
        await order.read().catch(throwUnread)
      },
      name,
    )

  /**
   * The service takes only differences: this one is to `corrected`, the number that the user saw, since another device
   * may have sold more meanwhile. Without that number it is to what the line holds. Gives `quantity` once it is booked.
   */
  const setQuantity = (lineId: string, quantity: number, corrected?: number) =>
    telling(
      messages.scanProduct,
      async () => {
        const line = (await order.readLines()).find(({ _id }) => _id === lineId)
        if (!line) {
          order.doubt()
          await order.read().catch(console.log) // the totals are without it too
          throw new Error(formatMessage(messages.lineRemoved))
        }
        const change = quantity - (corrected ?? line.quantity)
        await add(line.tag ?? '', change)
        const now = line.quantity + change
        order.changeLines((lines) =>
          lines.map((one) => (one._id === lineId ? { ...one, quantity: now, filledQuantity: now } : one)),
        )
        // Missing totals can wait for Done, which asks for them again.
        await order.read().catch((error) => order.isUnread(line.tag) && throwUnread(error))
        return quantity
      },
      // The user may be several lines further by now, or have left the order.
      order.findLine(lineId)?.productName,
    )

  const removeLine = (lineId: string) =>
    telling(posOrderMessages.attention, async () => {
      await send(deleteSpecificItemInPosOrder(eventId, orderId, lineId))
      order.changeLines((lines) => lines.filter(({ _id }) => _id !== lineId))
      await order.read().catch(throwUnread)
    })

  return { addScanned, setQuantity, removeLine }
}
