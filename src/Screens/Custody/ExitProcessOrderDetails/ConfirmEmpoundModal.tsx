import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import type { SignaturePadHandle } from '@/Components/SignaturePad/SignaturePad'
import { useActionName } from '@/Components/useActionName'
import { ButtonRow } from '@/Screens/Custody/FormParts'
import { type Signature, SignatureField } from '@/Screens/Custody/SignatureField'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

interface ConfirmEmpoundModalProps {
  /** the statement that the signature confirms */
  title: string
  isVisible: boolean
  onRequestClose: () => void
  onSubmit: (signature: Signature) => void
}

/** Takes the signature for property that is lost, or returned after a loss. Its owner hides it. */
export const ConfirmEmpoundModal = ({ isVisible, ...card }: ConfirmEmpoundModalProps) => (
  // A hand that rests beside the pad must not throw the signature away: a touch outside closes nothing.
  <DialogLayer isVisible={isVisible} label={card.title} backdropColor="rgba(0, 0, 0, 0.8)">
    {isVisible && <SignatureCard {...card} />}
  </DialogLayer>
)

function SignatureCard({ title, onRequestClose, onSubmit }: Omit<ConfirmEmpoundModalProps, 'isVisible'>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const pad = useRef<SignaturePadHandle>(null)
  const [hasStroke, setHasStroke] = useState(false)
  const reset = () => {
    pad.current?.resetImage()
    setHasStroke(false)
  }
  return (
    <View style={styles.frame}>
      <View style={styles.card}>
        <Text style={styles.title}>{title}</Text>
        <SignatureField ref={pad} onStroke={() => setHasStroke(true)} onSave={onSubmit} />
        <ButtonRow>
          <Button disabled={!hasStroke} greyOnDisabled onPress={() => pad.current?.saveImage()}>
            {formatMessage(messages.confirm)}
          </Button>
          <Button outline onPress={reset}>
            {formatMessage(messages.reset)}
          </Button>
        </ButtonRow>
      </View>
      <GlyphButton
        icon="x"
        color={NamedColors.white}
        label={nameAction('close')}
        onPress={onRequestClose}
        style={styles.close}
      />
    </View>
  )
}

const OVERLAP = 15

const styles = StyleSheet.create({
  // Android gives a view no touches outside its parent, so the frame reaches as far as the close button does.
  frame: { alignSelf: 'center', width: '100%', maxWidth: 560, padding: OVERLAP },
  card: { gap: scale(12), padding: scale(12), borderRadius: scale(6), backgroundColor: NamedColors.white },
  title: { paddingRight: OVERLAP, fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Nav },
  close: { position: 'absolute', top: 0, right: 0, borderRadius: 22, backgroundColor: NamedColors.Blue_1 },
})
