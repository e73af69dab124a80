/*
 * Draws the card for a search by RFID tag: the variant at the top, the item's fields below, and a
 * dialog to locate the tag. The settings decide which fields appear, and splitFields sorts them
 * between the two parts. The answer may lack the variant or the item: without a variant its card
 * and the locate button are left out, while item fields show '-' for what is missing.
 */
import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { StockCheckLocateVariantModal } from '@/Components/StockCheckLocateVariantModal/StockCheckLocateVariantModal'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { hasTag } from '@/Components/VariantCard/variantFields'
import { VariantItem } from '@/Components/VariantItem/VariantItem'
import type { FieldDefinition, ProductLocationInfo } from '@/constants'
import { useAppSelector } from '@/store'
import { toText } from '@/utils/toText'
import { CardLink, Fact } from '../CardParts'
import { createStyles } from '../styles'
import { messages } from './messages'

interface SearchItemDetailsProps {
  data: ProductLocationInfo
  onDetailsPress: () => void
}

/**
 * Sends the fields shown in the app to the variant when they are aggregate and to the item when
 * not. Null settings give two empty lists. A shown, aggregate 'quantity' lands in neither list,
 * and nor does a 'photo' that is not aggregate.
 */
function splitFields(definitions: FieldDefinition[] | null) {
  const shown = (definitions ?? []).filter(({ showInApp }) => showInApp)
  return {
    // The variant's card has these two in its head line.
    variantFields: shown.filter(({ aggregate, name }) => aggregate && name !== 'quantity' && name !== 'location'),
    itemFields: shown.filter(({ aggregate, name }) => !aggregate && name !== 'photo'),
  }
}

/** The result of a search by an RFID tag: the one unit that carries it, and its item. */
export function SearchItemDetails({ data: { variant, inventory }, onDetailsPress }: SearchItemDetailsProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const settings = useAppSelector((state) => state.application.settings)
  // Both lists are new arrays at each call, so they are kept until the settings change; opening
  // the dialog does not sort the fields again.
  const { variantFields, itemFields } = useMemo(() => splitFields(settings), [settings])
  // The dialog stays mounted and only its visibility follows this flag, which the locate button
  // sets and the dialog's close request clears.
  const [isLocating, setIsLocating] = useState(false)
  // The button needs more than a variant: hasTag must also accept it, as there is otherwise no tag
  // to locate.
  return (
    <View style={styles.card} testID="search-item-details">
      <View style={styles.row}>
        <StyledText role="heading" variant="SEMIBOLD" color={colors.FOREGROUND} style={styles.rest}>
          {formatMessage(messages.variantDetails)}
        </StyledText>
        <CardLink icon="info" label={formatMessage(messages.details)} onPress={onDetailsPress} />
      </View>
      {variant && <VariantItem variant={variant} fields={variantFields} />}
      {variant && hasTag(variant) && (
        <AppButton icon="radar" label={formatMessage(messages.locate)} onPress={() => setIsLocating(true)} />
      )}
      {itemFields.length > 0 && (
        <View style={styles.divided}>
          <StyledText role="heading" variant="SEMIBOLD" color={colors.FOREGROUND}>
            {formatMessage(messages.itemDetails)}
          </StyledText>
          {itemFields.map(({ name, label }) => (
            <Fact key={name} label={label} value={toText(inventory?.[name] || '-')} />
          ))}
        </View>
      )}
      <StockCheckLocateVariantModal
        isVisible={isLocating}
        onRequestClose={() => setIsLocating(false)}
        itemDetails={{ item: inventory, variant }}
      />
    </View>
  )
}
