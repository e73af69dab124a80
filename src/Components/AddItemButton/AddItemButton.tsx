import type { ImageSourcePropType } from 'react-native'

export interface AddItemButtonProps {
  onPressAdd?: () => void
  largeImageSource?: ImageSourcePropType
  /** The badge in the top left corner. */
  smallImageSource?: ImageSourcePropType
  /** Width of the large picture divided by its height. */
  ratio?: number
  disabled?: boolean
  /** Names the tile for a screen reader. */
  accessibilityLabel?: string
}

export function AddItemButton(_props: AddItemButtonProps) {
  return null
}
