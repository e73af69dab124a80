import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { useActionName } from '@/Components/useActionName'
import { useColors } from '@/Components/useColors'

/** Dims a token-themed screen or sheet and takes its touches while a request runs. */
export function BusyOverlay() {
  const colors = useColors()
  const nameAction = useActionName()
  return (
    <View role="progressbar" aria-label={nameAction('busy')} style={styles.overlay}>
      <ActivityIndicator aria-hidden size="large" color={colors.PRIMARY} />
    </View>
  )
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
})
