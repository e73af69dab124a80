import { useEffect, useState } from 'react'
import { useIntl } from 'react-intl'
import { addFlowOrderNotes } from '@/api/flows'
import { throwUnsuccessful } from '@/api/throwRefusal'
import type { FlowAddItemResult, FlowOrderItem } from '@/constants'
import { showConfirmation } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenNavigation } from '@/navigation/routes'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useEvent } from '@/utils/useEvent'
import { ENUMS } from '../ScanKit/ScanKit'
import type { VariantChoices } from '../VariantSelectionModal/VariantSelectionModal'
import { messages } from './messages'
import { pinToVariants } from './payloads'
import { collectPrintItems, type PrintItem } from './sections'
import { type ExtraInfo, isExtraInfoMissing } from './stepRules'
import { useAlerts } from './useAlerts'
import { useEnding } from './useEnding'
import { useIntake } from './useIntake'
import { useItemActions } from './useItemActions'
import { useLocations } from './useLocations'
import { useManualCompletion } from './useManualCompletion'
import { useRemoval } from './useRemoval'
import { useScanSources } from './useScanSources'
import { useSections } from './useSections'
import { useSending } from './useSending'
import { type FlowScanParams, useStep } from './useStep'
import { useStepOrder } from './useStepOrder'
import { useVerification } from './useVerification'

type OrderSheet = 'notes' | 'extraInfo' | 'sort' | 'rfidSettings' | 'exit'

/** Joins the concerns of the step screen. */
export function useFlowScan(navigation: ScreenNavigation, routeKey: string, params: FlowScanParams) {
  const { formatMessage } = useIntl()
  const [sheet, setSheet] = useState<OrderSheet>()
  const [entriesOf, setEntriesOf] = useState<FlowOrderItem>()
  const [printItems, setPrintItems] = useState<PrintItem[]>([])
  const [extraInfo, setExtraInfo] = useState<ExtraInfo>({})
  const [isSavingNotes, setIsSavingNotes] = useState(false)

  const step = useStep(params)
  const alerts = useAlerts(step)
  const stepOrder = useStepOrder(step)
  const { ledger } = stepOrder
  const lists = useSections(step, ledger)
  const locations = useLocations(navigation, step, ledger, alerts)
  const { isVerifying, verifySoon } = useVerification(ledger, step.chunkSize, alerts)
  const sending = useSending({
    ...{ step, stepOrder, alerts },
    onFilled: (): void => ending.handleFilled(),
    onTagsFreed: (tags): void => sources.freeTags(tags),
  })
  const ending = useEnding({
    ...{ navigation, routeKey, step, ledger, alerts },
    areScansWaiting: (): boolean => scans.hasScans(),
    whenScansTaken: (): Promise<void> => scans.whenIdle(),
    hasNewScans: (): boolean => scans.hasScans() || ledger.hasUnsent,
    finishSending: sending.finish,
  })
  const scans = useIntake({
    ...{ step, stepOrder, locations, alerts, extraInfo, verifySoon },
    isClosing: ending.isClosing,
    sendSoon: sending.sendSoon,
  })
  const manual = useManualCompletion({ step, stepOrder, locations, alerts, sending })
  const lacksExtraInfo = isExtraInfoMissing(step.settings, extraInfo)
  const sources = useScanSources({
    ...{ step, locations, alerts },
    isExtraInfoMissing: lacksExtraInfo,
    isChoosing: !!sending.ambiguous,
    onScans: scans.add,
    onSheetScan: manual.line && manual.setScanData,
  })
  const removal = useRemoval(step, stepOrder, alerts, sources.freeTags)
  const itemActions = useItemActions(step, stepOrder)
  useBackButtonHandler({ isHandleManually: true, onAction: () => setSheet('exit') })

  // Sheets lie over every screen: one that a scan or an answer opens, for a location or a proof, would go unseen.
  const closeSheets = useEvent(() => {
    setSheet(undefined)
    setEntriesOf(undefined)
    setPrintItems([])
    itemActions.close()
    manual.close()
  })
  useEffect(() => navigation.addListener('blur', closeSheets), [navigation, closeSheets])

  function workLine({ _id }: FlowOrderItem) {
    const line = ledger.getLine(_id)
    const { tapToSelect, allowManualCompletion, tapToSelectAutoBack } = step.flowSettings
    if (!line || line.filled >= line.item.quantity) return
    if (!tapToSelect) return allowManualCompletion ? manual.open(_id) : undefined
    navigateTo('CreateVariantScreen', {
      mode: 'flow-tap-to-select',
      orderItem: line.item,
      ...step.address,
      fromLocation: locations.chosen.from,
      toLocation: locations.chosen.to,
      autoBackOnSuccess: !!tapToSelectAutoBack,
      onDone: stepOrder.refresh,
    })
  }

  const rowHandlers = {
    onPress: useEvent((item: FlowOrderItem, sectionType?: string) =>
      sectionType === ENUMS.INCOMPLETE ? workLine(item) : setEntriesOf(item),
    ),
    onInfoPress: useEvent((item: FlowOrderItem) => itemActions.open(item)),
    onDelete: useEvent(removal.askToRemoveLine),
  }

  function askToPrintAll() {
    const items = collectPrintItems(lists.sections)
    if (!items.length) return
    showConfirmation({
      title: formatMessage(messages.printAllTitle),
      message: formatMessage(messages.printAllMessage, { count: items.length }),
      onSuccessPress: () => setPrintItems(items),
    })
  }

  async function saveNotes(notes: string) {
    setIsSavingNotes(true)
    try {
      throwUnsuccessful(await addFlowOrderNotes(step.flowId, step.orderId, notes))
      ledger.load({ order: { ...ledger.order, notes } })
      setSheet((open) => (open === 'notes' ? undefined : open))
    } catch (error) {
      alerts.tellFailure(error, messages.failedToSaveNotes)
    } finally {
      setIsSavingNotes(false)
    }
  }

  const submitVariants = useEvent((refused: FlowAddItemResult[], choices: VariantChoices) => {
    if (!sending.ambiguous) return // a second tap on a sheet that is sliding away
    sending.sendChosen(pinToVariants(refused, choices, extraInfo))
  })

  return {
    ...{ step, ledger, lists, locations, alerts, sending, ending, manual, sources, removal, itemActions, rowHandlers },
    ...{ sheet, setSheet, entriesOf, setEntriesOf, printItems, setPrintItems, askToPrintAll, submitVariants },
    ...{ extraInfo, setExtraInfo, lacksExtraInfo, isSavingNotes, saveNotes },
    isBusy: sending.isSending || ending.isEnding,
    isVerifying,
  }
}

export type FlowScan = ReturnType<typeof useFlowScan>
