/*
 * Lists the sort options in a sheet as radio rows. The caller owns the choice: `sortQuery` decides
 * which row is marked, and a tap only reports a name through `handleSort`. Without options a line
 * of text says so, and while a sort is set a further button clears it by reporting an empty name.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { SortOption } from '@/Components/filterSelection'
import { MaterialIcon } from '@/Components/Icon/Icon'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SheetButton } from '@/Components/Sheet/SheetButton'
import { NamedColors, NamedFonts } from '@/theme'
import { messages } from './messages'

interface SortModalProps {
  isVisible: boolean
  /**
   * Handed to the sheet alone: a tap on an option does not call it, so closing after a choice is
   * up to `handleSort`.
   */
  onRequestClose: () => void
  /** Called with the chosen option's name, or with "" to clear the sort. */
  handleSort: (name: string) => void
  sortQuery: string
  /**
   * Names must be unique, since each is its row's key and the value compared with `sortQuery`.
   */
  sortOptions: SortOption[]
}

/** The sort sheet of the named-palette screens: a tap sorts at once. */
export function SortModal({ isVisible, onRequestClose, handleSort, sortQuery, sortOptions }: SortModalProps) {
  const { formatMessage } = useIntl()
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={formatMessage(messages.sortBy)}
      height={0.7}
      look="palette"
    >
      <View style={styles.content}>
        {sortOptions.map(({ name, label }) => {
          // Drives the icon, its colour, the label's font and the state told to a screen reader,
          // which therefore always agree.
          const isChosen = name === sortQuery
          return (
            <Pressable
              key={name}
              onPress={() => handleSort(name)}
              role="radio"
              accessibilityState={{ checked: isChosen }}
              style={styles.row}
            >
              <MaterialIcon
                name={isChosen ? 'radiobox-marked' : 'radiobox-blank'}
                size={22}
                color={isChosen ? NamedColors.Blue_1 : NamedColors.Gray}
              />
              <Text style={[styles.label, isChosen && styles.chosen]}>{label}</Text>
            </Pressable>
          )
        })}
        {!sortOptions.length && <Text style={styles.nothing}>{formatMessage(messages.noSortOptions)}</Text>}
        {!!sortQuery && (
          <SheetButton label={formatMessage(messages.clear)} onPress={() => handleSort('')} color={NamedColors.Red_1} />
        )}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  content: { padding: 16, gap: 4 },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 48, gap: 12 },
  label: { flex: 1, fontFamily: NamedFonts.regular, fontSize: 16, color: NamedColors.Gray },
  chosen: { fontFamily: NamedFonts.bold, color: NamedColors.Nav },
  nothing: {
    fontFamily: NamedFonts.regular,
    fontSize: 14,
    color: NamedColors.Gray,
    textAlign: 'center',
    marginVertical: 16,
  },
})
