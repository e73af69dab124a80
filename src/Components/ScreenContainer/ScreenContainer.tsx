import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { type Edge, SafeAreaView } from 'react-native-safe-area-context'
import { useColors } from '@/Components/useColors'

export interface ScreenContainerProps {
  children?: ReactNode
  /** the sides on which the content keeps clear of system bars and cut-outs */
  edges?: Edge[]
  style?: StyleProp<ViewStyle>
}

/** The outer frame of a full screen. */
export function ScreenContainer({ children, edges = ['top', 'bottom'], style }: ScreenContainerProps) {
  const colors = useColors()
  return (
    <SafeAreaView edges={edges} style={[{ flex: 1, backgroundColor: colors.BACKGROUND }, style]}>
      {children}
    </SafeAreaView>
  )
}
