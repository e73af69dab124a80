/*
 * Sets up the shared create dialog for orders: three text fields, of which the order code is
 * required, and a submit that sends them for the given flow.
 */
import { useIntl } from 'react-intl'
import { createFlowOrder } from '@/api/flows'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { CreateFlowModal, type CreateFormProps } from '../CreateFlowModal/CreateFlowModal'
import { messages } from './messages'

export function CreateOrder({ flow, onSuccess, ...dialog }: CreateFormProps) {
  const { formatMessage } = useIntl()
  // The union of keys ties each field to its two messages: `customerName` needs
  // `customerNamePlaceholder` as well.
  const field = (key: 'orderCode' | 'customerName' | 'customerEmail') => ({
    key,
    label: formatMessage(messages[key]),
    placeholder: formatMessage(messages[`${key}Placeholder`]),
  })
  return (
    <CreateFlowModal
      {...dialog}
      title={formatMessage(messages.createOrder)}
      icon="clipboard-list"
      fields={[{ ...field('orderCode'), required: true }, field('customerName'), field('customerEmail')]}
      failureText={messages.failedToCreateOrder}
      onSubmit={async ({ orderCode, customerName, customerEmail }) => {
        // Optional fields left blank go as undefined, not as empty strings.
        const body = { orderCode, customerName: customerName || undefined, customerEmail: customerEmail || undefined }
        // A refusal throws here, so `onSuccess` is not called for an order that was not created.
        throwUnsuccessful(await createFlowOrder(flow._id, body))
        onSuccess()
      }}
    />
  )
}
