/*
 * Draws one row of a search result's list: a name at the left, a second value at the right and,
 * beneath them, the dates that the settings put in rows. The list hands the same date fields to
 * each row, and memo skips a row whose props are all unchanged.
 */
import { memo } from 'react'
import { Pressable, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { toText } from '@/utils/toText'
import { formatInstant, type SearchEntry } from './searchRules'
import { createListStyles } from './styles'

export interface DateField {
  /**
   * Doubles as the key by which a row reads the date from its entry, and the summary from its
   * item.
   */
  name: 'createdAt' | 'updatedAt'
  label: string
  /**
   * Governs the rows alone; the summary shows a date that its item has, whatever this says.
   */
  isInRows: boolean
}

interface EntryRowProps {
  entry: SearchEntry
  isShaded: boolean
  dateFields: DateField[]
  /** makes a link of the tag */
  onTagPress?: (tag: string) => void
}

/** A place that holds the item, or a thing that lies at the place. */
export const EntryRow = memo(function EntryRow({ entry, isShaded, dateFields, onTagPress }: EntryRowProps) {
  const colors = useColors()
  const styles = useStyles(createListStyles)
  const { tag, location, quantity } = entry
  // An entry without a tag is no link even when a handler is given, as there is no code to follow.
  const follow = onTagPress && tag ? () => onTagPress(tag) : undefined
  const name = (
    <StyledText
      type="sm"
      color={follow ? colors.PRIMARY : colors.FOREGROUND}
      numberOfLines={2}
      style={follow && styles.link}
    >
      {toText(tag || location)}
    </StyledText>
  )
  // With tag 'T1' and location 'A1' the row reads T1, A1; with only location 'B1' and quantity 2
  // it reads B1, 2.
  return (
    <View style={[styles.piece, isShaded && styles.shaded]} testID="search-entry">
      <View style={styles.columns}>
        {follow ? (
          <Pressable role="link" onPress={follow} style={styles.left}>
            {name}
          </Pressable>
        ) : (
          <View style={styles.left}>{name}</View>
        )}
        <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND} textAlign="right" style={styles.right}>
          {toText(tag && location ? location : quantity)}
        </StyledText>
      </View>
      {dateFields
        .filter(({ name, isInRows }) => isInRows && entry[name])
        .map(({ name, label }) => (
          <StyledText key={name} type="xs" color={colors.MUTED_FOREGROUND} style={styles.date}>
            {`${label}: ${formatInstant(entry[name])}`}
          </StyledText>
        ))}
    </View>
  )
})
