import { type ReactNode, useLayoutEffect } from 'react'
import { Modal, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ClearedEdges } from '@/Components/SafeArea/SafeArea'
import { ToastHost } from '@/Components/ToastHost/ToastHost'
import { useActionName } from '@/Components/useActionName'
import { useCoveredFoot } from '@/Components/useCoveredFoot'
import { openQuestion } from '@/platform/alert/questions'
import { NamedColors } from '@/theme'

interface DialogLayerProps {
  isVisible: boolean
  /** hardware back button and a touch outside the content; a dialog that must be answered gives none */
  onRequestClose?: () => void
  /** only a touch outside closes the dialog */
  ignoresBackButton?: boolean
  /** scans go on beneath the dialog, such as one that asks for another code; else they wait for the answer */
  takesScans?: boolean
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
  takesScans = false,
  label,
  backdropColor = NamedColors.backdrop,
  animationType = 'none',
  style,
  children,
}: DialogLayerProps) {
  const nameAction = useActionName()
  useLayoutEffect(() => (isVisible && !takesScans ? openQuestion() : undefined), [isVisible, takesScans])
  const clearOfBars = { paddingTop: SPACE + useSafeAreaInsets().top, paddingBottom: SPACE + useCoveredFoot() }
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType={animationType}
      visible={isVisible}
      onRequestClose={(!ignoresBackButton && onRequestClose) || (() => {})}
      aria-label={label || nameAction('dialog')}
    >
      <View style={[styles.layer, clearOfBars, style]}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={[StyleSheet.absoluteFill, { backgroundColor: backdropColor }]}
          onPress={onRequestClose}
        />
        <ClearedEdges value={noEdges}>{children}</ClearedEdges>
      </View>
      <ToastHost />
    </Modal>
  )
}

const SPACE = 16
// A dialog covers the whole window, whatever the screen that holds it keeps clear of.
const noEdges = [] as const

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: SPACE },
})
