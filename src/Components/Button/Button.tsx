import type { ReactNode } from 'react'
import type { NamedColors } from '@/theme'

export interface ButtonProps {
  children?: ReactNode
  onPress?: () => void
  outline?: boolean
  disabled?: boolean
  backgroundColor?: keyof typeof NamedColors
  greyOnDisabled?: boolean
  testID?: string
}

/** The large button of the named-palette screens. */
export function Button(_props: ButtonProps) {
  return null
}
