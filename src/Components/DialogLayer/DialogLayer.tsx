import type { ReactNode } from 'react'
import { Modal, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useKeyboardState } from 'react-native-keyboard-controller'
import { ToastHost } from '@/Components/ToastHost/ToastHost'
import { NamedColors } from '@/theme'

export interface DialogLayerProps {
  isVisible: boolean
  /** hardware back button and a touch outside the content; a dialog that must be answered gives none */
  onRequestClose?: () => void
  /** only a touch outside closes the dialog */
  ignoresBackButton?: boolean
  /** names the dialog for a screen reader */
  label?: string
  backdropColor?: string
  animationType?: 'none' | 'fade'
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A dimmed layer over everything else, its content in the middle. */
export function DialogLayer({
  isVisible,
  onRequestClose,
  ignoresBackButton,
  label,
  backdropColor = NamedColors.backdrop,
  animationType = 'none',
  style,
  children,
}: DialogLayerProps) {
  const keyboardHeight = useKeyboardState((keyboard) => keyboard.height)
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={animationType}
      visible={isVisible}
      onRequestClose={(!ignoresBackButton && onRequestClose) || (() => {})}
      aria-label={label}
    >
      <View style={[styles.layer, { paddingBottom: SPACE + keyboardHeight }, style]}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor }]}
          onPress={onRequestClose}
        />
        {children}
      </View>
      <ToastHost />
    </Modal>
  )
}

const SPACE = 16

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACE },
})
