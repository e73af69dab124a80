/*
 * Draws a square, pressable tile with a large picture in its centre and a small one laid over the
 * top left corner. Both pictures are tinted in one colour, which changes together with the
 * background when the tile is disabled.
 */
import { Image, type ImageSourcePropType, Pressable, StyleSheet } from 'react-native'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, scale } from '@/theme'

interface AddItemButtonProps {
  onPressAdd?: () => void
  largeImageSource?: ImageSourcePropType
  /** The badge in the top left corner. */
  smallImageSource?: ImageSourcePropType
  /** Width of the large picture divided by its height. */
  ratio?: number
  disabled?: boolean
  /** What is added, for a screen reader. */
  accessibilityLabel?: string
}

/** The tile that adds a photo, a label or a comment. */
export function AddItemButton({
  onPressAdd,
  largeImageSource,
  smallImageSource,
  ratio,
  disabled = false,
  accessibilityLabel,
}: AddItemButtonProps) {
  const nameAction = useActionName()
  const tintColor = disabled ? NamedColors.Gray : NamedColors.white
  // The picture is always `scale(26)` wide and `ratio` sets its height: 2 gives `scale(13)`. A
  // missing ratio or 0 counts as 1, which avoids a division by zero. Since the picture is
  // stretched to this box, a wrong ratio distorts it.
  return (
    <Pressable
      onPress={onPressAdd}
      disabled={disabled}
      role="button"
      accessibilityLabel={accessibilityLabel ?? nameAction('add')}
      accessibilityState={{ disabled }}
      style={[styles.tile, disabled && styles.disabled]}
    >
      <Image
        source={largeImageSource}
        tintColor={tintColor}
        resizeMode="stretch"
        style={{ width: scale(26), height: scale(26 / (ratio || 1)) }}
      />
      <Image source={smallImageSource} tintColor={tintColor} style={styles.badge} />
    </Pressable>
  )
}

/**
 * The badge is positioned absolutely, so it does not push the large picture off centre.
 */
const styles = StyleSheet.create({
  tile: {
    width: scale(64),
    height: scale(64),
    marginRight: scale(19),
    borderRadius: scale(6),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: NamedColors.Blue_1,
    boxShadow: `0 0 ${Math.round(scale(6))}px rgba(0, 0, 0, 0.4)`,
  },
  disabled: { backgroundColor: NamedColors.LightGray },
  badge: { position: 'absolute', top: scale(6), left: scale(6), width: scale(12), height: scale(12) },
})
