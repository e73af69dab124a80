/*
 * Wires the parts of a batch scan around one shared scan list and one gate, and hands the screen a
 * single object with the state and actions it needs. Codes arrive from the route parameters or the
 * tag reader and go to the intake, which is given the lookup and the tolerance check. Lookup
 * results are dispatched to the list, and the groups and counts on show are derived from it. A
 * submission or a move to another location ends the work. The hooks run in order of dependence:
 * tolerance, identification, intake, then reader.
 */
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import { useConfirm } from '@/Components/useConfirm'
import { useUnsentScans } from '@/Components/useUnsentScans'
import type { Gs1Fields } from '@/constants'
import { showConfirmation, toParagraphs } from '@/dialogs'
import { commonMessages } from '@/i18n'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { toast } from '@/platform/toast'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useTagReader } from '@/scanning/useTagReader'
import { tellNotBooked } from '@/services/openScans/openScans'
import { useEvent } from '@/utils/useEvent'
import type { BatchScanParams } from './BatchScan'
import { useBatchProcess } from './batchProcess'
import { messages } from './messages'
import { firstUnit, isOpen, isTagged, type ScanEntry } from './scanEntry'
import { createScanGate } from './scanGate'
import type { ScanListAction } from './scanList'
import { createTagGroups } from './tagGroups'
import { useIdentification } from './useIdentification'
import { useMoveToLocation } from './useMoveToLocation'
import { useScanIntake } from './useScanIntake'
import { useScanList } from './useScanList'
import { useScanLocation } from './useScanLocation'
import { useSubmission } from './useSubmission'
import { useTolerance } from './useTolerance'

/** The batch scan screen from the first scan to the booking. */
export function useBatchScan(navigation: ScreenProps['navigation'], params: Partial<BatchScanParams>) {
  const { formatMessage } = useIntl()
  const confirm = useConfirm()
  const isActive = useIsScreenActive()
  const [openedAt] = useState(() => new Date())
  const process = useBatchProcess(params)
  const list = useScanList()
  // The factory itself is passed, so React calls it once and intake, submission and move share the
  // same gate for as long as the screen is mounted.
  const [gate] = useState(createScanGate)
  const { getList, dispatch } = list
  const { location, promptForLocation, getDefaultLocationId } = useScanLocation({ params, process, isActive, getList })

  // What may not be disposed of yet holds goods out back, unless the user switches the check off.
  const warningConfig = process.application?.warningAlertConfig
  const canCheckDisposal = process.isGoodsOut && !!warningConfig?.disposalAlertEnabled
  const [isDisposalSwitchOn, setIsDisposalSwitchOn] = useState(true)
  const disposalConfig = canCheckDisposal && isDisposalSwitchOn ? warningConfig : undefined
  // Kept identical between renders while name and config are unchanged; a fresh object each time
  // would rebuild toView and regroup the list on every render.
  const rules = useMemo(() => ({ processName: process.name, disposalConfig }), [process.name, disposalConfig])
  const toView = useMemo(() => createTagGroups(rules), [rules])
  const { groups, counts } = useMemo(() => toView(list.items), [toView, list.items])

  const goToNewItem = useEvent((tag: string) =>
    navigateTo('AddNewItem', {
      title: process.title,
      barcode: tag,
      returnScreen: 'BatchScan',
      captureLocation: process.captureLocation,
      name: process.name,
      processId: process.processId,
      locationName: location.name,
      locationId: location.id,
      gs1Fields: {},
      // removeTag is a function declaration further down, so it is hoisted and can be named here.
      onRemoveConfirm: () => removeTag(tag),
      onItemCreatedWithDetails: (item) =>
        item.tag && dispatch({ type: 'MARK_CREATED_BY_TAG', tag: item.tag, inventoryItem: item }),
    }),
  )

  const tolerance = useTolerance(list, process.title, openedAt)
  const { askIfOutOfTolerance, forgetDecisions } = tolerance
  const locationName = location.name
  const identification = useIdentification({ list, process, locationName, askIfOutOfTolerance, goToNewItem })
  const { identifyFailed, identifyLeftovers, forget } = identification
  const intake = useScanIntake({ list, gate, process, locationName, isActive, identification, askIfOutOfTolerance })
  const { handleScannedCode, takeReads } = intake
  const reader = useTagReader({ processName: process.name, onReads: takeReads })
  const { forgetTags, forgetSomeTags } = reader

  // A "not found" that stems from a failed request proves nothing, so such entries are looked up
  // again first. The entries are read anew after the wait, since the lookup may have changed them,
  // and the form opens only if the tag is still not found and the user has not left the screen. A
  // lookup that fails again ends in the toast.
  const openAddNewItem = useEvent(async (tag: string) => {
    const getEntries = () => getList().items.filter((entry) => entry.tag === tag)
    try {
      if (getEntries().some(({ isLookupFailed }) => isLookupFailed)) await identifyFailed()
      if (navigation.isFocused() && getEntries().some(({ notFound }) => notFound)) goToNewItem(tag)
    } catch (error) {
      toast.error(formatMessage(commonMessages.somethingWentWrong), getErrorText(error))
    }
  })

  /** The RFID tags of what goes can be read again. */
  function remove(action: ScanListAction) {
    // Entries are compared by object identity, so this relies on getList giving the new list right
    // after dispatch and on the list keeping untouched entries as the same objects. With [a, b]
    // before and [b] after, only the tagged units of a are forgotten by the reader.
    const before = getList().items
    dispatch(action)
    const kept = new Set(getList().items)
    forgetSomeTags(before.flatMap((entry) => (kept.has(entry) ? [] : entry.items.filter(isTagged))))
  }
  const removeEntry = useEvent((entry: ScanEntry) => remove({ type: 'REMOVE', tag: entry.tag, gs1: firstUnit(entry) }))
  function removeTag(tag: string) {
    remove({ type: 'REMOVE_BY_TAG', tag })
    // Without this, a lookup still queued for the tag would be sent although its entry is gone.
    forget(tag)
  }

  const goBack = useCallback(() => navigation.goBack(), [navigation])
  const goHome = useCallback(() => navigation.popToTop(), [navigation])
  const { productData } = params
  // What submission and move have in common; both work on the same list and gate.
  const ending = { list, gate, process, location, getDefaultLocationId, goBack }
  const forgetProductData = () => navigation.setParams({ productData: undefined })
  const submission = useSubmission({
    ...ending,
    rules,
    identifyFailed,
    productData,
    forgetProductData,
    openedAt,
    goHome,
  })
  const getOpenEntries = () => getList().items.filter(isOpen)
  const tellCutOff = () =>
    tellNotBooked(
      [process.title, locationName],
      getOpenEntries().map(({ tag, quantityChange }) => ({ code: tag, quantity: quantityChange })),
    )
  // A move can end while another screen is in front, so its way back is replaced by one that does
  // nothing unless this screen has the focus.
  const move = useMoveToLocation({ ...ending, goBack: () => navigation.isFocused() && goBack(), tellCutOff })
  const isBusy = submission.isSubmitting || move.isMoving
  useUnsentScans(
    () => getOpenEntries().length > 0,
    () => {
      // A submit still hands its list over, and a move tells at its end what it has not moved.
      if (!isBusy) tellCutOff()
      else if (gate.hasScans()) gate.keepsBack(tellCutOff) // behind the scans that wait for the end of a submit
    },
  )

  // A ref, since it must outlast renders but change nothing on show. It is never reset: the
  // location is asked for on activation once per mounted screen.
  const hasAskedForLocation = useRef(false)
  // Runs when the screen becomes active and when its barcode parameters change. While the location
  // is missing it returns early and leaves the barcode in the parameters, so the code is handled
  // on the activation that follows the answer.
  const handleActivation = useEvent((barcode?: string, gs1Fields?: Gs1Fields) => {
    if ((process.captureLocation || process.isMove) && !locationName) {
      // Who comes back from the question without an answer wants to leave.
      if (hasAskedForLocation.current) return goBack()
      hasAskedForLocation.current = true
      return promptForLocation()
    }
    if (barcode) {
      // Cleared before the code is handled, or the next activation would take the same barcode in
      // again. The change triggers the effect once more, now without a barcode, and that run only
      // asks for leftovers; pairs already queued or under way are skipped there.
      navigation.setParams({ barcode: undefined })
      void handleScannedCode(barcode, gs1Fields)
    }
    identifyLeftovers()
  })
  useEffect(() => {
    if (isActive) handleActivation(params.barcode, params.gs1Fields)
  }, [isActive, params.barcode, params.gs1Fields, handleActivation])

  // Four places remember scans: the list, the tolerance decisions, the lookup queue and the
  // reader. All are emptied together, as a tag the reader still remembered could not be read into
  // the new list.
  const clearAllScans = useCallback(() => {
    dispatch({ type: 'CLEAR_ALL' })
    forgetDecisions()
    forget()
    forgetTags()
  }, [dispatch, forgetDecisions, forget, forgetTags])

  const confirmRemoveTag = useEvent((tag: string, name?: string) => {
    if (!tag) return
    // An empty name falls back to the tag as well, so the question always names something.
    showConfirmation({
      title: formatMessage(messages.removeTitle),
      message: formatMessage(messages.removeQuestion, { name: name || tag }),
      onSuccessPress: () => removeTag(tag),
    })
  })

  // Units that a failed move left half moved or unanswered are named ahead of the question, so the
  // user knows of them before leaving.
  const confirmExitProcess = useEvent(() => {
    if (isBusy) return // what is under way must be seen to its end
    confirm({
      title: formatMessage(messages.exitTitle),
      message: toParagraphs(move.getLooseEnds(), formatMessage(messages.exitQuestion)),
      icon: 'package-open',
      confirmLabel: formatMessage(messages.exit),
      cancelLabel: formatMessage(messages.cancel),
      onConfirm: goBack,
    })
  })
  // The back button takes the same path as the exit action, so it too asks first and does nothing
  // during a submit or move.
  useBackButtonHandler({ isHandleManually: true, onAction: confirmExitProcess })

  return {
    process,
    groups,
    counts,
    dispatch,
    getList,
    location,
    promptForLocation,
    disposal: {
      config: disposalConfig,
      canCheck: canCheckDisposal,
      // Switching off makes disposalConfig undefined, which yields new rules and regroups the
      // list; the entries themselves stay as they are.
      toggle: () => setIsDisposalSwitchOn(!isDisposalSwitchOn),
    },
    tolerance,
    intake,
    reader,
    toggleRfidReading: reader.toggleReader,
    submission,
    move,
    isBusy,
    identifyLeftovers,
    openAddNewItem,
    clearAllScans,
    removeEntry,
    confirmRemoveTag,
    confirmExitProcess,
    handleDone: goBack,
  }
}

/**
 * Derived from the returned object, so parts of the screen that take it follow each change to the
 * hook.
 */
export type Batch = ReturnType<typeof useBatchScan>
