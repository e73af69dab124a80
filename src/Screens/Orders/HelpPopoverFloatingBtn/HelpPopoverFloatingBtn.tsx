/*
 * Shows a floating button that, when pressed, measures where it stands and opens a popover with
 * the help text beside it. The measured place is the only state: while it is set the modal is
 * visible, and clearing it closes the modal. The back button and a press outside the popover both
 * close it.
 */
import { useRef, useState } from 'react'
import { Modal, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import { MaterialIcon } from '@/Components/Icon/Icon'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, NamedFonts } from '@/theme'

/** A round help button floating at the lower right; it opens a popover with the text. */
export function HelpPopoverFloatingBtn({ helpText }: { helpText: string }) {
  const nameAction = useActionName()
  const button = useRef<View>(null)
  const window = useWindowDimensions()
  const [place, setPlace] = useState<{ right: number; bottom: number }>()
  const close = () => setPlace(undefined)
  // Measured at each press, so the popover follows the button's current place. In a window of 400
  // by 800 the button starts at x 335 and y 735, which gives right 400 - 335 + 8 = 73 and bottom
  // 800 - 735 - 45 = 20: the popover ends 8 left of the button, level with its lower edge.
  const open = () =>
    button.current?.measureInWindow((x, y, _width, height) =>
      setPlace({ right: window.width - x + 8, bottom: window.height - y - height }),
    )
  // The closing layer comes before the popover and so lies under it; a press on the text does not
  // close it.
  return (
    <>
      <Pressable
        ref={button}
        role="button"
        accessibilityLabel={nameAction('help')}
        onPress={open}
        style={styles.button}
      >
        <MaterialIcon name="help" size={24} color={NamedColors.white} />
      </Pressable>
      <Modal
        transparent
        statusBarTranslucent
        navigationBarTranslucent
        visible={!!place}
        onRequestClose={close}
        aria-label={nameAction('help')}
      >
        <Pressable
          role="button"
          accessibilityLabel={nameAction('close')}
          onPress={close}
          style={StyleSheet.absoluteFill}
        />
        <View style={[styles.popover, place]}>
          <Text style={styles.text}>{helpText}</Text>
        </View>
      </Modal>
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: 20,
    bottom: 20,
    zIndex: 1,
    width: 45,
    height: 45,
    borderRadius: 23,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: NamedColors.Blue_3,
    boxShadow: '0 3px 8px rgba(0, 0, 0, 0.3)',
  },
  popover: {
    position: 'absolute',
    maxWidth: 260,
    padding: 12,
    borderRadius: 8,
    backgroundColor: NamedColors.white,
    boxShadow: '0 3px 12px rgba(0, 0, 0, 0.3)',
  },
  text: { fontFamily: NamedFonts.regular, fontSize: 14, color: NamedColors.black },
})
