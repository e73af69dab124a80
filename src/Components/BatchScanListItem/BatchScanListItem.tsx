/*
 * Draws one row of a batch list: a swipe action that deletes, a button that opens the details, the
 * name and tag, and the quantity. Values come in as props and what the user does goes out through
 * the callbacks, so the owner has to pass a changed `quantity` back for it to show. The one state
 * kept here is whether the sheet of units is shown. For a row with `isUnique` the quantity field
 * is only a picture under a press area, and the press opens `UnitSheet` with `items`.
 */
import { type ReactNode, useState } from 'react'
import { useIntl } from 'react-intl'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { BottomSwipeContainer } from '@/Components/BottomSwipeContainer/BottomSwipeContainer'
import { Images } from '@/Components/Images/Images'
import { QuantityTextInput } from '@/Components/QuantityTextInput/QuantityTextInput'
import { SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import { useActionName } from '@/Components/useActionName'
import type { Gs1Fields } from '@/constants'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'
import { type UnitLabels, UnitSheet } from './UnitSheet'

export interface BatchScanListItemProps {
  /**
   * Stands in for a missing or empty `itemName` in the spoken labels and as the title of the
   * sheet.
   */
  itemTag: string
  itemName?: string
  /** cuts name and tag; they wrap without it */
  numberOfLines?: number
  /**
   * Text, not a number: it goes to the field as it is.
   */
  quantity: string
  /** the process lets the quantity be typed */
  enableQuantity: boolean
  /** booked */
  isCompleted?: boolean
  /** The units have fields of their own: the quantity follows them, and a press on it lists them. */
  isUnique: boolean
  /**
   * Read only when `isUnique` is set.
   */
  items: Gs1Fields[]
  /** in place of the usual names of the units' fields */
  unitLabels?: UnitLabels
  /** not found in the inventory */
  isDisabled: boolean
  /**
   * Turns the arrow and is announced as expanded. It does not hide `lowerDetails`, which are drawn
   * whenever they are given, so the owner decides what they hold while the row is closed.
   */
  isPropertiesOpen: boolean
  /** below the row; without it the row has no button on its left */
  lowerDetails?: ReactNode
  /**
   * Called by the swipe action, and also by the button on the left while `isDisabled` is set.
   */
  onPressDelete: () => void
  onShowProperties: () => void
  /**
   * Gets the raw text of the field; nothing is checked or converted on the way.
   */
  handleQuantityChange: (text: string) => void
  handleBlur?: () => void
}

/** A row of the older batch lists. It changes nothing by itself. */
export function BatchScanListItem({
  itemTag,
  itemName,
  numberOfLines,
  quantity,
  enableQuantity,
  isCompleted = false,
  isUnique,
  items,
  unitLabels,
  isDisabled,
  isPropertiesOpen,
  lowerDetails,
  onPressDelete,
  onShowProperties,
  handleQuantityChange,
  handleBlur,
}: BatchScanListItemProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  // Undefined until they are first asked for: a long list need not hold a sheet for each of its rows.
  const [isListingUnits, setIsListingUnits] = useState<boolean>()
  // `||` and not `??`, so that an empty name gives way to the tag too.
  const quantityName = `${nameAction('quantity')}, ${itemName || itemTag}`
  // Kept apart from `editable`: the quantity of a row with units looks like a field that can be
  // changed, because a press on it does something, yet it takes no typing.
  const looksEditable = enableQuantity && !isCompleted
  // Built once for both branches below. With `isUnique` it leaves the tab order, since the press
  // area above it is what should get the focus.
  const input = (
    <QuantityTextInput
      value={quantity}
      onChangeText={handleQuantityChange}
      onBlur={() => handleBlur?.()}
      editable={looksEditable && !isUnique}
      tabIndex={isUnique ? -1 : undefined}
      accessibilityLabel={quantityName}
      looksEditable={looksEditable}
    />
  )
  // The picture of the field takes no touches and is hidden from screen readers; the press area
  // laid over it speaks both name and quantity instead, so the row is not read twice. Closing the
  // sheet sets the state to false, not back to undefined, so once opened it stays mounted and is
  // only told that it is no longer visible.
  return (
    <SwipeRow
      renderActions={(row, translation) => (
        <BottomSwipeContainer
          row={row}
          translation={translation}
          icon={<Image source={Images.CancelWhite} style={styles.icon} />}
          label={formatMessage(messages.delete)}
          rowName={itemName || itemTag}
          onPress={onPressDelete}
        />
      )}
    >
      <View style={[styles.row, isCompleted && { backgroundColor: NamedColors.Gray_2 }]}>
        <View style={styles.body}>
          {!!lowerDetails && (
            <Pressable
              onPress={isDisabled ? onPressDelete : onShowProperties}
              role="button"
              accessibilityLabel={isDisabled ? nameAction('remove', itemTag) : `${nameAction('info')}, ${itemTag}`}
              accessibilityState={isDisabled ? undefined : { expanded: isPropertiesOpen }}
              style={styles.opener}
            >
              <Image
                source={isDisabled ? Images.Cancel : Images.DownArrow}
                style={[styles.icon, !isPropertiesOpen && styles.turned]}
              />
            </Pressable>
          )}
          <View style={styles.texts}>
            {!!itemName && (
              <Text numberOfLines={numberOfLines} style={[styles.name, isCompleted && { color: NamedColors.Green_1 }]}>
                {itemName}
              </Text>
            )}
            <Text numberOfLines={numberOfLines} style={styles.tag}>
              {itemTag}
            </Text>
          </View>
          {isUnique ? (
            <View>
              <View pointerEvents="none" aria-hidden importantForAccessibility="no-hide-descendants">
                {input}
              </View>
              <Pressable
                onPress={() => setIsListingUnits(true)}
                role="button"
                accessibilityLabel={`${quantityName}: ${quantity}`}
                style={StyleSheet.absoluteFill}
              />
            </View>
          ) : (
            input
          )}
        </View>
        {lowerDetails}
      </View>
      {isUnique && isListingUnits !== undefined && (
        <UnitSheet
          isVisible={isListingUnits}
          onRequestClose={() => setIsListingUnits(false)}
          title={itemName || itemTag}
          units={items}
          labels={unitLabels}
        />
      )}
    </SwipeRow>
  )
}

/**
 * `opener` keeps a touch area of at least 44 by 44 around an icon that may be smaller. `turned`
 * applies while the row is closed, so the arrow image shows as drawn once it is open.
 */
const styles = StyleSheet.create({
  row: { borderBottomWidth: 1, borderColor: NamedColors.LightGray, backgroundColor: NamedColors.white },
  body: { flexDirection: 'row', alignItems: 'center', gap: scale(8), padding: scale(12) },
  opener: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  icon: { width: scale(21), height: scale(21) },
  turned: { transform: [{ rotate: '180deg' }] },
  texts: { flex: 1 },
  name: { fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Nav },
  tag: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Blue_1 },
})
