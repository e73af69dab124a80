import { useIntl } from 'react-intl'
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { Sheet } from '@/Components/Sheet/Sheet'
import type { Gs1Fields } from '@/constants'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { fieldMessages } from './messages'
import { formatField, getShownFields } from './unitFields'

interface UnitSheetProps {
  isVisible: boolean
  onRequestClose: () => void
  title: string
  units: Gs1Fields[]
}

const MAX_HEIGHT = 300

export function UnitSheet({ isVisible, onRequestClose, title, units }: UnitSheetProps) {
  const intl = useIntl()
  const { height } = useWindowDimensions()
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={title}
      look="palette"
      maxHeight={MAX_HEIGHT / height}
    >
      {isVisible &&
        units.map((unit, index) => (
          <View key={index} style={[styles.unit, index > 0 && styles.next]}>
            <Text style={styles.index}>#{index + 1}</Text>
            {getShownFields(unit).map(([name, value]) => (
              <Text key={name} style={styles.field}>
                <Text style={styles.label}>{intl.formatMessage(fieldMessages[name])}</Text>
                {`: ${formatField(name, String(value), intl)}`}
              </Text>
            ))}
          </View>
        ))}
    </Sheet>
  )
}

const styles = StyleSheet.create({
  unit: { gap: scale(4), paddingVertical: scale(12), paddingHorizontal: scale(16) },
  next: { borderTopWidth: 1, borderColor: NamedColors.LightGray },
  index: { fontFamily: NamedFonts.regular, fontSize: scale(22), color: NamedColors.black },
  field: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.black },
  label: { fontFamily: NamedFonts.bold },
})
