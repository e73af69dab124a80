/*
 * Shows a stored picture as a small pressable image and, once pressed, mounts a full-screen popup
 * for the same path. useStoredImage supplies the picture together with a status, which decides
 * between nothing at all, a neutral icon and a failure icon.
 */
import { useState } from 'react'
import { Image, Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { PopupImage } from '@/Components/PopupImage/PopupImage'
import { useStoredImage } from '@/Components/StoredImage/useStoredImage'
import { useActionName } from '@/Components/useActionName'
import { NamedColors } from '@/theme'

interface PhotoProps {
  /** The picture's path on the inventory service. */
  path: string
}

/** A thumbnail that opens the picture in full. */
export function Photo({ path }: PhotoProps) {
  const nameAction = useActionName()
  const [isOpen, setIsOpen] = useState(false)
  // The image calls fail when it cannot be drawn, which reports the error back to the hook.
  const { status, picture, fail } = useStoredImage(path)
  // Stands below all the hooks, since React needs them called in the same order on each render.
  if (status === 'none') return null
  return (
    <>
      <Pressable
        onPress={() => setIsOpen(true)}
        role="button"
        accessibilityLabel={nameAction('photo')}
        style={styles.photo}
      >
        {picture ? (
          <Image source={picture.source} onError={fail} resizeMode="contain" style={styles.photo} />
        ) : (
          <View style={styles.placeholder}>
            <Icon name={status === 'failed' ? 'image-off' : 'image'} size={32} color={NamedColors.Grey_3} />
          </View>
        )}
      </Pressable>
      {isOpen && <PopupImage uri={path} close={() => setIsOpen(false)} />}
    </>
  )
}

const styles = StyleSheet.create({
  photo: { width: 100, height: 100 },
  placeholder: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
