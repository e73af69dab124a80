/*
 * Takes entries off the step, whether they are still local to the device or already booked. Local
 * scans leave the ledger at once and free their tags. Booked entries go through the server call
 * that the caller passes in, followed by a reload, and their tags are freed after that. One entry
 * is removed without a question, a whole line only after the user confirms.
 */
import { useIntl } from 'react-intl'
import { removeFlowOrderEntries, removeFlowOrderEntry } from '@/api/flows'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { toastFailure } from '@/Components/toastFailure'
import type { FlowOrderItem, Gs1Fields } from '@/constants'
import { showAlert, showConfirmation } from '@/dialogs'
import { messages } from './messages'
import { getEntryRead } from './payloads'
import type { StepEntry } from './StepLedger'
import type { Alerts } from './useAlerts'
import type { Step } from './useStep'
import type { StepOrder } from './useStepOrder'

/** Takes scans back. Their tags can then be read again. */
export function useRemoval(step: Step, stepOrder: StepOrder, alerts: Alerts, freeTags: (tags: Gs1Fields[]) => void) {
  const { formatMessage } = useIntl()
  const { flowId, orderId, stepKey } = step
  const { ledger } = stepOrder

  async function remove(entries: StepEntry[], removeBooked: (ids: string[]) => Promise<unknown>) {
    // A local entry may stand for several scans, so it is expanded into them; booked entries
    // contribute none here.
    const scans = entries.flatMap((entry) => (entry.isLocal ? ledger.getScansOf(entry) : []))
    ledger.removeLocal(scans)
    freeTags(scans.map(({ fields }) => fields))
    // An entry without an id can't be named to the server and is left out. With nothing booked, no
    // request or reload follows.
    const booked = entries.filter(({ isLocal, _id }) => !isLocal && _id)
    if (!booked.length) return
    try {
      throwUnsuccessful(await removeBooked(booked.map(({ _id }) => _id)))
      // Read while its entry is still listed, a tag would pass for a repeat and be used up.
      await stepOrder.reload().finally(() => freeTags(booked.map(getEntryRead)))
    } catch (error) {
      // The entries may or may not be gone by now, so the order is loaded again. The error still
      // goes on to the caller, which shows it.
      stepOrder.doubt()
      throw error
    }
  }

  return {
    removeEntry: (line: FlowOrderItem, entry: StepEntry) =>
      remove([entry], () => removeFlowOrderEntry(flowId, orderId, line._id, stepKey, entry._id)).catch(
        alerts.tellFailure,
      ),

    askToRemoveLine(line: FlowOrderItem) {
      const entries = ledger.getLine(line._id)?.entries ?? []
      const title = formatMessage(messages.deleteItemTitle)
      if (!entries.length) return showAlert({ title, message: formatMessage(messages.deleteItemNothingToRemove) })
      const { inventoryDetails: details } = line
      // The first name that isn't empty wins; `||` also passes over empty strings, which `??`
      // would keep.
      const name = line.name || details?.name || line.itemDetails?.name || line.tag || details?.tag || ''
      showConfirmation({
        title,
        message: formatMessage(messages.deleteItemMessage, { count: entries.length, name }),
        onSuccessPress: () =>
          remove(entries, (ids) => removeFlowOrderEntries(flowId, orderId, ids)).catch((error) =>
            toastFailure(error, messages.deleteItemFailed),
          ),
      })
    },
  }
}
