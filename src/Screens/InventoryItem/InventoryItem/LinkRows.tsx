/*
 * Draws the rows for related items: one kind leads to the item, the other ticks it. Both share
 * `Names` for the text and keep no state, so what they show follows from their props alone.
 */
import { Pressable, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { RegularText } from '@/Components/RegularText/RegularText'
import { NamedColors, scale } from '@/theme'
import { styles } from './styles'

const { Blue_1, Blue_3, Grey_4 } = NamedColors

interface Named {
  tag: string
  name?: string
}

/**
 * A name takes the bold line and pushes the tag to a second one. Without a name, or with an empty
 * one, the tag is the heading and isn't repeated.
 */
const Names = ({ tag, name }: Named) => (
  <View style={styles.fill}>
    <RegularText numberOfLines={1} style={styles.heading}>
      {name || tag}
    </RegularText>
    {!!name && (
      <RegularText numberOfLines={1} style={styles.tag}>
        {tag}
      </RegularText>
    )}
  </View>
)

type ParentLinkButtonProps = Named & { archived?: boolean; onPress: (tag: string) => void }

/** Leads to an item's parent or child, unless that is archived. */
export const ParentLinkButton = ({ archived, onPress, ...named }: ParentLinkButtonProps) => (
  <Pressable role="button" disabled={archived} onPress={() => onPress(named.tag)} style={[styles.itemRow, styles.link]}>
    <Names {...named} />
    <Icon name={archived ? 'archive' : 'chevron-right'} size={scale(20)} color={archived ? Grey_4 : Blue_3} />
  </Pressable>
)

type SelectableProps = Named & { id: string; selected: boolean; onValueChange: (id: string, selected: boolean) => void }

/**
 * Reports the opposite of `selected` and changes nothing itself: the tick moves only when the
 * caller passes the new value back.
 */
export const SelectableInventoryItem = ({ id, selected, onValueChange, ...named }: SelectableProps) => (
  <Pressable
    role="checkbox"
    aria-checked={selected}
    onPress={() => onValueChange(id, !selected)}
    style={styles.itemRow}
  >
    <Icon name={selected ? 'square-check' : 'square'} size={scale(22)} color={selected ? Blue_1 : Grey_4} />
    <Names {...named} />
  </Pressable>
)
