/*
 * Draws one row: the tag with its delete button, a line that opens and shuts the details, and
 * below it whatever the state of the look-up calls for. All of it is read from the item passed in,
 * and a press only reports the tag, so the state stays with the caller. The shallow compare of
 * memo pays off because functions such as addGroups and toggleDetails return the same object for a
 * row they leave alone.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator } from 'react-native'
import { PropertyList } from '@/Components/Property/PropertyList'
import { PropertyParts } from '@/Components/Property/PropertyParts'
import { commonMessages } from '@/i18n'
import { NamedColors } from '@/theme'
import { RFIDMessages } from './messages'
import { RFIDItemSerialNumbers } from './RFIDItemSerialNumbers'
import { RfidRowParts } from './RfidRowParts'
import type { RfidInventoryItem } from './rfidList'

/** Told the tag of the row. They never change, so that a row is drawn again only when its entry does. */
export interface RowActions {
  onClearInventoryItem: (tag: string) => void
  onAddDetailsPress: (tag: string) => void
  /**
   * A failed request leaves isFetched false, so the row still counts as open and markFetching can
   * take it up again.
   */
  onRetryLookup: (tag: string) => void
  onToggleDetails: (tag: string) => void
}

/** One tag value of the list, with its item. */
export const RFIDScannedListItem = memo(function RFIDScannedListItem({
  item,
  onClearInventoryItem,
  onAddDetailsPress,
  onRetryLookup,
  onToggleDetails,
}: RowActions & { item: RfidInventoryItem }) {
  const { formatMessage } = useIntl()
  // An empty name is treated like a missing one: the text falls back to the default and isName
  // turns it grey.
  const { tag, name, isOpen, properties } = item
  // While the row is fetching, the spinner takes the place of the details even if it is open.
  // isOpen is kept meanwhile, so they show as soon as the answer is in.
  return (
    <RfidRowParts.InventoryItem>
      <RfidRowParts.TagRow>
        <RfidRowParts.TagBox>
          <RfidRowParts.TagBoxText>{tag}</RfidRowParts.TagBoxText>
          <RfidRowParts.CancelButton
            accessibilityLabel={`${formatMessage(RFIDMessages.delete)} ${tag}`}
            onPress={() => onClearInventoryItem(tag)}
          >
            <RfidRowParts.CancelImage />
          </RfidRowParts.CancelButton>
        </RfidRowParts.TagBox>
      </RfidRowParts.TagRow>
      <RfidRowParts.ExpandButton
        role="button"
        accessibilityState={{ expanded: isOpen }}
        onPress={() => onToggleDetails(tag)}
      >
        <PropertyParts.OpenerImage style={{ transform: [{ rotate: isOpen ? '0deg' : '180deg' }] }} />
        <RfidRowParts.ItemNameText isName={!!name}>{name || 'Show Details'}</RfidRowParts.ItemNameText>
      </RfidRowParts.ExpandButton>
      {item.notFound && (
        <Problem
          text={formatMessage(RFIDMessages.itemNotFound)}
          action={formatMessage(RFIDMessages.addManually)}
          onPress={() => onAddDetailsPress(tag)}
        />
      )}
      {item.isLookupFailed && (
        <Problem
          text={formatMessage(commonMessages.somethingWentWrong)}
          action={formatMessage(commonMessages.retry)}
          onPress={() => onRetryLookup(tag)}
        />
      )}
      {item.isFetching && <ActivityIndicator size="large" color={NamedColors.Blue_1} />}
      {!item.isFetching && isOpen && (
        <>
          <PropertyList properties={properties} />
          <RFIDItemSerialNumbers item={item} />
        </>
      )}
    </RfidRowParts.InventoryItem>
  )
})

/**
 * Serves both cases that need the user: an unknown item and a failed request. It knows no tag; the
 * row binds its own into onPress.
 */
const Problem = ({ text, action, onPress }: { text: string; action: string; onPress: () => void }) => (
  <RfidRowParts.NotFound>
    <RfidRowParts.NotFoundText>{text}</RfidRowParts.NotFoundText>
    <RfidRowParts.NotFoundAddButton onPress={onPress}>
      <RfidRowParts.AddButtonText>{action}</RfidRowParts.AddButtonText>
    </RfidRowParts.NotFoundAddButton>
  </RfidRowParts.NotFound>
)
