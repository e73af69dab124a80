/*
 * Draws a controlled search field with a clear button and a submit button. The text is the
 * caller's: each edit goes out through `onSearchInputChange` and is shown once it comes back as
 * `searchValue`. The keyboard's search key and the enter button end in the same `onSubmit`, which
 * carries no text, so the caller submits the value it holds.
 */
import { useIntl } from 'react-intl'
import { Image, Pressable, StyleSheet, TextInput, View } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { messages } from '@/Components/QueryBar/messages'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface SearchBarProps {
  searchValue: string
  onSearchInputChange: (text: string) => void
  /**
   * Has to empty the caller's value itself, since the press does not go through
   * `onSearchInputChange`. The button is there only while the value is not empty; a single space
   * already counts as text.
   */
  onClear: () => void
  onSubmit: () => void
}

/** The search field of the older lists; it takes the focus as it opens. */
export function SearchBar({ searchValue, onSearchInputChange, onClear, onSubmit }: SearchBarProps) {
  // Spoken name of the field, which has no placeholder to show it.
  const label = useIntl().formatMessage(messages.search)
  const nameAction = useActionName()
  return (
    <View style={styles.frame}>
      <TextInput
        autoFocus
        value={searchValue}
        onChangeText={onSearchInputChange}
        onSubmitEditing={onSubmit}
        accessibilityLabel={label}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        style={styles.input}
      />
      {!!searchValue && (
        <Pressable onPress={onClear} role="button" accessibilityLabel={nameAction('clear')} style={styles.button}>
          <Image source={Images.Cancel} style={styles.icon} />
        </Pressable>
      )}
      <Pressable onPress={onSubmit} role="button" accessibilityLabel={nameAction('enter')} style={styles.button}>
        <Image source={Images.Enter} style={styles.icon} />
      </Pressable>
    </View>
  )
}

/**
 * `minWidth: 0` lets a long text shrink the input instead of pushing the buttons out of the row.
 */
const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(53),
    borderWidth: scale(2),
    borderRadius: scale(6),
    borderColor: NamedColors.Blue_1,
    backgroundColor: NamedColors.white,
  },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    paddingVertical: 0,
    paddingHorizontal: scale(14),
    fontFamily: NamedFonts.regular,
    fontSize: scale(22),
    color: NamedColors.Blue_1,
  },
  button: { padding: scale(10) },
  icon: { width: scale(24), height: scale(24), resizeMode: 'contain' },
})
