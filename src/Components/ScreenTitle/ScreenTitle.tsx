import type { ReactNode } from 'react'

export interface TitleButton {
  label?: string
  onPress?: () => void
  color?: 'red' | 'green' | 'blue' | 'lightBlue' | 'gray'
  disable?: boolean
  previousArrow?: boolean | string
  nextArrow?: boolean | string
}

export interface ScreenTitleProps {
  children?: ReactNode
  buttons?: TitleButton[]
  leftButtons?: TitleButton[]
  withoutTitle?: boolean
  isCatering?: boolean
  loading?: boolean
}

/** The title bar of the named-palette screens, with command buttons beside the title. */
export function ScreenTitle(_props: ScreenTitleProps) {
  return null
}
