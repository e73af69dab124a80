import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { SignaturePad, type SignaturePadHandle } from '@/Components/SignaturePad/SignaturePad'
import { NamedColors } from '@/theme'

/** A JPEG, bare and as an address that an image can show. It stays on the device: no service takes it. */
export interface Signature {
  base64: string
  uri: string
}

interface SignatureFieldProps {
  ref: Ref<SignaturePadHandle>
  onStroke?: () => void
  /** answers `saveImage`, unless the pad is empty */
  onSave: (signature: Signature) => void
}

/** The pad in its frame. */
export const SignatureField = ({ ref, onStroke, onSave }: SignatureFieldProps) => (
  <View style={styles.frame}>
    <SignaturePad
      ref={ref}
      onDragEvent={onStroke}
      onSaveEvent={({ encoded }) => onSave({ base64: encoded, uri: `data:image/jpeg;base64,${encoded}` })}
    />
  </View>
)

const styles = StyleSheet.create({ frame: { height: 200, borderWidth: 1, borderColor: NamedColors.Gray } })
