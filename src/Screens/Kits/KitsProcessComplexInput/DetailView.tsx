/*
 * Draws the chosen component as the header of a list whose rows are the units that the kit holds,
 * so that both scroll together. The text of the quantity box belongs to the caller: edits and blur
 * are reported through the handlers, and the new text comes back as a prop. Labels from the store
 * decide which fields, and so which units, are shown at all.
 */
import { FlashList } from '@shopify/flash-list'
import { useMemo } from 'react'
import { useIntl } from 'react-intl'
import { Text, TextInput, View } from 'react-native'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { Line } from '@/Components/Line/Line'
import { useActionName } from '@/Components/useActionName'
import type { Gs1Fields } from '@/constants'
import { useAppSelector } from '@/store'
import { getListedUnits, toFieldLines } from '../kitRules'
import { styles } from '../styles'
import { selectFieldLabels, UnitLines } from '../UnitLines'
import { messages } from './messages'
import type { LoadedComponent } from './useComponentInput'

interface DetailViewProps extends LoadedComponent {
  /** of the scan */
  fields: Gs1Fields
  /**
   * Text and not a number, so that the box can be empty while the user types.
   */
  quantity: string
  handleQuantityChange: (text: string) => void
  handleBlur: () => void
}

/** The component with its quantity box, and below it the units that the kit holds already. */
export function DetailView({ item, selectedComponent, availableQuantity, fields, ...box }: DetailViewProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const fieldLabels = useAppSelector(selectFieldLabels)
  // `getListedUnits` drops units with a single field, and the second filter drops those whose
  // fields yield no labelled line, which would show as blank rows. The memo keeps the same array
  // while the user types a quantity.
  const units = useMemo(
    () => getListedUnits(selectedComponent).filter((unit) => toFieldLines(unit, fieldLabels).length),
    [selectedComponent, fieldLabels],
  )
  // An element and not a component defined in here: that would be a new type on each render, and
  // the text box would lose its focus at every key. The divider tests `length > 0` because a bare
  // 0 would be rendered outside a Text, which React Native refuses.
  const header = (
    <>
      <View style={styles.component}>
        <View style={styles.texts}>
          <Text style={styles.tag}>{item.tag}</Text>
          <Text style={styles.name}>{item.name}</Text>
        </View>
        <TextInput
          value={box.quantity}
          onChangeText={box.handleQuantityChange}
          onBlur={box.handleBlur}
          keyboardType="number-pad"
          maxLength={6}
          selectTextOnFocus
          accessibilityLabel={nameAction('quantity')}
          style={styles.quantity}
        />
      </View>
      <View style={styles.facts}>
        <Text style={styles.available}>
          {formatMessage(messages.availableQuantity, { quantity: availableQuantity })}
        </Text>
        {toFieldLines(fields, fieldLabels).map((line) => (
          <Text key={line} style={styles.field}>
            {line}
          </Text>
        ))}
        {units.length > 0 && <Line />}
      </View>
    </>
  )
  // With no units there are no rows, but the header is still drawn, so a quantity can be entered
  // for a component the kit holds none of.
  return (
    <FlashList
      data={units}
      ListHeaderComponent={header}
      keyboardShouldPersistTaps="handled"
      renderScrollComponent={KeyboardScrollView}
      renderItem={({ item: unit }) => (
        <View style={styles.unit}>
          <UnitLines unit={unit} fieldLabels={fieldLabels} />
        </View>
      )}
    />
  )
}
