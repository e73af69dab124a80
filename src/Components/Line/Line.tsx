import { View, type ViewStyle } from 'react-native'

interface LineProps extends ViewStyle {
  color?: string
  thickness?: number
}

/** A horizontal line; further look settings are merged in. */
export const Line = ({ color = '#ccc', thickness = 1, marginVertical = 10, ...look }: LineProps) => (
  <View style={{ width: '100%', height: thickness, marginVertical, backgroundColor: color, ...look }} />
)
