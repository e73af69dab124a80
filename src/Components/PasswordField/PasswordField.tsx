/*
 * Wraps the app's text input for passwords. The text starts hidden, and the button at the right
 * flips a local flag that unmasks the text and swaps the button's own icon and label.
 */
import { useState } from 'react'
import { Pressable } from 'react-native'
import { AppTextInput, type AppTextInputProps } from '@/Components/AppTextInput/AppTextInput'
import { Icon } from '@/Components/Icon/Icon'
import { useColors } from '@/Components/useColors'

/** A password with an eye of its own to show it. */
export function PasswordField(props: AppTextInputProps) {
  const colors = useColors()
  const [isShown, setIsShown] = useState(false)
  // The caller's props are spread first so that none of them can undo the settings below.
  return (
    <AppTextInput
      {...props}
      secureTextEntry={!isShown}
      autoCapitalize="none"
      autoCorrect={false}
      clearable={false}
      rightAdornment={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={isShown ? 'Hide password' : 'Show password'}
          hitSlop={8}
          onPress={() => setIsShown(!isShown)}
        >
          <Icon name={isShown ? 'eye-off' : 'eye'} size={20} color={colors.MUTED_FOREGROUND} />
        </Pressable>
      }
    />
  )
}
