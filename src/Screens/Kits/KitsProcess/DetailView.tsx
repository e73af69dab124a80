/*
 * Flattens a kit's components and their units into one array of rows for a virtualised list.
 * toRows puts each component before its units, and renderRow picks the form: the component's own
 * line, plain unit lines, or a pressable unit when the component is itself a kit. A press hands
 * the component and the unit to the caller, which decides what follows.
 */
import { FlashList, type ListRenderItem } from '@shopify/flash-list'
import { memo, useCallback, useMemo } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, Text, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import type { Kit, KitComponent } from '@/constants'
import { useAppSelector } from '@/store'
import { NamedColors } from '@/theme'
import { getListedUnits, type HeldUnit, toFieldLines } from '../kitRules'
import { messages } from '../messages'
import { styles } from '../styles'
import { selectFieldLabels, UnitLines } from '../UnitLines'

interface DetailViewProps {
  data?: Kit
  /** a held unit that is a kit itself was pressed */
  onPress: (component: KitComponent, unit: HeldUnit) => void
}

/** A component's own line, or one of the units below it: a component can hold hundreds. */
interface Row {
  /**
   * Built from positions, such as "2" for the third component and "2/0" for its first shown unit,
   * so components with the same tag still get different keys.
   */
  key: string
  component: KitComponent
  /**
   * Absent on a component's own row; the renderer and the item type tell the two kinds apart by
   * this.
   */
  unit?: HeldUnit
}

/**
 * A unit without field lines would be a blank row and is dropped, except under a kit component,
 * where the row is still needed to press. The unit's number in the key is counted after this
 * filter.
 */
const toRows = (components: KitComponent[], fieldLabels: Map<string, string>) =>
  components.flatMap((component, index): Row[] => [
    { key: `${index}`, component },
    ...getListedUnits(component)
      .filter((unit) => component.isKitComponent || toFieldLines(unit, fieldLabels).length)
      .map((unit, at) => ({ key: `${index}/${at}`, component, unit })),
  ])

/** A kit's components, each with what it holds of what it needs. */
export function DetailView({ data, onPress }: DetailViewProps) {
  const fieldLabels = useAppSelector(selectFieldLabels)
  const rows = useMemo(() => toRows(data?.componentlist ?? [], fieldLabels), [data, fieldLabels])
  const renderRow: ListRenderItem<Row> = useCallback(
    ({ item: { component, unit } }) => {
      if (!unit) return <ComponentRow component={component} />
      const lines = <UnitLines unit={unit} fieldLabels={fieldLabels} />
      if (!component.isKitComponent) return <View style={styles.unit}>{lines}</View>
      return (
        <Pressable role="button" onPress={() => onPress(component, unit)} style={styles.unit}>
          {lines}
          <Icon name="chevron-right" size={20} color={NamedColors.Blue_1} />
        </Pressable>
      )
    },
    [fieldLabels, onPress],
  )
  // The item type lets the list recycle views only among rows of the same kind, as a unit and a
  // component have different layouts.
  return (
    <View style={styles.list}>
      <FlashList
        data={rows}
        keyExtractor={({ key }) => key}
        getItemType={({ unit }) => (unit ? 'unit' : 'component')}
        renderItem={renderRow}
        drawDistance={800}
        maintainVisibleContentPosition={{ disabled: true }}
      />
    </View>
  )
}

/**
 * Memoised, so a line whose component object is unchanged is not rendered again with the list. A
 * missing held quantity counts as 0: with 5 needed the line reads "0/5".
 */
const ComponentRow = memo(function ComponentRow({ component }: { component: KitComponent }) {
  const { formatMessage } = useIntl()
  const { tag, name, isKitComponent, quantityHas, quantityNeeds } = component
  return (
    <View testID={`kit-component-${tag}`} style={styles.component}>
      <View style={styles.texts}>
        {isKitComponent && <Text style={styles.kitMark}>{formatMessage(messages.kitMark)}</Text>}
        {!!tag && <Text style={styles.tag}>{tag}</Text>}
        {!!name && <Text style={styles.name}>{name}</Text>}
      </View>
      {isKitComponent && <Icon name="corner-left-down" size={18} color={NamedColors.Gray} />}
      <Text style={styles.count}>{`${quantityHas ?? 0}/${quantityNeeds}`}</Text>
    </View>
  )
})
