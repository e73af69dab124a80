/*
 * Renders the heading of the picklist, tinted by the order's status, and below it a bar with the
 * current location. Pallet and location are both optional, and the parent decides by passing
 * undefined which of them is left out. The bar's button changes nothing here; it hands over to
 * onChangeLocation.
 */
import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { getStatusStyles } from '@/Components/OrderDetailsParts/getStatusStyles'
import { OrderDetailsParts as Parts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, scale } from '@/theme'
import { OrderDetailsMessages as messages } from './messages'

interface PicklistHeaderProps {
  orderName: string
  orderStatus?: string
  /**
   * Undefined leaves out the arrow together with the number. An empty string counts as given and
   * still draws the arrow.
   */
  palletNumber?: string
  /**
   * Undefined removes the whole bar, including the button that calls onChangeLocation.
   */
  locationName?: string
  onChangeLocation: () => void
}

/** Which order is picked, onto which pallet, and from where. */
export function PicklistHeader({
  orderName,
  orderStatus,
  palletNumber,
  locationName,
  onChangeLocation,
}: PicklistHeaderProps) {
  const { formatMessage } = useIntl()
  // The cancel button contains just an icon, so it needs a spoken label, built here from the
  // action and the location's name.
  const nameAction = useActionName()
  return (
    <>
      <OrderHeading color={getStatusStyles(orderStatus).color} title={formatMessage(messages.title, { orderName })}>
        {palletNumber !== undefined && (
          <>
            <Icon name="arrow-right" size={20} color={NamedColors.white} style={styles.arrow} />
            <Parts.PalletNumberText>{palletNumber}</Parts.PalletNumberText>
          </>
        )}
      </OrderHeading>
      {locationName !== undefined && (
        <Parts.LocationHeader>
          <Parts.LocationIcon />
          <Parts.LocationText>{locationName}</Parts.LocationText>
          <Parts.CancelButton
            accessibilityLabel={nameAction('clear', locationName)}
            onPress={onChangeLocation}
            style={styles.cancel}
          >
            <Parts.CancelCircleIcon style={styles.cancelIcon} />
          </Parts.CancelButton>
        </Parts.LocationHeader>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  arrow: { marginHorizontal: scale(6) },
  cancel: { paddingVertical: scale(7) },
  cancelIcon: { width: scale(30), height: scale(30) },
})
