/*
 * Shows a stored picture under a label and opens the same path in a popup when it is pressed. The
 * popup is mounted only while it is open, so closing it discards whatever state it had.
 */
import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { PopupImage } from '@/Components/PopupImage/PopupImage'
import { StoredImage } from '@/Components/StoredImage/StoredImage'
import { NamedColors } from '@/theme'
import { Field } from './FormParts'

/** An item's picture in a frame; a tap opens it in full. */
export function PropertyImage({ label, path }: { label: string; path: string }) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Field label={label}>
      <Pressable role="button" accessibilityLabel={label} onPress={() => setIsOpen(true)} style={styles.frame}>
        <StoredImage path={path} resizeMode="contain" style={styles.picture} />
      </Pressable>
      {isOpen && <PopupImage uri={path} close={() => setIsOpen(false)} />}
    </Field>
  )
}

/**
 * The picture takes its size in percent from the frame, so the frame needs a fixed height.
 */
const styles = StyleSheet.create({
  frame: { height: 200, borderWidth: 1, borderColor: NamedColors.Gray },
  picture: { width: '100%', height: '100%' },
})
