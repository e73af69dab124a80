/*
 * Lists the units of one batch row in a low sheet, numbered from 1, each with the fields that
 * `getShownFields` lets through. A label comes from `labels` if the caller gave one for that field
 * and from `fieldMessages` otherwise, and `formatField` turns the value into text.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { FlatList, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { Sheet } from '@/Components/Sheet/Sheet'
import type { Gs1Fields } from '@/constants'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { fieldMessages } from './messages'
import { formatField, getShownFields } from './unitFields'

/**
 * Partial, so a process overrides just the labels it words differently.
 */
export type UnitLabels = Partial<typeof fieldMessages>

interface UnitSheetProps {
  isVisible: boolean
  onRequestClose: () => void
  title: string
  units: Gs1Fields[]
  labels?: UnitLabels
}

/**
 * In layout units. `Sheet` gets it as a share of the window: at a height of 800 that is 300 / 800
 * = 0.375.
 */
const MAX_HEIGHT = 300

/**
 * The sheet's own scrolling is off because the `FlatList` scrolls, and a list inside another
 * scroll view would lose its windowing.
 */
export function UnitSheet({ isVisible, onRequestClose, title, units, labels }: UnitSheetProps) {
  const { height } = useWindowDimensions()
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={title}
      look="palette"
      maxHeight={MAX_HEIGHT / height}
      isScrollable={false}
    >
      <FlatList
        data={units}
        keyExtractor={keyOf}
        renderItem={({ item, index }) => <Unit item={item} index={index} labels={labels} />}
      />
    </Sheet>
  )
}

/**
 * The position is the key, since two units may carry the same fields.
 */
const keyOf = (_unit: Gs1Fields, index: number) => `${index}`

/**
 * `renderItem` is a new function on every render of the sheet; memo spares the units whose item,
 * index and labels are still the same objects.
 */
const Unit = memo(function Unit({ item, index, labels }: { item: Gs1Fields; index: number; labels?: UnitLabels }) {
  const intl = useIntl()
  return (
    <View style={[styles.unit, index > 0 && styles.next]}>
      <Text style={styles.index}>#{index + 1}</Text>
      {getShownFields(item).map(([name, value]) => (
        <Text key={name} style={styles.field}>
          <Text style={styles.label}>{intl.formatMessage(labels?.[name] ?? fieldMessages[name])}</Text>
          {`: ${formatField(name, String(value), intl)}`}
        </Text>
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  unit: { gap: scale(4), paddingVertical: scale(12), paddingHorizontal: scale(16) },
  next: { borderTopWidth: 1, borderColor: NamedColors.LightGray },
  index: { fontFamily: NamedFonts.regular, fontSize: scale(22), color: NamedColors.black },
  field: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.black },
  label: { fontFamily: NamedFonts.bold },
})
