/*
 * Draws one pick as a row and wraps it in a swipe container only when it can still be put back.
 * The row's content is built first and is the same in both cases, so returned and active picks
 * differ in style and in the swipe alone. Pressing the revealed button passes the entry's id to
 * onPutBack.
 */
import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { BottomSwipeContainer } from '@/Components/BottomSwipeContainer/BottomSwipeContainer'
import { Icon } from '@/Components/Icon/Icon'
import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import { type OpenRowRef, SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import type { OrderItemScanEntry } from '@/constants'
import { formatScanTime } from '@/Screens/Orders/formatScanTime'
import { NamedColors } from '@/theme'
import { messages } from './messages'

const { Container, BasicInfo, ItemCode, SecondaryInfo, Quantity } = OrderLineParts

interface PickRowProps {
  entry: OrderItemScanEntry
  /** absent where the process allows no put-back */
  onPutBack?: (entryId: string) => void
  /**
   * Shared with the other rows of the list, and passed on to SwipeRow untouched.
   */
  openRowRef: OpenRowRef
}

/** One pick: from where, by whom, when and how many. It is struck through once put back. */
export function PickRow({ entry, onPutBack, openRowRef }: PickRowProps) {
  const { formatMessage } = useIntl()
  const isReturned = entry.status === 'returned'
  // False for an active pick, which React Native ignores as a style, so the texts keep their
  // normal look.
  const text = isReturned && styles.struck
  const row = (
    <Container style={isReturned ? styles.returned : styles.active} testID="pick-entry">
      <BasicInfo>
        <ItemCode style={text}>{formatMessage(messages.pickedFrom, { location: entry.pickedFromLocation })}</ItemCode>
        <SecondaryInfo style={text}>{[entry.userName, entry.userEmail].filter(Boolean).join(' / ')}</SecondaryInfo>
        <SecondaryInfo style={text}>{formatScanTime(entry.pickTime)}</SecondaryInfo>
      </BasicInfo>
      <Quantity style={text}>{entry.quantity}</Quantity>
    </Container>
  )
  // A pick that was already returned gets no swipe, even where the process allows put-backs, so it
  // cannot be offered for return twice.
  if (isReturned || !onPutBack) return row
  // The key ties the swipe state to the entry: if this place in the list is given another pick,
  // React mounts a new SwipeRow instead of carrying over a half-open one.
  return (
    <SwipeRow
      key={entry._id}
      openRowRef={openRowRef}
      renderActions={(swiped, translation) => (
        <BottomSwipeContainer
          row={swiped}
          translation={translation}
          color={NamedColors.Orange}
          icon={<Icon name="undo-2" size={24} color={NamedColors.white} />}
          label={formatMessage(messages.undo)}
          rowName={entry.pickedFromLocation}
          onPress={() => onPutBack(entry._id)}
        />
      )}
    >
      {row}
    </SwipeRow>
  )
}

const styles = StyleSheet.create({
  active: { backgroundColor: NamedColors.white, borderColor: NamedColors.LightGray },
  returned: { backgroundColor: NamedColors.Gray_2 },
  struck: { color: NamedColors.Gray, textDecorationLine: 'line-through' },
})
