/*
 * Shows a dialog with the photos, a signature pad, a statement to tick and the buttons to retake
 * or accept. The buttons act on the pad through a ref; the finished signature does not come back
 * from that call but through the field's onSave, which leads to accept. From there it goes to the
 * parent, and the dialog closes. The parent owns the visibility, and only the tick is kept here.
 */
import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { DialogLayer } from '@/Components/DialogLayer/DialogLayer'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { PhotoScroll } from '@/Components/PhotoScroll/PhotoScroll'
import type { SignaturePadHandle } from '@/Components/SignaturePad/SignaturePad'
import { useActionName } from '@/Components/useActionName'
import { ButtonRow } from '@/Screens/Custody/FormParts'
import { type Signature, SignatureField } from '@/Screens/Custody/SignatureField'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'

interface SignatureModalProps {
  isVisible: boolean
  /** the photos that are signed for */
  images: { uri: string }[]
  /**
   * Called before onClose, so the parent has the signature by the time the dialog goes.
   */
  onSaveSign: (signature: Signature) => void
  /**
   * Called after an accepted signature as well as for the close button, so it does not mean that
   * the user gave up.
   */
  onClose: () => void
}

/** Takes the signature for a bag's change of owner. The tick only colours "Accept"; it is not required. */
export function SignatureModal({ isVisible, images, onSaveSign, onClose }: SignatureModalProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  // Gives the buttons the pad's resetImage and saveImage. It is null while no pad is mounted, and
  // the optional calls then do nothing.
  const pad = useRef<SignaturePadHandle>(null)
  const [isTicked, setIsTicked] = useState(false)
  const heading = formatMessage(messages.signPropertyUpdate)

  // The parent keeps this component mounted and only switches isVisible, so the tick would
  // otherwise still be set at the next opening. Each way of closing from in here must go through
  // this function and not call onClose directly.
  function close() {
    setIsTicked(false)
    onClose()
  }

  // Runs when the signature field delivers its image, not at the press on "Accept" itself. The
  // dialog therefore stays open until there is a signature to hand over.
  function accept(signature: Signature) {
    onSaveSign(signature)
    close()
  }

  return (
    // A hand that rests beside the pad must not throw the signature away: a touch outside closes nothing.
    <DialogLayer isVisible={isVisible} label={heading}>
      <View style={styles.card}>
        <View style={styles.row}>
          <Text role="heading" style={styles.heading}>
            {heading}
          </Text>
          <GlyphButton icon="x" color={NamedColors.Nav} label={nameAction('close')} onPress={close} />
        </View>
        <PhotoScroll images={images} />
        <SignatureField ref={pad} onSave={accept} />
        <Pressable role="checkbox" aria-checked={isTicked} onPress={() => setIsTicked(!isTicked)} style={styles.row}>
          <Icon name={isTicked ? 'square-check' : 'square'} size={scale(24)} color={NamedColors.Blue_1} />
          <Text style={styles.statement}>{formatMessage(messages.confirmOpenBag)}</Text>
        </Pressable>
        <ButtonRow>
          <Button backgroundColor="Gray" onPress={() => pad.current?.resetImage()}>
            {formatMessage(messages.retake)}
          </Button>
          <Button backgroundColor={isTicked ? 'Blue_1' : 'Gray'} onPress={() => pad.current?.saveImage()}>
            {formatMessage(messages.accept)}
          </Button>
        </ButtonRow>
      </View>
    </DialogLayer>
  )
}

/**
 * The row style serves both the heading line and the checkbox line, and its minimum height of 44
 * keeps the checkbox easy to hit. The flex of 1 on the heading pushes the close button to the edge
 * and lets the long statement wrap beside its box.
 */
const styles = StyleSheet.create({
  card: {
    width: '100%',
    maxWidth: 560,
    gap: scale(8),
    padding: scale(12),
    borderRadius: scale(6),
    backgroundColor: NamedColors.white,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(8), minHeight: 44 },
  heading: { flex: 1, fontFamily: NamedFonts.bold, fontSize: scale(18), color: NamedColors.Nav },
  statement: { flex: 1, fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.Nav },
})
