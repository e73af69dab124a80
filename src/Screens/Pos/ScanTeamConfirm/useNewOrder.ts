import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { isUnanswered } from '@/api/errors'
import { newOrder } from '@/api/inventory'
import { rememberSession } from '@/api/session'
import { toastFailure } from '@/Components/toastFailure'
import { showAlert, toParagraphs } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { alert } from '@/platform/alert'
import type { NewOrderParams } from '@/Screens/Pos/params'
import { posProcessSelector } from '@/Screens/Pos/posProcessSelector'
import { findListedLocation, resolveLocation } from '@/scanning/resolveLocation'
import { useBackLock } from '@/scanning/useBackButtonHandler'
import { useAppSelector } from '@/store'
import { useBusy } from '@/utils/useBusy'
import { messages } from './messages'

/** Every customer has a location of their name. An empty code names nobody. */
async function ensureLocation(code: string) {
  if (!code.trim()) return
  await resolveLocation(code, findListedLocation)
}

/** Opens an order for the customer who has this code, once their location is there. */
export function useNewOrder(
  navigation: ScreenNavigation,
  code: string,
  { name: eventId = '', quantity }: Partial<NewOrderParams>,
) {
  const { formatMessage } = useIntl()
  const teamList = useAppSelector(posProcessSelector)?.teamList
  const [locationStep, setLocationStep] = useState<'running' | 'done' | 'failed'>('running')
  const [isCreating, whileCreating] = useBusy()

  // Whoever goes back now would scan the customer again, and open a second order.
  useBackLock(isCreating)

  useEffect(() => {
    ensureLocation(code).then(
      () => setLocationStep('done'),
      (error) => {
        setLocationStep('failed')
        toastFailure(error)
      },
    )
  }, [code])

  function tellNoOrder(remark?: string) {
    if (navigation.isFocused()) showAlert({ message: toParagraphs(formatMessage(messages.noNewOrderCreated), remark) })
  }

  async function createOrder() {
    // The button is back, and takes touches, while the new order slides in.
    if (!navigation.isFocused()) return
    if (!teamList) return tellNoOrder()
    const customer = teamList.find(({ name }) => name === code)
    if (!customer) {
      return alert(formatMessage(messages.customer), formatMessage(messages.noCustomerFound), [
        { text: formatMessage(messages.ok), onPress: navigation.goBack },
      ])
    }
    const isReturn = !!quantity
    const isSameSession = rememberSession()
    // The lock holds the back button only: the drawer and Home still lead away.
    const hasLeft = () => isSameSession() && !navigation.isFocused()
    try {
      const reply = await newOrder(customer._id, eventId, isReturn)
      if (reply?.success !== true || !reply.event) return tellNoOrder()
      const { _id: orderId, orderCode: orderName, customerCode: title } = reply.event
      if (hasLeft()) showAlert({ message: formatMessage(messages.openedMeanwhile, { orderName, customer: code }) })
      if (!navigation.isFocused()) return
      navigateTo('PosOrderDetails', { orderId, orderName, title, quantity, customerName: code, eventId, isReturn })
    } catch (error) {
      const doubt = isUnanswered(error) ? formatMessage(messages.mayBeOpened) : undefined
      if (doubt && hasLeft()) showAlert({ message: toParagraphs(code, doubt) })
      else tellNoOrder(doubt)
    }
  }

  return {
    isBusy: locationStep === 'running' || isCreating,
    canEnter: locationStep === 'done' && !isCreating,
    enter: () => whileCreating(createOrder),
  }
}
