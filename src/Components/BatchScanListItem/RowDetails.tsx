/*
 * Fills the space below a batch row with a notice and a button for an unknown item, followed by
 * the list of its properties. It keeps no state, and the two parts do not depend on each other:
 * both show if the owner passes both.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { PropertyList } from '@/Components/Property/PropertyList'
import type { ProductDetailRow } from '@/scanning/productDetails'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

interface RowDetailsProps {
  /**
   * Governs the notice and its button alone; `properties` are passed on regardless.
   */
  isNotFound: boolean
  onAddDetails: () => void
  /** given while the row is open */
  properties?: ProductDetailRow[]
}

/** A row's `lowerDetails`: that its item is unknown, or what is known of it. */
export function RowDetails({ isNotFound, onAddDetails, properties }: RowDetailsProps) {
  const { formatMessage } = useIntl()
  // `PropertyList` is rendered even while the row is closed and then gets undefined.
  return (
    <View style={styles.details}>
      {isNotFound && (
        <View style={styles.notFound}>
          <Text style={styles.notFoundText}>{formatMessage(messages.itemNotFound)}</Text>
          <Pressable role="button" onPress={onAddDetails} style={styles.add}>
            <Text style={styles.addText}>{formatMessage(messages.addDetails)}</Text>
          </Pressable>
        </View>
      )}
      <PropertyList properties={properties} />
    </View>
  )
}

/**
 * The notice may shrink and wrap, so that a long translation leaves room for the button beside it.
 */
const styles = StyleSheet.create({
  details: { paddingHorizontal: scale(16) },
  notFound: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: scale(12) },
  notFoundText: { flexShrink: 1, fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Red_1 },
  add: { minHeight: 44, justifyContent: 'center' },
  addText: { fontFamily: NamedFonts.bold, fontSize: scale(14), color: NamedColors.Blue_1 },
})
