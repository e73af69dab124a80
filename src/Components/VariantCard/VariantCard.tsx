/*
 * Shows a variant as a compact card: a head line with place, quantity and optional buttons, then
 * one labelled row per field. `getVariantRows` decides which fields get a row and with what text,
 * while `hasTag` decides whether the locate button can be pressed. The card keeps no state and
 * hands the variant to the callbacks it was given. Which of these are present also settles what
 * the card is to a screen reader: one element, or a plain container around its buttons.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { Image, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { MaterialIcon } from '@/Components/Icon/Icon'
import { Images } from '@/Components/Images/Images'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { resolveLocationName } from '@/Components/VariantItem/fieldDisplay'
import type { FieldDefinition, Variant } from '@/constants'
import { openMapsForCoords } from '@/navigation/openMapsForCoords'
import { NamedColors, RADIUS, SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'
import { getVariantRows, hasTag } from './variantFields'

interface VariantCardProps {
  /**
   * `memo` compares props by reference, so a variant changed in place would not be drawn again;
   * pass a new object.
   */
  variant: Variant
  /** the fields to show, in order */
  fields: FieldDefinition[]
  /** shown for the field named "tag" */
  tag?: string
  /** flat, to stand in a list or a box */
  noShadow?: boolean
  /**
   * Applied last, so it can override the padding, background and corners set here.
   */
  containerStyle?: StyleProp<ViewStyle>
  /**
   * Receives the variant, so a list can pass one stable function to all its cards and `memo` can
   * still skip the unchanged ones. Without it the card itself is disabled.
   */
  onPress?: (variant: Variant) => void
  /**
   * Its presence shows the button; whether that can be pressed depends on the variant having a
   * tag.
   */
  onLocatePress?: (variant: Variant) => void
  /**
   * Unlike locating, this needs no tag: the button works whenever the callback is given.
   */
  onPrintPress?: (variant: Variant) => void
  /** fields without a value too */
  shouldRenderAllAllowedFields?: boolean
  /**
   * Also the stem for the buttons: "card" gives "card-locate" and "card-print". Without it they
   * get no test id either.
   */
  testID?: string
}

/** One stock unit or batch of an item in short: where it is, how many there are, and its fields. */
export const VariantCard = memo(function VariantCard({
  variant,
  fields,
  tag = '',
  noShadow = false,
  containerStyle,
  onPress,
  onLocatePress,
  onPrintPress,
  shouldRenderAllAllowedFields = false,
  testID,
}: VariantCardProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // `||` rather than `??`, because `resolveLocationName` answers an unknown place with an empty
  // string. The result also goes along to the map as the name of the spot.
  const location = resolveLocationName(variant) || formatMessage(messages.noLocation)
  // Quantity and location get no row even when listed in `fields`, as the head line has them.
  // Fields without a text are left out too, unless all allowed fields are asked for; those rows
  // then show "-".
  const rows = getVariantRows(variant, fields, tag, shouldRenderAllAllowedFields)
  // Looks at `tid`, `epc` and `_epc` of the variant, not at the `tag` prop: a card can show a tag
  // text and still have its locate button greyed out.
  const isLocatable = hasTag(variant)
  // Both stay undefined when the variant has no position; the empty object keeps the destructuring
  // from throwing.
  const { lat, lng } = variant.gpsLocation ?? {}
  // As one element the card would hide its own buttons from screen readers.
  const hasButtons = !!onLocatePress || !!onPrintPress || rows.some(({ field }) => field.type === 'gps_location')
  // With inner buttons the card gives up its role and is no element of its own for screen readers,
  // yet a touch beside the buttons still calls `onPress`. Without them it is read as a whole, and
  // as a button if it can be pressed.
  return (
    <Pressable
      onPress={onPress && (() => onPress(variant))}
      disabled={!onPress}
      role={onPress && !hasButtons ? 'button' : undefined}
      accessible={!hasButtons}
      testID={testID}
      style={[styles.card, !noShadow && styles.raised, containerStyle]}
    >
      <View style={styles.head}>
        <View style={styles.facts}>
          <View style={styles.fact}>
            <MaterialIcon name="map-marker" size={16} color={colors.MUTED_FOREGROUND} />
            <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND} numberOfLines={1} style={styles.shrink}>
              {location}
            </StyledText>
          </View>
          <View style={styles.fact}>
            <MaterialIcon name="package-variant" size={16} color={colors.MUTED_FOREGROUND} />
            <StyledText type="sm" color={colors.FOREGROUND}>
              {`${variant.quantity ?? 0} units`}
            </StyledText>
          </View>
          {(onLocatePress || onPrintPress) && (
            <View style={styles.buttons}>
              {onLocatePress && (
                <Pressable
                  onPress={() => onLocatePress(variant)}
                  disabled={!isLocatable}
                  hitSlop={6}
                  role="button"
                  accessibilityLabel={nameAction('locate')}
                  accessibilityState={{ disabled: !isLocatable }}
                  testID={testID && `${testID}-locate`}
                  style={[styles.button, { backgroundColor: isLocatable ? colors.PRIMARY : colors.MUTED_FOREGROUND }]}
                >
                  <Image source={Images.LocateGray} style={styles.picture} tintColor={NamedColors.white} />
                </Pressable>
              )}
              {onPrintPress && (
                <Pressable
                  onPress={() => onPrintPress(variant)}
                  hitSlop={6}
                  role="button"
                  accessibilityLabel={nameAction('print')}
                  testID={testID && `${testID}-print`}
                  style={styles.button}
                >
                  <Image source={Images.PrinterActive} style={styles.picture} />
                </Pressable>
              )}
            </View>
          )}
        </View>
        <View
          style={[styles.dot, { backgroundColor: variant.quantity === 0 ? NamedColors.Red_1 : NamedColors.Green_1 }]}
        />
      </View>
      {rows.map(({ field, text }) => (
        <View key={field.name} style={styles.row}>
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} numberOfLines={1} style={styles.label}>
            {field.label}
          </StyledText>
          {field.type === 'gps_location' ? (
            <Pressable onPress={() => openMapsForCoords(lat, lng, location)} role="button" hitSlop={12}>
              <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY}>
                {formatMessage(messages.showOnMap)}
              </StyledText>
            </Pressable>
          ) : (
            <StyledText type="sm" color={colors.FOREGROUND} style={styles.shrink}>
              {text || '-'}
            </StyledText>
          )}
        </View>
      ))}
    </Pressable>
  )
})

/**
 * `raised` holds the background and the rounded corners as well as the shadow, so a card with
 * `noShadow` lets its container show through. The fixed share of the width for `label` makes the
 * values of all rows start at the same place.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: { padding: SPACING[3], gap: SPACING[1] },
    raised: { borderRadius: RADIUS.FIELD, backgroundColor: colors.CARD, boxShadow: '0 2px 8px rgba(0, 0, 0, 0.12)' },
    // Over the rows below it, which its buttons' touch areas reach into.
    head: { zIndex: 1, flexDirection: 'row', alignItems: 'center', gap: SPACING[2] },
    facts: {
      flex: 1,
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      columnGap: SPACING[3],
      rowGap: SPACING[1],
    },
    fact: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', gap: SPACING[1] },
    shrink: { flexShrink: 1 },
    buttons: { flexDirection: 'row', marginLeft: 'auto', gap: SPACING[3] },
    button: {
      width: 36,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: RADIUS.MD,
    },
    picture: { width: 18, height: 18, resizeMode: 'contain' },
    dot: { width: 8, height: 8, borderRadius: 4 },
    row: { flexDirection: 'row', gap: SPACING[2] },
    label: { width: '32%' },
  })
