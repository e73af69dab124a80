/*
 * Draws a row of small photos, with a spinner behind the last one while another is uploading.
 */
import { ActivityIndicator, Image, ScrollView, StyleSheet } from 'react-native'
import { NamedColors, scale } from '@/theme'

interface PhotoScrollProps {
  images: { uri: string }[]
  isImageUploading?: boolean
}

/** The photos taken so far, side by side. */
export function PhotoScroll({ images, isImageUploading }: PhotoScrollProps) {
  // Scrolling starts with the fourth photo; three take 3 * (64 + 10) = 222 before scaling. The
  // index is part of the key because the same uri may occur twice, and React needs keys that
  // differ among siblings.
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      scrollEnabled={images.length > 3}
      contentContainerStyle={styles.content}
    >
      {images.map((image, index) => (
        <Image key={`${image.uri}-${index}`} source={image} style={styles.photo} />
      ))}
      {isImageUploading && <ActivityIndicator size="small" color={NamedColors.Blue_1} style={styles.spinner} />}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center' },
  photo: { width: scale(64), height: scale(64), borderRadius: scale(6), marginRight: scale(10) },
  spinner: { marginLeft: scale(2) },
})
