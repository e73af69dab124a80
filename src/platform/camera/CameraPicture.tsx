import { type BarcodeScanningResult, CameraView } from 'expo-camera'
import { useCallback, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CODE_TYPES } from './codeTypes'
import type { CodeCameraProps } from './types'

/** The camera's picture with the code scanner, or the fallback on a device without a back camera. */
export function CameraPicture({ isActive, onCode, fallback, style }: CodeCameraProps) {
  const [isMissing, setIsMissing] = useState(false)
  // In the browser the camera keeps the first handler it was given.
  const latest = useRef(onCode)
  latest.current = onCode
  const scanned = useCallback(({ data }: BarcodeScanningResult) => {
    if (data) latest.current(data)
  }, [])
  return (
    <View style={style ?? styles.fill}>
      {isMissing && fallback}
      {isActive && !isMissing && (
        <CameraView
          facing="back"
          style={styles.fill}
          barcodeScannerSettings={{ barcodeTypes: CODE_TYPES }}
          onBarcodeScanned={scanned}
          onMountError={() => setIsMissing(true)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
