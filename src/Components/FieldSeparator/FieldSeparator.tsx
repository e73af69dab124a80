/*
 * Draws a thin dashed line as a bordered view without content, used to set form fields apart.
 */
import { View } from 'react-native'
import { NamedColors, scale } from '@/theme'

/**
 * Margins are scaled here. A `marginTop` of 0 counts as not given and becomes 20.
 */
export const BorderContainer = ({ marginTop, marginBottom }: { marginTop?: number; marginBottom?: number }) => (
  <View
    style={{
      flexDirection: 'row',
      borderWidth: 0.4,
      borderStyle: 'dashed',
      borderColor: NamedColors.Grey_4,
      borderRadius: 0.5,
      marginTop: scale(marginTop || 20),
      marginBottom: scale(marginBottom || 0),
    }}
  />
)

/** The dashed line below a full-size field. */
export const FieldSeparator = () => <BorderContainer />
