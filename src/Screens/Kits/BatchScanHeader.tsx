import type { ComponentProps } from 'react'
import { useIntl } from 'react-intl'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { PictureButton } from '@/Components/ScanButtons/ScanButtons'
import { messages } from './messages'

/** The bar above a kit's list: the ways to enter a component, and the caption of the quantities. */
export function BatchScanHeader({ buttons = [] }: { buttons?: ComponentProps<typeof PictureButton>[] }) {
  const { formatMessage } = useIntl()
  return (
    <OrderDetailsParts.Subheading>
      <ProcessScanParts.BatchButtonContainer>
        {buttons.map((button) => (
          <PictureButton key={button.label} {...button} />
        ))}
      </ProcessScanParts.BatchButtonContainer>
      <ProcessScanParts.QuantityHeader>{formatMessage(messages.quantity)}</ProcessScanParts.QuantityHeader>
    </OrderDetailsParts.Subheading>
  )
}
