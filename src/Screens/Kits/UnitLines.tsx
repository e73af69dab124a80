import { createSelector } from '@reduxjs/toolkit'
import { Text, View } from 'react-native'
import { formatExpirationDate } from '@/Components/VariantItem/fieldDisplay'
import type { RootState } from '@/store'
import { type HeldUnit, isExpired, toFieldLines } from './kitRules'
import { styles } from './styles'

/** The labels of the tenant's fields, by their names. */
export const selectFieldLabels = createSelector(
  [(state: RootState) => state.application.settings],
  (fields) => new Map(fields?.map(({ name, label }) => [name, label])),
)

/** What is known of a unit that the kit holds; in red once it has expired. */
export function UnitLines({ unit, fieldLabels }: { unit: HeldUnit; fieldLabels: Map<string, string> }) {
  const shown = unit.expirationDate ? { ...unit, expirationDate: formatExpirationDate(unit.expirationDate) } : unit
  const style = [styles.field, isExpired(unit) && styles.expired]
  return (
    <View style={styles.texts}>
      {toFieldLines(shown, fieldLabels).map((line) => (
        <Text key={line} style={style}>
          {line}
        </Text>
      ))}
    </View>
  )
}
