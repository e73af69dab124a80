import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { Keyboard } from 'react-native'

/** For a screen without a field: a keyboard that a scanner brings up would only cover it. */
export function useNoKeyboard() {
  useFocusEffect(
    useCallback(() => {
      const listener = Keyboard.addListener('keyboardDidShow', Keyboard.dismiss)
      return () => listener.remove()
    }, []),
  )
}
