/*
 * Collects what a bag's change of owner needs: the new wristband, a comment, photos and a
 * signature. useChangeBagOwner holds these values, sends them and reports the busy state and an
 * invalid code; this screen only draws them and passes input back. CodeStep frames the form and
 * triggers the sending, while the photo picker and the signature dialog lie beside it and are
 * opened through one shared dialog value.
 */
import { useIntl } from 'react-intl'
import { Image, StyleSheet, View } from 'react-native'
import { AddItemButton } from '@/Components/AddItemButton/AddItemButton'
import { Button } from '@/Components/Button/Button'
import { ImagePicker } from '@/Components/ImagePicker/ImagePicker'
import { Images } from '@/Components/Images/Images'
import { PhotoScroll } from '@/Components/PhotoScroll/PhotoScroll'
import { CodeBox } from '@/Components/ScanPrompt/CodeBox'
import { useActionName } from '@/Components/useActionName'
import { ProcessName, type ProductLocationInfo } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { CodeStep } from '@/Screens/Custody/CodeStep'
import { ButtonRow, CommentField, Field } from '@/Screens/Custody/FormParts'
import { custodyMessages } from '@/Screens/Custody/messages'
import { messages } from './messages'
import { SignatureModal } from './SignatureModal'
import { useChangeBagOwner } from './useChangeBagOwner'

interface ChangeBagOwnerParams {
  bagBarcode: string
  details: ProductLocationInfo | string
  scannedBarcode: string
}

/** The second step of the bag owner change: the new wristband, with comment, photos and signature. */
export function ChangeBagOwnerScreen({ route }: ScreenProps<ChangeBagOwnerParams>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const { bagBarcode = '' } = route.params ?? {}
  // Everything not named here stays in change. As dialog is a single value, 'photo', 'signature'
  // or undefined, the two dialogs cannot be open at the same time.
  const { wristbandCode, photos, signatureUri, dialog, setDialog, ...change } = useChangeBagOwner(bagBarcode)
  // Serves both dialogs, since undefined means that none is open.
  const closeDialog = () => setDialog(undefined)

  // The wristband code drives the step: while it is empty, CodeStep is told that there is no code
  // and the first title shows; once it is set, the title asks for confirmation. Clearing the
  // wristband empties just that value and stays here, whereas clearing the bag leads back to
  // ScanBagScreen, because the bag comes in as a route parameter. A saved signature takes the
  // place of the button that opens its dialog.
  return (
    <>
      <CodeStep
        title={formatMessage(wristbandCode ? messages.titleConfirm : messages.title)}
        codeParams={{ name: ProcessName.ChangeBagOwner, returnScreen: 'ChangeBagOwnerScreen' }}
        hasCode={!!wristbandCode}
        isTall
        onNext={change.send}
        isBusy={change.isBusy}
        invalidCodePopup={change.invalidCodePopup}
      >
        <CodeBox
          label={formatMessage(custodyMessages.bag)}
          code={bagBarcode}
          onClear={() => navigateTo('ScanBagScreen')}
        />
        <CodeBox label={formatMessage(messages.newParent)} code={wristbandCode} onClear={change.clearWristband} />
        <CommentField
          label={formatMessage(messages.comments)}
          placeholderText={formatMessage(messages.commentsPlaceholder)}
          returnKeyLabel="submit"
          value={change.comment}
          onChange={change.setComment}
        />
        <Field label={formatMessage(messages.images)}>
          <View style={styles.photos}>
            <AddItemButton
              largeImageSource={Images.Picture}
              smallImageSource={Images.Add}
              ratio={64 / 59}
              accessibilityLabel={nameAction('add', nameAction('photo'))}
              onPressAdd={() => setDialog('photo')}
            />
            <PhotoScroll images={photos} />
          </View>
        </Field>
        {signatureUri ? (
          <Field label={formatMessage(messages.signature)}>
            <Image
              source={{ uri: signatureUri }}
              resizeMode="contain"
              accessibilityLabel={formatMessage(messages.signature)}
              style={styles.signature}
            />
          </Field>
        ) : (
          <ButtonRow>
            <Button onPress={() => setDialog('signature')}>{formatMessage(messages.addSignature)}</Button>
          </ButtonRow>
        )}
      </CodeStep>
      <ImagePicker isOpen={dialog === 'photo'} close={closeDialog} imageCaptured={change.addPhoto} />
      <SignatureModal
        isVisible={dialog === 'signature'}
        images={photos}
        onSaveSign={({ uri }) => change.setSignatureUri(uri)}
        onClose={closeDialog}
      />
    </>
  )
}

/**
 * React Native does not size an image from its URI, so the signature needs a height of its own.
 * With resizeMode "contain" it keeps its proportions inside that box.
 */
const styles = StyleSheet.create({
  photos: { flexDirection: 'row' },
  signature: { width: '100%', height: 140 },
})
