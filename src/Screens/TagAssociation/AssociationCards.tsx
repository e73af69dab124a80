/*
 * Draws the two cards of the tag step: the details of the scanned item, and the TIDs of the last
 * read event with a button to scan again. Both are built from the same Card and Row, so a missing
 * value looks alike in each. Nothing is kept here; the item, the reads and the rescan action come
 * in as props.
 */
import { FlashList } from '@shopify/flash-list'
import type { ReactNode } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { createThemedStyles } from '@/Components/createThemedStyles'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { RfidRead } from '@/constants'
import { SPACING } from '@/theme'
import { messages } from './messages'
import type { ItemData } from './useAssociateTag'

/**
 * Each name is a key both of ItemData and of messages, so a new one must exist in both. The order
 * here is the order on the card.
 */
const DETAILS = ['description', 'itemNumber', 'gtin', 'imei'] as const
/**
 * Serves as the least height of a row and as the unit for the list's height, so that the two
 * agree.
 */
const READ_HEIGHT = 28
/** At full power one event can hold a pallet; the rest scrolls within the card. */
const READS_IN_VIEW = 10

export function ItemDetails({ item }: { item: ItemData }) {
  const { formatMessage } = useIntl()
  return (
    <Card title={formatMessage(messages.itemDetails)} style={styles.above}>
      {DETAILS.map((name) => (
        <Row key={name} label={formatMessage(messages[name])} value={item[name]} />
      ))}
    </Card>
  )
}

/** The reads of the last event, which shows when they are of more than one tag. */
export function ScannedTags({ reads, onRescan }: { reads: RfidRead[]; onRescan: () => void }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const rescan = (
    <AppButton
      look="outline"
      color={colors.DESTRUCTIVE}
      label={formatMessage(messages.rescan)}
      onPress={onRescan}
      testID="associate-rescan"
    />
  )
  // FlashList needs a parent of bounded height. Three reads give 3 * 28 = 84, while forty give 10
  // * 28 = 280 and scroll.
  return (
    <Card title={formatMessage(messages.scannedTags)} action={rescan} style={styles.below}>
      <View style={{ height: Math.min(reads.length, READS_IN_VIEW) * READ_HEIGHT }}>
        <FlashList data={reads} renderItem={renderRead} nestedScrollEnabled />
      </View>
    </Card>
  )
}

/**
 * Stands outside the component so that the list gets the same function at each render. Labels
 * count from 1.
 */
const renderRead = ({ item, index }: { item: RfidRead; index: number }) => (
  <View style={styles.read}>
    <Row label={`${index + 1}`} value={item.tid} />
  </View>
)

interface CardProps {
  title: string
  action?: ReactNode
  style: object
  children: ReactNode
}

/**
 * The caller's style comes last, so its margin wins over that of the shared card styles.
 */
function Card({ title, action, style, children }: CardProps) {
  const colors = useColors()
  return (
    <View style={[useStyles(createThemedStyles).card, styles.card, style]}>
      <View style={styles.row}>
        <StyledText role="heading" variant="SEMIBOLD" color={colors.FOREGROUND} style={styles.title}>
          {title}
        </StyledText>
        {action}
      </View>
      {children}
    </View>
  )
}

/**
 * An empty string shows as a dash too, not only a missing value.
 */
function Row({ label, value }: { label: string; value?: string }) {
  const colors = useColors()
  return (
    <View style={styles.row}>
      <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
        {label}
      </StyledText>
      <StyledText type="sm" variant="MEDIUM" color={colors.FOREGROUND} numberOfLines={2} style={styles.value}>
        {value || '-'}
      </StyledText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { alignItems: 'stretch', gap: SPACING[2] },
  above: { marginBottom: 0 },
  below: { marginTop: 0 },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACING[4] },
  read: { minHeight: READ_HEIGHT, justifyContent: 'center' },
  title: { flex: 1 },
  value: { flex: 1, textAlign: 'right' },
})
