/*
 * Shows a variant as a selectable card with its place, quantity and status, a map link if it has a
 * position, and a line for each field that has a text. The helpers of `fieldDisplay` turn the raw
 * record into texts, and a field for which they give none is skipped. Selection belongs to the
 * caller: the card draws `selected` and reports presses. Whether there is a position decides which
 * element acts as the button for screen readers and the keyboard.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { type FieldDefinition, formatGpsCoord, type Variant } from '@/constants'
import { openMapsForCoords } from '@/navigation/openMapsForCoords'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { formatFieldValue, isActive, resolveLocationName } from './fieldDisplay'
import { messages } from './messages'

export interface VariantItemProps {
  variant: Variant
  /** The fields to show, in order. */
  fields: FieldDefinition[]
  selected?: boolean
  /**
   * Without it the card cannot be pressed, but the map link still works.
   */
  onPress?: () => void
}

/** One stock unit or batch of an item. */
export const VariantItem = memo(function VariantItem({ variant, fields, selected = false, onPress }: VariantItemProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Takes `status` before `variantStatus` and ignores case. A variant with neither counts as
  // active, and "paused" gets the archived badge.
  const isInUse = isActive(variant)
  // Must be a six-digit hex colour: the badge appends "1A" as the alpha pair, 26 of 255 or about
  // 10% opacity. The same goes for `PRIMARY` in the selected style.
  const statusColor = isInUse ? colors.SUCCESS : colors.MUTED_FOREGROUND
  const location = resolveLocationName(variant) || formatMessage(messages.noLocation)
  // A missing quantity, or one that is not a number, counts as 0, so the units message has a
  // number to work with.
  const count = typeof variant.quantity === 'number' ? variant.quantity : 0
  const { lat, lng } = variant.gpsLocation ?? {}
  // Tests the type, not truthiness, because 0 is a real coordinate on the equator or the prime
  // meridian.
  const hasPosition = typeof lat === 'number' && typeof lng === 'number'
  // A link inside a button is out of a screen reader's reach: on a card with one, the head line is the button.
  const asButton = { role: 'button', disabled: !onPress, accessibilityState: { selected } } as const
  // Takes the outer card out of the screen reader's and the keyboard's path, while it goes on
  // answering touches. Otherwise the card and its head line would be two stops for one action.
  const unspoken = { accessible: false, tabIndex: -1 } as const
  // With a position the head line receives `asButton` and the same `onPress`. A touch there goes
  // to the innermost pressable, so one tap does not select twice. Without a position it is a plain
  // view and the outer card is the button.
  const Header = hasPosition ? Pressable : View

  // The order of the styles matters: `selected` comes after `active`, so a selected card in use
  // has the primary border, not the success one.
  return (
    <Pressable
      onPress={onPress}
      {...(hasPosition ? unspoken : asButton)}
      style={[styles.card, isInUse && styles.active, selected && styles.selected]}
    >
      <Header {...(hasPosition && { ...asButton, onPress })} style={styles.header}>
        <View style={styles.facts}>
          <View style={styles.fact}>
            <View style={[styles.dot, { backgroundColor: statusColor }]} />
            <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND} numberOfLines={2} style={styles.location}>
              {location}
            </StyledText>
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              •
            </StyledText>
          </View>
          <View style={styles.fact}>
            <Icon name="package-open" size={16} color={colors.MUTED_FOREGROUND} />
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              {formatMessage(messages.units, { count })}
            </StyledText>
          </View>
        </View>
        <View style={[styles.badge, { backgroundColor: `${statusColor}1A` }]}>
          <View style={[styles.dot, { backgroundColor: statusColor }]} />
          <StyledText variant="MEDIUM" type="xs" color={statusColor}>
            {formatMessage(isInUse ? messages.active : messages.archived)}
          </StyledText>
        </View>
      </Header>
      <View style={styles.divider} />
      {hasPosition && (
        <View style={styles.row}>
          <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND}>
            {formatMessage(messages.gps)}
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              {' • '}
            </StyledText>
          </StyledText>
          <Pressable onPress={() => openMapsForCoords(lat, lng, location)} role="link" hitSlop={12} style={styles.link}>
            <StyledText type="sm" color={colors.PRIMARY} style={styles.linkText}>
              {`${formatGpsCoord(lat)}, ${formatGpsCoord(lng)}`}
            </StyledText>
            <Icon name="external-link" size={14} color={colors.PRIMARY} />
          </Pressable>
        </View>
      )}
      {fields.map((field) => {
        // Null for missing values, photos and plain records. A position field therefore adds no
        // second line below the map link.
        const value = formatFieldValue(field, variant[field.name])
        // Truthiness is enough here: the value is already a text, so a count of 0 arrives as "0"
        // and is shown, while labels without any text arrive as "" and are dropped.
        return value ? (
          <StyledText key={field.name} variant="MEDIUM" type="sm" color={colors.FOREGROUND}>
            {field.label}
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              {` • ${value}`}
            </StyledText>
          </StyledText>
        ) : null
      })}
      {selected && (
        <View style={styles.check}>
          <Icon name="check" size={12} color={colors.PRIMARY_FOREGROUND} />
        </View>
      )}
    </Pressable>
  )
})

/**
 * The border is equally wide in all states, so selecting a card does not shift its content. The
 * check mark hangs over the top right corner, so a container that clips its overflow would cut it
 * off.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      padding: SPACING[3],
      gap: SPACING[1],
      borderWidth: 2,
      borderColor: colors.BORDER,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.CARD,
    },
    active: { borderColor: colors.SUCCESS },
    selected: { borderColor: colors.PRIMARY, backgroundColor: `${colors.PRIMARY}1A` },
    header: { flexDirection: 'row', alignItems: 'center', gap: SPACING[1] + 2 },
    facts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACING[1] + 2 },
    fact: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', gap: SPACING[1] + 2 },
    dot: { width: 6, height: 6, borderRadius: 3 },
    location: { flexShrink: 1 },
    badge: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: SPACING[2],
      paddingVertical: 2,
      gap: SPACING[1],
      borderRadius: RADIUS.LG,
    },
    divider: { height: 1, marginVertical: SPACING[1], backgroundColor: colors.BORDER },
    // Over the rows below it, which the link's touch area reaches into.
    row: { zIndex: 1, flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap' },
    link: { flexDirection: 'row', alignItems: 'center', gap: SPACING[1] },
    linkText: { textDecorationLine: 'underline' },
    check: {
      position: 'absolute',
      top: -8,
      right: -8,
      width: 20,
      height: 20,
      borderRadius: 10,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.PRIMARY,
    },
  })
