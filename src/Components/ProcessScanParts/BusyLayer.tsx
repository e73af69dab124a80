import { ActivityIndicator, StyleSheet } from 'react-native'
import { NamedColors } from '@/theme'
import { AddingWrapper } from './ProcessScanParts'

/** Covers its parent, touches included, while a request runs. The token-themed screens have it dimmed. */
export const BusyLayer = ({ isDimmed = false }: { isDimmed?: boolean }) => (
  <AddingWrapper style={isDimmed && styles.dimmed}>
    <ActivityIndicator size="large" color={isDimmed ? NamedColors.white : NamedColors.Blue_1} />
  </AddingWrapper>
)

const styles = StyleSheet.create({ dimmed: { backgroundColor: 'rgba(0, 0, 0, 0.4)' } })
