/*
 * Shows an order's steps as cards and, once all are fulfilled, a footer button for the last
 * action. The outer component checks the route params; the inner one takes its order and handlers
 * from `useOrderDetails` and derives cards and last action from that order on each render. A
 * reloaded order therefore updates the cards, the step count and the footer together.
 */
import { useIntl } from 'react-intl'
import { ScrollView, StyleSheet } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import type { Flow, FlowOrder } from '@/constants'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenNavigation, ScreenProps } from '@/navigation/routes'
import { useAppSelector } from '@/store'
import { SPACING } from '@/theme'
import { messages } from './messages'
import { StepCard } from './StepCard'
import { getLastAction, getStepCards } from './stepStatus'
import { useOrderDetails } from './useOrderDetails'

interface FlowOrderDetailsParams {
  order: FlowOrder
  flow: Flow
}

/** The steps of an order, and what finishes it once they are all fulfilled. */
export function FlowOrderDetailsScreen({ navigation, route }: ScreenProps<FlowOrderDetailsParams>) {
  // Params may be missing altogether; the empty object lets the check below draw nothing instead
  // of throwing.
  const { order, flow } = route.params ?? {}
  // The key remounts the steps for another order. `useOrderDetails` takes the opened order as
  // initial state, so without the key the previous order would stay on screen until a load
  // succeeded.
  return order && flow ? <OrderSteps key={order._id} {...{ navigation, order, flow }} /> : null
}

/**
 * `opened` is the order as the route passed it; what is drawn is the hook's `order`, which later
 * loads replace.
 */
function OrderSteps({ navigation, flow, order: opened }: FlowOrderDetailsParams & { navigation: ScreenNavigation }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const unitName = useAppSelector((state) => state.application.data?.unitName)
  const { order, isFulfilling, openStep, openPod, fulfill } = useOrderDetails(navigation, flow, opened)
  const cards = getStepCards(order, flow)
  // Undefined while a step is open, and then there is no footer. With all steps fulfilled it is
  // `pod` if the flow's last step requires it, else `fulfill`.
  const lastAction = getLastAction(order, flow)
  // The keys have to match what `getLastAction` returns, as its result is the index into this
  // object. `loading` follows the request that `fulfill` has under way.
  const buttons = {
    pod: { icon: 'signature', label: formatMessage(messages.podButton), onPress: openPod },
    fulfill: {
      icon: 'circle-check',
      label: formatMessage(messages.fulfillButton),
      onPress: fulfill,
      loading: isFulfilling,
    },
  }
  return (
    <ScreenContainer>
      <AppHeader
        onBackPress={() => navigation.goBack()}
        title={order.orderCode || formatMessage(messages.title)}
        subtitle={cards.length ? formatMessage(messages.subtitleStepCount, { count: cards.length }) : undefined}
        showNetworkStatus
        actions={[{ icon: 'menu', testID: 'flowdetails-menu', onPress: openDrawer }]}
      />
      <ScrollView contentContainerStyle={styles.steps}>
        <StyledText role="heading" variant="MEDIUM" type="sm" color={colors.MUTED_FOREGROUND}>
          {formatMessage(messages.orderSteps)}
        </StyledText>
        {cards.map((card, index) => (
          <StepCard
            key={index}
            card={card}
            position={index + 1}
            unitName={flow.settings?.showUnitName ? unitName : undefined}
            onPress={() => openStep(card)}
          />
        ))}
      </ScrollView>
      {lastAction && <ScanFooterButtons solidButton={buttons[lastAction]} style={styles.footer} />}
    </ScreenContainer>
  )
}

const styles = StyleSheet.create({
  steps: { gap: SPACING[3], padding: SPACING[4] },
  footer: { padding: SPACING[4] },
})
