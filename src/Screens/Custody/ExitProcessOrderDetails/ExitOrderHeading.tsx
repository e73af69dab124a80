/*
 * Stacks the headings above an exit order: its name in the color of its status, the destination if
 * there is one, and for a departure the two scanning steps. The property line appears only once a
 * wristband is chosen. Either line shows a prompt before its scan and the title for the scanned
 * tag after it, and only then gets a function to clear it.
 */
import { useIntl } from 'react-intl'
import { getStatusStyles } from '@/Components/OrderDetailsParts/getStatusStyles'
import { OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import { NamedColors } from '@/theme'
import { messages } from './messages'

interface ExitOrderHeadingProps {
  orderName: string
  status?: string
  moveTo?: string
  /** Only a departure says what to scan next, and what was scanned. */
  isDeparture: boolean
  wristbandTag?: string
  propertyTag?: string
  onClearWristband: () => void
  onClearProperty: () => void
}

/**
 * With a `wristbandTag` and no `propertyTag`, a departure shows the wristband's title above the
 * prompt for property; a `propertyTag` alone shows nothing.
 */
export function ExitOrderHeading({ orderName, status, moveTo, isDeparture, ...choice }: ExitOrderHeadingProps) {
  const { formatMessage } = useIntl()
  const { wristbandTag, propertyTag } = choice
  return (
    <>
      <OrderHeading title={formatMessage(messages.title, { orderName })} color={getStatusStyles(status).color} />
      {!!moveTo && <OrderHeading title={formatMessage(messages.moveTo, { location: moveTo })} icon={null} />}
      {isDeparture && (
        <OrderHeading
          title={formatMessage(wristbandTag ? messages.wristBandTitle : messages.pleaseScanWristband, {
            tag: wristbandTag,
          })}
          color={NamedColors.Blue_3}
          onClose={wristbandTag ? choice.onClearWristband : undefined}
        />
      )}
      {isDeparture && !!wristbandTag && (
        <OrderHeading
          title={formatMessage(propertyTag ? messages.propertyTitle : messages.pleaseScanProperty, {
            tag: propertyTag,
          })}
          color={NamedColors.Nav}
          onClose={propertyTag ? choice.onClearProperty : undefined}
        />
      )}
    </>
  )
}
