import { useCallback, useEffect, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { isQuestionOpen } from '@/platform/alert/questions'
import { onAppStateChange } from '@/platform/appState'
import { CodeCamera } from '@/platform/camera'
import { isPermitted, request } from '@/platform/permissions'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

interface BarcodeCameraProps {
  /** called again and again while a code is in view, but not beneath an open question; the code has no white space around it */
  onBarCodeRead: (scan: { data: string }) => void
  /** the camera runs only while this is set */
  isActive?: boolean
  /** fills its parent when absent */
  style?: StyleProp<ViewStyle>
}

/** The back camera, reading all kinds of product codes. Asks for the permission when first shown. */
export function BarcodeCamera({ onBarCodeRead, isActive = false, style = styles.fill }: BarcodeCameraProps) {
  const [hasPermission, setHasPermission] = useState(false)
  useEffect(() => {
    request('camera').then((result) => setHasPermission(result === 'granted'), console.log)
  }, [])
  // Who has refused gives it in the system's settings, and comes back.
  useEffect(() => {
    if (hasPermission) return
    return onAppStateChange((state) => {
      if (state === 'active') isPermitted('camera').then(setHasPermission, console.log)
    })
  }, [hasPermission])
  const report = useCallback(
    (text: string) => {
      const data = text.trim()
      if (data && !isQuestionOpen()) onBarCodeRead({ data })
    },
    [onBarCodeRead],
  )
  return hasPermission ? (
    <CodeCamera isActive={isActive} onCode={report} style={style} fallback={<Note message={messages.noCamera} />} />
  ) : (
    <View style={style}>
      <Note message={messages.permissionRequired} />
    </View>
  )
}

function Note({ message }: { message: MessageDescriptor }) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.note}>
      <Text style={styles.text}>{formatMessage(message)}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  note: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: scale(20) },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(16), textAlign: 'center', color: NamedColors.black },
})
