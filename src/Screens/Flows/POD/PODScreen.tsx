/*
 * Draws the proof of delivery: the order's lines under a customer card, then the signature, an
 * optional acknowledgement and the footer. The proof's state lives in `useProof`; the screen
 * itself only knows whether the customer sheet is open. The solid button works in two steps: the
 * first press takes the drawing from the pad, and once it is taken the same button fulfills the
 * step. A proof that is read-only has no footer, and its customer card cannot be pressed.
 */
import { FlashList } from '@shopify/flash-list'
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenNavigation, ScreenProps } from '@/navigation/routes'
import { SPACING } from '@/theme'
import { CustomerInfoModal } from './CustomerInfoModal'
import { messages } from './messages'
import { Acknowledgement, CustomerCard, LineRow, SignatureBlock } from './ProofParts'
import type { PodParams } from './proof'
import { useProof } from './useProof'

/** The proof of delivery that completes a step: who received the goods, and their signature. */
export function PODScreen({ navigation, route }: ScreenProps<PodParams>) {
  const { order, step, ...rest } = route.params ?? {}
  // Returning here, before `Proof` is mounted, means that its hooks can rely on an order and a
  // step.
  if (!order || !step) return null
  // A different order or step changes the key and mounts a fresh `Proof`. Without it the customer,
  // signature and tick of the previous proof would carry over, because `useState` reads its
  // initial value only on mount.
  return <Proof key={`${order._id}/${step.key}`} navigation={navigation} params={{ order, step, ...rest }} />
}

function Proof({ navigation, params }: { navigation: ScreenNavigation; params: PodParams }) {
  const { formatMessage } = useIntl()
  const proof = useProof(navigation, params)
  const { details, customer, signature, isReadOnly, isSaving, ackText } = proof
  const [isEditing, setIsEditing] = useState(false)
  // The loaded order's customer name wins over the one being edited, which serves until loading
  // ends. 'A1' and 'Jo' give 'A1 | Jo'; if both are empty, the header falls back to a fixed text.
  const title = [params.order.orderCode, details?.customerName || customer.customerName].filter(Boolean).join(' | ')
  return (
    <ScreenContainer>
      <AppHeader
        onBackPress={() => navigation.goBack()}
        title={title || formatMessage(messages.attention)}
        actions={[{ icon: 'menu', testID: 'pod-menu', onPress: openDrawer }]}
      />
      <View style={styles.lines}>
        <FlashList
          data={proof.lines}
          keyExtractor={(line) => line._id}
          renderItem={({ item }) => <LineRow line={item} stepKey={params.step.key} />}
          ListHeaderComponent={
            <CustomerCard customer={customer} onPress={isReadOnly ? undefined : () => setIsEditing(true)} />
          }
        />
      </View>
      <SignatureBlock signature={signature} isReadOnly={isReadOnly} />
      {!!ackText && (
        <Acknowledgement text={ackText} isTicked={proof.isAcknowledged} onPress={proof.toggleAcknowledged} />
      )}
      {!isReadOnly && (
        <ScanFooterButtons
          outlineButton={{
            label: formatMessage(messages.clearButton),
            icon: 'x',
            disabled: isSaving,
            onPress: signature.clear,
          }}
          solidButton={{
            label: formatMessage(signature.isTaken ? messages.fulfillButton : messages.saveButton),
            icon: 'circle-check',
            loading: isSaving,
            onPress: signature.isTaken ? proof.fulfill : signature.take,
          }}
          style={styles.footer}
        />
      )}
      <CustomerInfoModal
        isVisible={isEditing}
        onClose={() => setIsEditing(false)}
        onSave={proof.setCustomer}
        initial={customer}
      />
      {proof.isLoading && <BusyOverlay />}
    </ScreenContainer>
  )
}

/**
 * `flex: 1` gives the list the height that the signature and footer leave over; FlashList needs a
 * parent of bounded size.
 */
const styles = StyleSheet.create({
  lines: { flex: 1 },
  footer: { padding: SPACING[4], paddingTop: SPACING[2] },
})
