import { type BarcodeScanningResult, type BarcodeType, CameraView } from 'expo-camera'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useEvent } from '@/utils/useEvent'
import { asPrinted } from './asPrinted'
import type { CodeCameraProps } from './types'

const CODE_TYPES: BarcodeType[] = [
  'qr',
  'ean13',
  'ean8',
  'code128',
  'code39',
  'upc_a',
  'upc_e',
  'datamatrix',
  'itf14',
  'codabar',
]

/** The camera's picture with the code scanner, or the fallback on a device without a back camera. */
export function CameraPicture({ isActive, onCode, fallback, style }: CodeCameraProps) {
  const [isMissing, setIsMissing] = useState(false)
  // In the browser the camera keeps the first handler it was given.
  const scanned = useEvent((code: BarcodeScanningResult) => {
    const text = asPrinted(code)
    if (text) onCode(text)
  })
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
