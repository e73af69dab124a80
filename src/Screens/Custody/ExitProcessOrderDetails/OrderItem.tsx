import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { BottomSwipeContainer } from '@/Components/BottomSwipeContainer/BottomSwipeContainer'
import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import { ScanHistoryParts } from '@/Components/ScanHistoryParts/ScanHistoryParts'
import { type OpenRowRef, SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import { FlagIcon } from '@/Components/VectorIcons/VectorIcons'
import { OrderStatus } from '@/constants'
import { NamedColors } from '@/theme'
import { EXIT_PROCESS_LOCATIONS, type ExitEntry, getLocations } from './exitOrder'
import { messages } from './messages'

const { Container, BasicInfo, ItemCode, SecondaryInfo, Quantity } = OrderLineParts
const { Blue_1, Gray, Gray_2, Green_1, Nav, Orange, Red, Red_1 } = NamedColors

function getColors({ impounded, isLost }: ExitEntry, isDone: boolean) {
  if (impounded) return { code: Orange, rest: Orange }
  if (isLost) return { code: Red, rest: Red_1 }
  return isDone ? { code: Green_1, rest: Green_1 } : { code: Nav, rest: Blue_1 }
}

interface OrderItemProps {
  item: ExitEntry
  /** Given where the list allows marking property lost. */
  onLostPress?: (entry: ExitEntry) => void
  openRowRef: OpenRowRef
}

/** A line, a wristband or a property tag, and where it lies. */
export function OrderItem({ item, onLostPress, openRowRef }: OrderItemProps) {
  const { formatMessage } = useIntl()
  const locations = getLocations(item)
  const isArchived = locations.includes(EXIT_PROCESS_LOCATIONS.ARCHIVED)
  const isDone = !!item.fulfilled || ('status' in item && item.status === OrderStatus.fulfilled)
  const colors = getColors(item, isDone)
  const tint = { color: isArchived ? Gray : colors.rest }
  const lost = formatMessage(messages.lost)

  const content = (
    <Container completed={isDone} style={isArchived && !isDone && styles.archived} testID="exit-entry">
      {!!item.isLost && (
        <View accessible role="img" aria-label={lost}>
          <FlagIcon />
        </View>
      )}
      <BasicInfo>
        <ItemCode style={{ color: colors.code }}>{item.productCode || item.kitCode}</ItemCode>
        <SecondaryInfo style={tint}>{item.tag}</SecondaryInfo>
      </BasicInfo>
      <Quantity style={[styles.location, tint]}>{locations.join(', ') || '-'}</Quantity>
      {isArchived && <View style={styles.strike} />}
    </Container>
  )
  if (!onLostPress || item.fulfilled || isArchived) return content
  return (
    <SwipeRow
      key={`${item._id} ${!!item.isLost}`} // a row left open would hide its new flag
      openRowRef={openRowRef}
      renderActions={(row, translation) => (
        <BottomSwipeContainer
          row={row}
          translation={translation}
          icon={<ScanHistoryParts.CloseIcon />}
          label={lost}
          rowName={item.tag}
          onPress={() => onLostPress(item)}
        />
      )}
    >
      {content}
    </SwipeRow>
  )
}

const styles = StyleSheet.create({
  archived: { backgroundColor: Gray_2 },
  location: { maxWidth: '45%' },
  strike: { position: 'absolute', left: 0, right: 0, top: '50%', height: 2, backgroundColor: Nav },
})
