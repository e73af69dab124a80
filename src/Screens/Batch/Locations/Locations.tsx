/*
 * Shows stock by location as a table of two columns. Heading, locations and total are first
 * gathered into one array of pairs, so a single loop draws them all and tells them apart by index
 * alone.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, Text, View } from 'react-native'
import type { ProductLocationCount } from '@/constants'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

/** Where an item lies, and how much of it. */
export function Locations({ locations }: { locations: Pick<ProductLocationCount, 'location' | 'count'>[] }) {
  const { formatMessage } = useIntl()
  // Starting from 0 keeps the sum valid for an empty list, which then shows just the heading and a
  // total of 0.
  const total = locations.reduce((sum, { count }) => sum + count, 0)
  const rows = [
    [formatMessage(messages.location), formatMessage(messages.quantity)],
    ...locations.map(({ location, count }) => [location, count]),
    [formatMessage(messages.total), total],
  ]
  // Two locations make four rows, so this is 3. The total's background stands after the striping
  // in the style array and wins where both apply.
  const last = rows.length - 1
  return rows.map(([name, count], index) => {
    const text = [styles.text, (index === 0 || index === last) && styles.bold]
    return (
      <View key={index} style={[styles.row, index % 2 === 0 && styles.shaded, index === last && styles.total]}>
        <Text style={[text, styles.name]}>{name}</Text>
        <Text style={text}>{count}</Text>
      </View>
    )
  })
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: scale(12), paddingVertical: scale(8), paddingHorizontal: scale(16) },
  shaded: { backgroundColor: NamedColors.LightBlue },
  total: { backgroundColor: NamedColors.LightGray },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Nav },
  bold: { fontFamily: NamedFonts.bold },
  name: { flex: 1 },
})
