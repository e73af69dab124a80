/*
 * Draws the two controls over one `Quantity`: a card that picks the pack to count in, and a field
 * with buttons that step by that pack. Neither holds the amount itself; each change goes through
 * the `Quantity` object and comes back as new text and step. Both must therefore be given the same
 * object, or a newly chosen pack would not reach the buttons.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Keyboard, StyleSheet, TextInput, View } from 'react-native'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { BoxModePopupModal } from '@/Components/BoxModePopupModal/BoxModePopupModal'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { InventoryRecord } from '@/constants'
import { useAppSelector } from '@/store'
import { FONTS, RADIUS, SPACING, type ThemeColors } from '@/theme'
import { CardLink } from '../CardParts'
import { createStyles } from '../styles'
import { messages } from './messages'
import type { Quantity } from './useQuantity'

/** The pack that is counted in, for an item that comes in two sizes. */
export function PackCard({ item, quantity }: { item: InventoryRecord; quantity: Quantity }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const [isChoosing, setIsChoosing] = useState(false)
  // The key is `defaultQuantity` until the user picks a pack, then that of the chosen option.
  // Without a setting of that name the caption goes without a label.
  const label = useAppSelector(
    (state) => state.application.settings?.find(({ name }) => name === quantity.packKey)?.label,
  )
  // The empty default keeps "undefined" out of the caption. A step of 6 reads "x6 pcs" with the
  // unit "pcs"; with no unit the trailing space is trimmed and "x6" is left.
  const { tag, defaultQuantity, unitName = '', defaultSecondaryQuantity, secondaryUnitName } = item
  // The quantity field may still have the keyboard open, which would take up room beside the
  // popup.
  function choose() {
    Keyboard.dismiss()
    setIsChoosing(true)
  }
  return (
    <View style={[styles.card, styles.tinted, styles.row]} testID="product-info-box">
      <View style={styles.rest}>
        <StyledText type="xs" color={colors.MUTED_FOREGROUND}>
          {formatMessage(messages.setBoxMode)}
        </StyledText>
        <StyledText variant="SEMIBOLD" color={colors.FOREGROUND}>
          {`${label ? `${label}: ` : ''}x${quantity.step} ${unitName}`.trim()}
        </StyledText>
      </View>
      <CardLink
        icon="pencil"
        label={formatMessage(messages.change)}
        onPress={choose}
        testID="product-info-box-change"
      />
      <BoxModePopupModal
        isVisible={isChoosing}
        selectedInfo={{
          barcode: tag,
          defaultQuantity,
          defaultUnitName: unitName,
          defaultSecondaryQuantity,
          secondaryUnitName,
        }}
        onSubmit={(option, count) => {
          // The choice replaces whatever amount was entered before: 3 packs of 12 make it 36, and
          // the buttons step by 12 from then on.
          setIsChoosing(false)
          quantity.choosePacks(option, count)
        }}
        onRequestClose={() => setIsChoosing(false)}
      />
    </View>
  )
}

/**
 * `isEditable` is decided by the parent; when false the amount is still shown but cannot be
 * changed.
 */
interface QuantityBlockProps {
  quantity: Quantity
  unitName?: string
  isEditable: boolean
}

/**
 * The field is controlled: `quantity.type` ignores text that is not a plain unsigned number, so a
 * refused keystroke leaves the former text in place.
 */
export function QuantityBlock({ quantity, unitName, isEditable }: QuantityBlockProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createQuantityStyles)
  const caption = formatMessage(messages.enterQuantityChange)
  // `count` is in packs and carries the sign, so -1 with a pack of 6 takes off 6, down to zero at
  // the lowest. For a fixed quantity this yields false, which React renders as nothing.
  const renderButton = (icon: 'minus' | 'plus', count: number) =>
    isEditable && (
      <AppIconButton
        icon={icon}
        iconSize={24}
        iconColor={colors.PRIMARY}
        accessibilityLabel={nameAction(count < 0 ? 'less' : 'more', nameAction('quantity'))}
        onPress={() => quantity.addPacks(count)}
        testID={`product-info-${icon}`}
        style={styles.button}
      />
    )
  return (
    <View style={styles.block}>
      <StyledText variant="MEDIUM" color={colors.FOREGROUND} textAlign="center">
        {caption}
      </StyledText>
      <View style={styles.controls}>
        {renderButton('minus', -1)}
        <TextInput
          value={quantity.text}
          onChangeText={quantity.type}
          editable={isEditable}
          keyboardType="number-pad"
          selectTextOnFocus
          accessibilityLabel={caption}
          testID="product-info-quantity"
          style={[styles.field, !isEditable && styles.fixed]}
        />
        {renderButton('plus', 1)}
      </View>
      {!!unitName && (
        <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
          {unitName}
        </StyledText>
      )}
    </View>
  )
}

/**
 * Buttons and field share the height of 56 so that the row lines up. `fixed` is applied after
 * `field` and overrides its background and text colour.
 */
const createQuantityStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    block: { alignItems: 'center', gap: SPACING[2], paddingVertical: SPACING[2] },
    controls: { flexDirection: 'row', gap: SPACING[3] },
    button: { width: 56, height: 56, borderRadius: RADIUS.FIELD, borderColor: colors.PRIMARY },
    field: {
      width: 140,
      height: 56,
      paddingVertical: 0,
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.CARD,
      textAlign: 'center',
      fontFamily: FONTS.SEMIBOLD,
      fontSize: 24,
      color: colors.FOREGROUND,
    },
    fixed: { backgroundColor: colors.MUTED, color: colors.MUTED_FOREGROUND },
  })
