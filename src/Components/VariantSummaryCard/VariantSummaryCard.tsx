/*
 * Draws one variant as a card: title and count on top, then field rows, a map link, error texts
 * and buttons. What to show comes in through `item`, and the card holds no state of its own: a
 * changed count goes out through `onQuantityChange` and shows once the owner passes a new `count`.
 * Optional parts of the item decide the layout, so a missing handler takes its control with it.
 * Colours come from `useColors`, and `useStyles` turns `createStyles` into the sheet that goes
 * with them.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { QtyStepper } from '@/Components/QtyStepper/QtyStepper'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { formatGs1Fields } from '@/Components/VariantItem/fieldDisplay'
import { type FieldDefinition, formatGpsCoord, type Gs1Fields } from '@/constants'
import type { ExpiryClass } from '@/database/expiryClass'
import { openMapsForCoords } from '@/navigation/openMapsForCoords'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'

/**
 * `early` appends two alpha digits to this string, so it has to stay a six-digit hex colour.
 */
const AMBER = '#D97706'

/**
 * What the owner hands over for one card. `gs1` is required, but goes unused when `fields` is
 * given.
 */
export interface VariantSummaryItem {
  /** unique among the cards; the stepper's test id is made from it */
  id: string
  title: string
  count: number
  gs1: Gs1Fields
  /** rows to show in place of those made from `gs1` */
  fields?: { label: string; value: string; isExpiry?: boolean; isOneLine?: boolean }[]
  /** colours the border, and the row that `isExpiry` */
  expiry?: ExpiryClass
  /**
   * Tested as an object, so coordinates of 0, 0 still get their row and link.
   */
  gps?: { latitude: number; longitude: number }
  errorMessage?: string
  /**
   * Either value gives the card the same amber tint. The text comes separately from
   * `disposalMessage`, which shows with or without a tone.
   */
  disposalTone?: 'warning' | 'critical'
  disposalMessage?: string
  /** makes the count editable */
  onQuantityChange?: (quantity: number) => void
  /**
   * Goes to the stepper alone, so it has no effect without `onQuantityChange`.
   */
  quantityDisabled?: boolean
  /** what there is at the location: the count is checked against it */
  availableQuantity?: number
  /**
   * Without it the frame and the title are plain views that take no taps.
   */
  onPress?: () => void
  onLocate?: () => void
  /** the variant lacks what the reader would seek it by */
  locateDisabled?: boolean
  /**
   * With neither this nor `onLocate`, the lower divider and the button row are left out.
   */
  onRemove?: () => void
}

interface VariantSummaryCardProps {
  item: VariantSummaryItem
  /**
   * Handed to `formatGs1Fields` together with `gs1`; like `skipGs1Keys`, it is unused when the
   * item brings its own rows.
   */
  fields?: FieldDefinition[]
  skipGs1Keys?: string[]
  /** "stockCheck" has a strong border, and its buttons at either end */
  look?: 'batch' | 'stockCheck'
}

export function VariantSummaryCard({ item, fields = [], skipGs1Keys, look = 'batch' }: VariantSummaryCardProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { id, title, count, gs1, gps, availableQuantity, onQuantityChange, onPress, onLocate, onRemove } = item
  // Compared with undefined, so that a stock of 0 is checked too: 1 of 0 is too many, 3 of 3 is
  // not. The result tints the card and shows the alert; the count itself is left as it is.
  const isTooMany = availableQuantity !== undefined && count > availableQuantity
  // An empty `item.fields` stands and gives a card without rows; only a missing one falls back to
  // `gs1`.
  const rows: NonNullable<typeof item.fields> = item.fields ?? formatGs1Fields(gs1, fields, skipGs1Keys)
  const isStockCheck = look === 'stockCheck'
  // Makes ids such as `stockcheck-variant-gps`. They don't contain the item's id, so several cards
  // on one screen share them.
  const testIdOf = (part: string) => (isStockCheck ? `stockcheck-variant-${part}` : undefined)
  // Stays undefined without an `expiry`; the strong border and the expiry row then fall back to
  // the muted colour.
  const expiryColor = item.expiry && { critical: colors.DESTRUCTIVE, warning: AMBER }[item.expiry]
  // A finger opens the card anywhere. For a screen reader its title is the button, so that the others stay apart.
  const Frame = onPress ? Pressable : View
  // Later entries in the style list win: on a card that has a disposal tone and too high a count,
  // the tint of `tooMany` replaces that of `early`.
  return (
    <Frame
      {...(onPress && { onPress, accessible: false, tabIndex: -1 })}
      style={[
        styles.card,
        isStockCheck && { borderWidth: 2, borderColor: expiryColor ?? colors.MUTED_FOREGROUND },
        !!item.disposalTone && styles.early,
        isTooMany && styles.tooMany,
      ]}
    >
      <View style={styles.heading}>
        <Frame {...(onPress && { onPress, role: 'button' })} style={styles.title}>
          <StyledText variant="MEDIUM" color={colors.FOREGROUND} numberOfLines={2}>
            {title}
          </StyledText>
        </Frame>
        {onQuantityChange ? (
          <QtyStepper value={count} onChange={onQuantityChange} disabled={item.quantityDisabled} testID={`${id}-qty`} />
        ) : (
          <View style={[styles.count, isStockCheck && { backgroundColor: colors.DESTRUCTIVE }]}>
            <StyledText variant="MEDIUM" type="xs" color={colors.PRIMARY_FOREGROUND}>
              {count}
            </StyledText>
          </View>
        )}
      </View>
      {availableQuantity !== undefined && (
        <StyledText type="sm" color={isTooMany ? colors.DESTRUCTIVE : colors.MUTED_FOREGROUND}>
          {formatMessage(messages.availableQuantity, { quantity: availableQuantity })}
        </StyledText>
      )}
      {isTooMany && (
        <StyledText type="sm" color={colors.DESTRUCTIVE} role="alert">
          {formatMessage(messages.moveQuantityError, { quantity: availableQuantity })}
        </StyledText>
      )}
      <View style={styles.divider} />
      {rows.map(({ label, value, isExpiry, isOneLine }, index) => (
        <StyledText key={index} type="sm" color={colors.FOREGROUND} numberOfLines={isOneLine ? 1 : undefined}>
          {label}
          <StyledText
            type="sm"
            color={(isExpiry && expiryColor) || colors.MUTED_FOREGROUND}
          >{` • ${value}`}</StyledText>
        </StyledText>
      ))}
      {gps && (
        <View style={styles.row}>
          <StyledText type="sm" color={colors.FOREGROUND}>
            {formatMessage(messages.gps)}
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              {' • '}
            </StyledText>
          </StyledText>
          <Pressable
            onPress={() => openMapsForCoords(gps.latitude, gps.longitude, title)}
            hitSlop={12}
            role="link"
            testID={testIdOf('gps')}
            style={styles.link}
          >
            <StyledText type="sm" color={colors.PRIMARY} style={styles.underlined}>
              {`${formatGpsCoord(gps.latitude)}, ${formatGpsCoord(gps.longitude)}`}
            </StyledText>
            <Icon name="arrow-up-right" size={14} color={colors.PRIMARY} />
          </Pressable>
        </View>
      )}
      {[item.errorMessage, item.disposalMessage].map(
        (text, index) =>
          !!text && (
            <StyledText key={index} type="sm" color={colors.DESTRUCTIVE}>
              {text}
            </StyledText>
          ),
      )}
      {(onLocate || onRemove) && (
        <>
          <View style={styles.divider} />
          {/* Takes the tap on a button that is off, which would open the card. */}
          <View style={styles.buttons} onStartShouldSetResponder={() => !!onPress}>
            {onLocate && (
              <CardButton
                icon={isStockCheck ? 'map-pin' : 'locate-fixed'}
                label={formatMessage(messages.locate)}
                color={item.locateDisabled ? colors.MUTED_FOREGROUND : colors.PRIMARY}
                disabled={item.locateDisabled}
                onPress={onLocate}
                testID={testIdOf('locate')}
              />
            )}
            {isStockCheck && <View style={styles.title} />}
            {onRemove && (
              <CardButton
                icon="trash-2"
                label={formatMessage(messages.remove)}
                color={colors.DESTRUCTIVE}
                onPress={onRemove}
                testID={testIdOf('remove')}
              />
            )}
          </View>
        </>
      )}
    </Frame>
  )
}

interface CardButtonProps {
  icon: string
  label: string
  color: string
  /**
   * Stops presses and also fades the button; the colour is the caller's to choose.
   */
  disabled?: boolean
  onPress: () => void
  testID?: string
}

/**
 * Draws both the locate and the remove button. `rest` carries `disabled`, `onPress` and `testID`
 * to the Pressable, and `disabled` is read from it again for the style.
 */
function CardButton({ icon, label, color, ...rest }: CardButtonProps) {
  return (
    <Pressable
      {...rest}
      role="button"
      accessibilityLabel={label}
      style={[buttonStyles.button, rest.disabled && buttonStyles.off]}
    >
      <Icon name={icon} size={16} color={color} />
      <StyledText variant="MEDIUM" type="sm" color={color}>
        {label}
      </StyledText>
    </Pressable>
  )
}

/**
 * Depends on no theme colour, so it is built once on load and needs no `useStyles`.
 */
const buttonStyles = StyleSheet.create({
  off: { opacity: 0.4 },
  button: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: SPACING[1], paddingHorizontal: SPACING[2] },
})

/**
 * Stays at module level because `useStyles` caches by the function itself: one created during
 * render would miss the cache each time and build a new sheet. The two digits added to a colour
 * are its alpha: `1F` is 31 of 255, about 12%, and `14` is 20 of 255, about 8%. This needs
 * `DESTRUCTIVE` to be a six-digit hex colour.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      gap: SPACING[1],
      marginBottom: SPACING[3],
      padding: SPACING[3],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.CARD,
    },
    early: { backgroundColor: `${AMBER}1F` },
    tooMany: { backgroundColor: `${colors.DESTRUCTIVE}14` },
    heading: { flexDirection: 'row', alignItems: 'center', gap: SPACING[3] },
    title: { flex: 1 },
    count: { paddingHorizontal: SPACING[2], paddingVertical: 2, borderRadius: 999, backgroundColor: colors.PRIMARY },
    divider: { height: StyleSheet.hairlineWidth, marginVertical: SPACING[1], backgroundColor: colors.INPUT },
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
    link: { flexDirection: 'row', alignItems: 'center', gap: 2 },
    underlined: { textDecorationLine: 'underline' },
    buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: SPACING[3] },
  })
