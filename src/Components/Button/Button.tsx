/*
 * Joins the frame and the label of `ButtonParts` into one button: `outline` goes to both, so
 * border and text colour change together, while the other props go to the frame.
 */
import type { ReactNode } from 'react'
import { ButtonParts } from '@/Components/ButtonParts/ButtonParts'
import type { NamedColors } from '@/theme'

interface ButtonProps {
  children?: ReactNode
  onPress?: () => void
  outline?: boolean
  disabled?: boolean
  backgroundColor?: keyof typeof NamedColors
  greyOnDisabled?: boolean
  testID?: string
}

/** The large button of the named-palette screens. */
export const Button = ({ children, outline, ...rest }: ButtonProps) => (
  <ButtonParts.Container isOutline={outline} {...rest}>
    <ButtonParts.ButtonText isOutline={outline}>{children}</ButtonParts.ButtonText>
  </ButtonParts.Container>
)
