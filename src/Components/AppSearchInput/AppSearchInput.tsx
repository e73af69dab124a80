import { type StyleProp, StyleSheet, TextInput, View, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { ClearButton } from '@/Components/LabelledField/ClearButton'
import { useColors, useStyles } from '@/Components/useColors'
import { FONTS, RADIUS, SPACING, type ThemeColors } from '@/theme'

export interface AppSearchInputProps {
  value: string
  onChangeText: (text: string) => void
  placeholder?: string
  onSubmitEditing?: () => void
  containerStyle?: StyleProp<ViewStyle>
  testID?: string
}

/** The search field of the token-themed lists, often beside icon buttons. */
export function AppSearchInput({
  value,
  onChangeText,
  placeholder,
  onSubmitEditing,
  containerStyle,
  testID,
}: AppSearchInputProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={[styles.row, containerStyle]} testID={testID}>
      <Icon name="search" size={20} color={colors.MUTED_FOREGROUND} />
      <TextInput
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={onSubmitEditing}
        placeholder={placeholder}
        placeholderTextColor={colors.MUTED_FOREGROUND}
        accessibilityLabel={placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        testID={testID && `${testID}-input`}
        style={styles.input}
      />
      {!!value && <ClearButton size={20} onPress={() => onChangeText('')} testID={testID && `${testID}-clear`} />}
    </View>
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    row: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: 44,
      paddingHorizontal: SPACING[3],
      gap: SPACING[2],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.BACKGROUND,
      boxShadow: '0 5px 10px rgba(0, 0, 0, 0.05)',
    },
    input: {
      flex: 1,
      minWidth: 0,
      minHeight: 40,
      margin: 0,
      padding: 0,
      fontFamily: FONTS.REGULAR,
      fontSize: 14,
      lineHeight: 20,
      color: colors.FOREGROUND,
    },
  })
