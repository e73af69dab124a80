import { memo } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { selectVariantFields } from '@/Components/VariantItem/selectVariantFields'
import { type FlowOrderEntry, type FlowOrderItem, formatGpsCoord } from '@/constants'
import { getExpiryClass } from '@/database/expiryClass'
import { openMapsForCoords } from '@/navigation/openMapsForCoords'
import { useAppSelector } from '@/store'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { getEntryExpiry, getEntryPosition, getEntryRows, getEntryTag, getEntryTitle, isLocatable } from './entryFields'
import { messages } from './messages'

interface EntryCardProps<Line, Entry> {
  item: Entry
  selectedItem: Line
  onPress?: (line: Line, entry: Entry) => void
  onRemovePress?: (line: Line, entry: Entry) => void
  removeDisabled?: boolean
  onLocatePress?: (line: Line, entry: Entry) => void
}

function Card<Line extends FlowOrderItem, Entry extends FlowOrderEntry>({
  item: entry,
  selectedItem: line,
  onPress,
  onRemovePress,
  removeDisabled,
  onLocatePress,
}: EntryCardProps<Line, Entry>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const fields = useAppSelector(selectVariantFields)
  const application = useAppSelector((state) => state.application.data)
  const expiry = getExpiryClass(getEntryExpiry(entry), application?.warningAlertConfig)
  const position = getEntryPosition(entry)
  const rows = [
    { label: formatMessage(messages.fieldTag), value: getEntryTag(line, entry) },
    ...getEntryRows(entry, fields),
    { label: formatMessage(messages.fieldLocation), value: entry.toLocationBarCode },
  ].filter((row) => row.value)
  const open = onPress && (() => onPress(line, entry))

  // A finger opens the card anywhere. For a screen reader its heading is the button, so that the others stay apart.
  return (
    <Pressable accessible={false} tabIndex={-1} onPress={open} style={[styles.card, expiry && styles[expiry]]}>
      <Pressable role="button" disabled={!open} onPress={open} style={styles.heading}>
        <StyledText variant="MEDIUM" color={colors.FOREGROUND} numberOfLines={2} style={styles.title}>
          {getEntryTitle(line, entry)}
        </StyledText>
        {(entry.quantity ?? undefined) !== undefined && (
          <StyledText variant="MEDIUM" type="xs" color={colors.PRIMARY_FOREGROUND} style={styles.quantity}>
            {entry.quantity}
          </StyledText>
        )}
      </Pressable>
      <View style={styles.divider} />
      {rows.map(({ label, value }, index) => (
        <StyledText key={index} type="sm" color={colors.FOREGROUND}>
          {label}
          <StyledText type="sm" color={colors.MUTED_FOREGROUND}>{` • ${value}`}</StyledText>
        </StyledText>
      ))}
      {position && (
        <Pressable
          role="link"
          hitSlop={8}
          onPress={() => openMapsForCoords(position.lat, position.lng, entry.toLocationBarCode)}
          testID="entries-gps"
          style={styles.position}
        >
          <StyledText type="sm" color={colors.FOREGROUND}>{`${formatMessage(messages.fieldGps)} •`}</StyledText>
          <StyledText type="sm" color={colors.PRIMARY} style={styles.underlined}>
            {`${formatGpsCoord(position.lat)}, ${formatGpsCoord(position.lng)}`}
          </StyledText>
          <Icon name="square-arrow-out-up-right" size={14} color={colors.PRIMARY} />
        </Pressable>
      )}
      {(onLocatePress || onRemovePress) && (
        <>
          <View style={styles.divider} />
          {/* Takes the tap on a button that is off, which would open the card. */}
          <View style={styles.buttons} onStartShouldSetResponder={() => true}>
            {onLocatePress && (
              <AppButton
                look="plain"
                icon="map-pin"
                label={formatMessage(messages.locate)}
                disabled={!isLocatable(entry, application?.rfidIdentification)}
                onPress={() => onLocatePress(line, entry)}
                testID="entries-locate"
                style={styles.button}
              />
            )}
            {onRemovePress && (
              <AppButton
                look="plain"
                icon="trash-2"
                color={colors.DESTRUCTIVE}
                label={formatMessage(messages.remove)}
                disabled={removeDisabled}
                onPress={() => onRemovePress(line, entry)}
                testID="entries-remove"
                style={[styles.button, styles.remove]}
              />
            )}
          </View>
        </>
      )}
    </Pressable>
  )
}

/** One recorded scan of an order line; its border tells how near the expiry is. */
export const EntryCard = memo(Card) as typeof Card

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      gap: SPACING[1],
      padding: SPACING[3],
      borderWidth: 2,
      borderColor: colors.MUTED_FOREGROUND,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.CARD,
    },
    critical: { borderColor: colors.DESTRUCTIVE },
    warning: { borderColor: colors.warning },
    heading: { flexDirection: 'row', alignItems: 'center', gap: SPACING[3] },
    title: { flex: 1 },
    quantity: { paddingHorizontal: SPACING[2], paddingVertical: 2, borderRadius: 10, backgroundColor: colors.PRIMARY },
    divider: { height: StyleSheet.hairlineWidth, marginVertical: SPACING[1], backgroundColor: colors.INPUT },
    position: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: SPACING[1] },
    underlined: { textDecorationLine: 'underline' },
    buttons: { flexDirection: 'row', marginTop: -SPACING[1], marginBottom: -SPACING[2] },
    button: { paddingHorizontal: SPACING[1] },
    remove: { marginLeft: 'auto' },
  })
