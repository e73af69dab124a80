/*
 * Draws a field and, once pressed, a menu of options in a transparent modal, placed by the field's
 * position on screen. Opening measures the field in the window; the stored rectangle both places
 * the menu and marks it as open, and closing clears it. A picked option goes to the owner through
 * onChoose and comes back in the chosen prop, so no choice is kept here. The menu has its own
 * search text and measured height, which are lost when it closes.
 */
import { type ReactNode, useId, useRef, useState } from 'react'
import {
  FlatList,
  Modal,
  Platform,
  Pressable,
  type Role,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { useCoveredFoot } from '@/Components/useCoveredFoot'
import { placeMenu } from './placeMenu'

// biome-ignore lint/suspicious/noExplicitAny: options are records of the caller's own shape
export type DropdownOption = Record<string, any>

export interface DropdownLook {
  frame: StyleProp<ViewStyle>
  text: TextStyle
  placeholder: TextStyle
  menu: StyleProp<ViewStyle>
  entryText: TextStyle
  /**
   * Its color also tints the check mark of a menu with several choices, where it is taken to be a
   * plain string.
   */
  chosenText: TextStyle
  chosenEntry?: StyleProp<ViewStyle>
  search: StyleProp<TextStyle>
  searchPlaceholderColor: string
}

interface DropdownProps {
  /** What is chosen here, for a screen reader. */
  accessibilityLabel: string
  options: DropdownOption[]
  labelField?: string
  /**
   * Must hold the same objects as options, not copies: the menu finds the chosen entries by
   * identity.
   */
  chosen: DropdownOption[]
  onChoose: (option: DropdownOption) => void
  /** Stays open, for several choices. */
  isMultiple?: boolean
  /** Shown in the frame while nothing is chosen, and in place of several choices. */
  placeholder: string
  look: DropdownLook
  /** Drawn at the end of the frame. */
  icon: (isOpen: boolean) => ReactNode
  search?: boolean
  searchPlaceholder?: string
  onSearchTextChange?: (text: string) => void
  onOpenChange?: (isOpen: boolean) => void
  disabled?: boolean
  testID?: string
}

/**
 * Limits the whole menu, search field included.
 */
const MAX_HEIGHT = 250
// A page's options stand in a "listbox", a role that Android doesn't have.
const listRole = (Platform.OS === 'web' ? 'listbox' : 'list') as Role

/**
 * Makes a search blind to accents, spaces and case. NFD splits an accented letter into its base
 * and a combining mark, and the marks are removed along with white space: "São Paulo" becomes
 * "saopaulo", which the search "sao p", turned into "saop", matches.
 */
const simplify = (text: string) =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f\s]/g, '')
    .toLowerCase()

/** A field that opens a menu of choices over everything else. Its looks are its owner's. */
export function DropdownBase({
  accessibilityLabel,
  options,
  labelField = 'label',
  chosen,
  onChoose,
  isMultiple = false,
  placeholder,
  look,
  icon,
  search = false,
  searchPlaceholder,
  onSearchTextChange,
  onOpenChange,
  disabled = false,
  testID,
}: DropdownProps) {
  const listId = useId()
  const frame = useRef<View>(null)
  // Where the field stood when it was pressed; undefined means that the menu is closed.
  const [field, setField] = useState<{ x: number; y: number; width: number; height: number }>()
  // An option without the label field gives an empty text, not "undefined".
  const labelOf = (option: DropdownOption) => String(option[labelField] ?? '')
  // With several choices allowed this stays undefined, so the frame keeps its placeholder whatever
  // is chosen. A screen reader still gets all the chosen labels through accessibilityValue.
  const single = isMultiple ? undefined : chosen[0]

  // Measured at each opening, because the field may have moved since the last one, by scrolling
  // for example. The result arrives in a callback, so the menu opens and the owner is told only
  // then.
  const open = () =>
    frame.current?.measureInWindow((x, y, width, height) => {
      setField({ x, y, width, height })
      onOpenChange?.(true)
    })
  // The one way to close, used by the back button, a touch outside the menu and a single choice,
  // so the owner is told in each case.
  const close = () => {
    setField(undefined)
    onOpenChange?.(false)
  }

  return (
    <>
      <Pressable
        ref={frame}
        onPress={open}
        disabled={disabled}
        hitSlop={4}
        role="combobox"
        aria-haspopup="listbox"
        aria-controls={field && listId}
        accessibilityLabel={accessibilityLabel}
        accessibilityState={{ disabled, expanded: !!field }}
        accessibilityValue={{ text: chosen.map(labelOf).join(', ') }}
        testID={testID}
        style={[styles.frame, look.frame]}
      >
        <Text numberOfLines={1} style={[styles.frameText, single ? look.text : look.placeholder]}>
          {single ? labelOf(single) : placeholder}
        </Text>
        {icon(!!field)}
      </Pressable>
      {field && (
        <Modal
          transparent
          statusBarTranslucent
          navigationBarTranslucent
          onRequestClose={close}
          aria-label={accessibilityLabel}
        >
          <Menu
            {...{ accessibilityLabel, options, chosen, isMultiple, look, search, searchPlaceholder, testID }}
            {...{ listId, field, labelOf, onSearchTextChange, close }}
            choose={(option) => {
              // The owner hears of the choice before it hears that the menu closed. An entry that
              // is already chosen is reported too, so with several choices it is up to the owner
              // to add or remove it.
              onChoose(option)
              if (!isMultiple) close()
            }}
          />
        </Modal>
      )}
    </>
  )
}

type MenuProps = Pick<
  DropdownProps,
  | 'accessibilityLabel'
  | 'options'
  | 'chosen'
  | 'isMultiple'
  | 'look'
  | 'search'
  | 'searchPlaceholder'
  | 'onSearchTextChange'
  | 'testID'
> & {
  listId: string
  field: { x: number; y: number; width: number; height: number }
  labelOf: (option: DropdownOption) => string
  choose: (option: DropdownOption) => void
  close: () => void
}

/**
 * The content of the modal. It is mounted anew at each opening, so it starts with an empty search
 * and an unknown height.
 */
function Menu({
  accessibilityLabel,
  options,
  chosen,
  isMultiple,
  look,
  search,
  searchPlaceholder,
  onSearchTextChange,
  testID,
  listId,
  field,
  labelOf,
  choose,
  close,
}: MenuProps) {
  const window = useWindowDimensions()
  const coveredFoot = useCoveredFoot()
  // Unknown until the first layout. Until then the menu is placed as if it had no height and is
  // kept invisible, so that it isn't seen jumping to its final place. When a search shortens the
  // list, the new height places it again.
  const [height, setHeight] = useState<number>()
  const [text, setText] = useState('')
  // A search of nothing but spaces becomes empty here, and so shows every option.
  const wanted = simplify(text)
  const found = wanted ? options.filter((option) => simplify(labelOf(option)).includes(wanted)) : options

  // The full-size Pressable comes before the menu and so lies beneath it: a touch beside the menu
  // closes it, while one on the menu reaches the entries.
  return (
    <View style={styles.layer}>
      <Pressable style={StyleSheet.absoluteFill} onPress={close} accessible={false} tabIndex={-1} />
      <View
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        style={[
          styles.menu,
          look.menu,
          { left: field.x, width: field.width, top: placeMenu(field, height ?? 0, window.height - coveredFoot) },
          height === undefined && styles.unmeasured,
        ]}
      >
        {search && (
          <TextInput
            value={text}
            onChangeText={(next) => {
              // The owner gets the text as typed, not simplified. The options are filtered here
              // either way.
              setText(next)
              onSearchTextChange?.(next)
            }}
            placeholder={searchPlaceholder}
            placeholderTextColor={look.searchPlaceholderColor}
            accessibilityLabel={searchPlaceholder}
            autoCapitalize="none"
            autoCorrect={false}
            testID={testID && `${testID}-search`}
            style={look.search}
          />
        )}
        <FlatList
          id={listId}
          role={listRole}
          data={found}
          keyExtractor={(option, index) => `${index}-${labelOf(option)}`}
          keyboardShouldPersistTaps="handled"
          accessibilityLabel={accessibilityLabel}
          renderItem={({ item }) => {
            // Compares objects, not labels, so two options with the same label are not both
            // marked.
            const isChosen = chosen.includes(item)
            return (
              <Pressable
                onPress={() => choose(item)}
                role="option"
                aria-selected={isChosen}
                style={[styles.entry, isChosen && look.chosenEntry]}
              >
                <Text style={[styles.entryText, isChosen ? look.chosenText : look.entryText]}>{labelOf(item)}</Text>
                {isMultiple && isChosen && <Icon name="check" size={18} color={look.chosenText.color as string} />}
              </Pressable>
            )
          }}
        />
      </View>
    </View>
  )
}

/**
 * The unmeasured menu is transparent and not left out, since it has to be laid out for onLayout to
 * report its height.
 */
const styles = StyleSheet.create({
  frame: { flexDirection: 'row', alignItems: 'center' },
  frameText: { flex: 1 },
  layer: { flex: 1 },
  menu: { position: 'absolute', maxHeight: MAX_HEIGHT, boxShadow: '0 4px 12px rgba(0, 0, 0, 0.2)' },
  unmeasured: { opacity: 0 },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 10,
    gap: 8,
  },
  entryText: { flex: 1 },
})
