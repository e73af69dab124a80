/*
 * Lays out the confirmation form: customer and total, a name field, a signature pad and a footer
 * with two buttons. It keeps no state itself: `useCompletion` holds the name, the stage of the
 * signature and the busy flag, and typing, strokes and presses go back to it. The order's details,
 * item count and price arrive as route params and are only formatted here.
 */
import { useIntl } from 'react-intl'
import { Keyboard, StyleSheet, Text, View } from 'react-native'
import { EnterButton, EnterField } from '@/Components/EnterField/EnterField'
import { InputParts } from '@/Components/InputParts/InputParts'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { SignaturePad } from '@/Components/SignaturePad/SignaturePad'
import type { ScreenProps } from '@/navigation/routes'
import { formatPrice, getFooterData } from '@/Screens/Pos/footerData'
import { posOrderMessages } from '@/Screens/Pos/messages'
import { PosHeading } from '@/Screens/Pos/PosHeading/PosHeading'
import type { PosOrderParams } from '@/Screens/Pos/params'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'
import { useCompletion } from './useCompletion'

/**
 * The status and the return flag are left out because the form is the same for a sale and a
 * return.
 */
interface PosOrderCompleteParams extends Omit<PosOrderParams, 'orderStatus' | 'isReturn'> {
  /**
   * Both figures are taken as the caller gives them; nothing here works them out again from the
   * order's lines.
   */
  parts: number
  price: number
}

/** The last step of a sale or a return: the customer sees the total and signs. */
export function PosOrderComplete({ navigation, route }: ScreenProps<PosOrderCompleteParams>) {
  const { formatMessage } = useIntl()
  // The params may be absent as a whole. Count and price then fall back to 0, so that the total
  // and the footer still have numbers to format.
  const { orderId = '', orderName, customerName, eventId, parts = 0, price = 0 } = route.params ?? {}
  const completion = useCompletion(orderId, eventId)
  const nameLabel = formatMessage(messages.name)
  // Names both the pad and the button in its corner. That button has to be pressed after drawing,
  // or `confirm` asks for it.
  const signatureLabel = formatMessage(messages.signature)
  // The footer stands outside the scroll view, so its buttons stay in place while the form
  // scrolls.
  return (
    <OrderDetailsParts.Container>
      <KeyboardScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
        <PosHeading title={formatMessage(posOrderMessages.title, { orderName })} />
        <View style={styles.summary}>
          <View style={styles.customer}>
            <Text style={styles.key}>{formatMessage(messages.teamName)}</Text>
            <Text style={styles.value}>{customerName}</Text>
          </View>
          <View style={styles.total}>
            <Text style={styles.key}>{formatMessage(messages.orderTotal)}</Text>
            <Text style={styles.value}>{formatPrice(price)}</Text>
          </View>
        </View>
        <View style={styles.form}>
          <InputParts.Label>{nameLabel}</InputParts.Label>
          <EnterField
            subject={nameLabel}
            value={completion.name}
            onChangeText={completion.setName}
            onEnter={Keyboard.dismiss}
          />
          <InputParts.Label style={styles.secondLabel}>{signatureLabel}</InputParts.Label>
          <InputParts.InputWrapper style={styles.padFrame}>
            <SignaturePad ref={completion.pad} onDragEvent={completion.beginStroke} />
            <View style={styles.padCorner}>
              <EnterButton subject={signatureLabel} onEnter={completion.saveSignature} />
            </View>
          </InputParts.InputWrapper>
        </View>
      </KeyboardScrollView>
      <ScreenTitle
        buttons={[
          { label: formatMessage(messages.edit), color: 'blue', onPress: navigation.goBack },
          { label: formatMessage(messages.confirm), color: 'green', onPress: completion.confirm },
        ]}
      >
        {formatMessage(messages.counter, getFooterData(parts, price))}
      </ScreenTitle>
      {completion.isBusy && <BusyLayer />}
    </OrderDetailsParts.Container>
  )
}

/**
 * `flexGrow` on `page`, `form` and `padFrame` passes the spare height down to the pad, which takes
 * between 160 and 320 scaled units of it. Without one of the three the pad would no longer grow.
 * `padCorner` is positioned absolutely, so the button lies over the pad and takes no room from it.
 */
const styles = StyleSheet.create({
  page: { flexGrow: 1, backgroundColor: NamedColors.white },
  summary: {
    flexDirection: 'row',
    gap: scale(14),
    padding: scale(14),
    borderBottomWidth: 1,
    borderColor: NamedColors.Grey_4,
  },
  customer: { flex: 1, gap: scale(4) },
  total: { alignItems: 'flex-end', gap: scale(4) },
  key: { fontFamily: NamedFonts.bold, fontSize: scale(14), color: NamedColors.Nav },
  value: { fontFamily: NamedFonts.regular, fontSize: scale(20), color: NamedColors.Blue_1 },
  form: { flexGrow: 1, padding: scale(14) },
  secondLabel: { marginTop: scale(16) },
  padFrame: { flexGrow: 1, minHeight: scale(160), maxHeight: scale(320), overflow: 'hidden' },
  padCorner: { position: 'absolute', top: 0, right: 0 },
})
