import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import type { Edge } from 'react-native-safe-area-context'
import { DrawParts } from '@/Components/DrawBoundary/DrawBoundary'
import { SafeArea } from '@/Components/SafeArea/SafeArea'
import { useColors } from '@/Components/useColors'

interface ScreenContainerProps {
  children?: ReactNode
  /** the sides on which the content keeps clear of system bars and cut-outs; all unless given */
  edges?: Edge[]
  style?: StyleProp<ViewStyle>
}

/** The outer frame of a full screen. */
export function ScreenContainer({ children, edges, style }: ScreenContainerProps) {
  const colors = useColors()
  return (
    <SafeArea edges={edges} style={[{ flex: 1, backgroundColor: colors.BACKGROUND }, style]}>
      <DrawParts>{children}</DrawParts>
    </SafeArea>
  )
}
