import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import type { ReactNode } from 'react'

/** Stands once around the app, below the safe-area and gesture roots: the sheets open over what it holds. */
export const SheetProvider = BottomSheetModalProvider

export interface SheetProps {
  isVisible: boolean
  /** back button, backdrop, a drag downwards and the close button */
  onRequestClose: () => void
  /** shown with a close button; without it the sheet's content starts at the top */
  title?: string
  /** share of the window's height, such as 0.7; as high as the content when absent */
  height?: number
  /** "palette" draws the white sheet of the named-palette screens */
  look?: 'token' | 'palette'
  /** stays in view below the scrolling content */
  footer?: ReactNode
  /** false when the content brings its own list; needs a `height` */
  isScrollable?: boolean
  children: ReactNode
  testID?: string
}

/** The frame of every bottom sheet. */
export function Sheet(_props: SheetProps) {
  return null
}
