/*
 * Shows all filter options as radio rows in a box, with the chosen one in bold. The choice lives
 * with the caller: a press sends the option's name to `handleFilter`, and the new `filterQuery`
 * that comes back marks the row. A clear button appears while something is chosen and sends an
 * empty name.
 */
import { useIntl } from 'react-intl'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import type { SortOption } from '@/Components/filterSelection'
import { Images } from '@/Components/Images/Images'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

interface FilterBarProps {
  /** Called with the chosen option's name, or with "" to clear the choice. */
  handleFilter: (name: string) => void
  /**
   * The name of the chosen option; "" means no choice, which marks no row and hides the clear
   * button.
   */
  filterQuery: string
  /**
   * Names must be unique, as they serve as row keys and decide which row is checked.
   */
  filterOptions: SortOption[]
}

/** A choice that drops down over the top of the list below it. */
export function FilterBar({ handleFilter, filterQuery, filterOptions }: FilterBarProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  return (
    <View style={styles.slot}>
      <View style={styles.box}>
        <Text style={styles.title}>{formatMessage(messages.filterBy)}:</Text>
        {filterOptions.map(({ name, label }) => (
          <Pressable
            key={name}
            onPress={() => handleFilter(name)}
            role="radio"
            accessibilityState={{ checked: name === filterQuery }}
            style={styles.option}
          >
            <Text style={[styles.label, name === filterQuery && styles.chosen]}>{label}</Text>
          </Pressable>
        ))}
        {!!filterQuery && (
          <Pressable
            onPress={() => handleFilter('')}
            role="button"
            accessibilityLabel={nameAction('clear')}
            style={styles.clear}
          >
            <Image source={Images.Cancel} style={styles.clearIcon} />
          </Pressable>
        )}
      </View>
    </View>
  )
}

/**
 * The slot keeps a fixed height of 53 in the layout while the box inside is absolute and grows
 * with its options, so the list below does not move and is covered instead; `zIndex` keeps the box
 * on top. The title's right margin keeps it off the clear button: before scaling, that button
 * takes 24 + 2 * 12 = 48 from the right, and the title ends at 12 + 44 = 56.
 */
const styles = StyleSheet.create({
  slot: { height: scale(53), zIndex: 1 },
  box: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    minHeight: scale(53),
    padding: scale(12),
    borderWidth: scale(2),
    borderRadius: scale(6),
    borderColor: NamedColors.Blue_1,
    backgroundColor: NamedColors.white,
  },
  title: { fontFamily: NamedFonts.regular, fontSize: scale(22), color: NamedColors.Blue_1, marginRight: scale(44) },
  option: { minHeight: 44, justifyContent: 'center' },
  label: { fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.Gray },
  chosen: { fontFamily: NamedFonts.bold, color: NamedColors.Nav },
  clear: { position: 'absolute', top: 0, right: 0, padding: scale(12) },
  clearIcon: { width: scale(24), height: scale(24) },
})
