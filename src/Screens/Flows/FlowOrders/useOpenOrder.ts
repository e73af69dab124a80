/*
 * Opens an order that was tapped in a list. The listed row supplies the id, the full order is
 * loaded by it, and the number of steps in the flow then decides which screen receives the order.
 * Both the result and a failure are dropped when the list's screen has lost focus in the meantime.
 */
import type { Flow, FlowOrder } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { crashlyticsLog } from '@/platform/crashReport/diagnosticLog'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { loadOrder } from '../loadOrder'
import { showFailure } from '../showFailure'

function showOrder(flow: Flow, order: FlowOrder, row: FlowOrder) {
  const { steps = [], settings } = flow
  // The loaded order comes first and the listed row fills its gaps. An empty code counts as a gap
  // too, and the id of the row is the last resort.
  const code = order.orderCode || row.orderCode || row._id
  const chosen = `[${flow.name}] -> ${code} status=${order.status || row.status || 'unknown'}`
  // A flow without steps does not count as single-step: it defaults to an empty list and goes to
  // the details screen.
  if (steps.length === 1) {
    crashlyticsLog(`Flow-orders order selected -> FlowScanScreen (single-step) ${chosen}`)
    navigateTo('FlowScanScreen', { order, step: steps[0], flowId: flow._id, flowSettings: settings })
  } else {
    crashlyticsLog(`Flow-orders order selected -> FlowOrderDetailsScreen ${chosen} steps=${steps.length}`)
    navigateTo('FlowOrderDetailsScreen', { order, flow })
  }
}

/** Loads a listed order and opens it: at its step when the flow has only one, else at the list of its steps. */
export function useOpenOrder(navigation: ScreenNavigation, flow?: Flow) {
  const [isOpening, whileOpening] = useBusy()
  const openOrder = useEvent((row: FlowOrder) =>
    whileOpening(async () => {
      if (!flow) return
      try {
        const order = await loadOrder(flow._id, row._id)
        // Loading takes time and the user may have moved on. Without this check, a late reply
        // would pull them away from the screen they are on now.
        if (navigation.isFocused()) showOrder(flow, order, row)
      } catch (error) {
        if (navigation.isFocused()) showFailure(error)
      }
    }),
  )
  return { isOpening, openOrder }
}
