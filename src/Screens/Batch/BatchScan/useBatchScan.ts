import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { useConfirm } from '@/Components/useConfirm'
import type { Gs1Fields } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { showConfirmation } from '@/platform/alert/dialogs'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useTagReader } from '@/scanning/useTagReader'
import { useEvent } from '@/utils/useEvent'
import type { BatchScanParams } from './BatchScan'
import { useBatchProcess } from './batchProcess'
import { messages } from './messages'
import { createScanGate } from './scanGate'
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
  const [gate] = useState(createScanGate)
  const { getList, dispatch } = list
  const { location, promptForLocation, getDefaultLocationId } = useScanLocation({ params, process, isActive })

  // What may not be disposed of yet holds goods out back, unless the user switches the check off.
  const warningConfig = process.application?.warningAlertConfig
  const canCheckDisposal = process.isGoodsOut && !!warningConfig?.disposalAlertEnabled
  const [isDisposalSwitchOn, setIsDisposalSwitchOn] = useState(true)
  const disposalConfig = canCheckDisposal && isDisposalSwitchOn ? warningConfig : undefined
  const rules = useMemo(() => ({ processName: process.name, disposalConfig }), [process.name, disposalConfig])
  const toView = useMemo(() => createTagGroups(rules), [rules])
  const { groups, counts } = useMemo(() => toView(list.items), [toView, list.items])

  const openAddNewItem = useEvent((tag: string) =>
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
      onRemoveConfirm: () => dispatch({ type: 'REMOVE_BY_TAG', tag }),
      onItemCreatedWithDetails: (item) =>
        item.tag && dispatch({ type: 'MARK_CREATED_BY_TAG', tag: item.tag, inventoryItem: item }),
    }),
  )

  const tolerance = useTolerance(list, process.title, openedAt)
  const { askIfOutOfTolerance, forgetDecisions } = tolerance
  const locationName = location.name
  const identification = useIdentification({ list, process, locationName, askIfOutOfTolerance, openAddNewItem })
  const { identifyLeftovers, forget } = identification
  const intake = useScanIntake({ list, gate, process, locationName, isActive, identification, askIfOutOfTolerance })
  const { handleScannedCode, takeReads } = intake
  const reader = useTagReader({ processName: process.name, onReads: takeReads })
  const { forgetTags } = reader

  const goBack = useCallback(() => navigation.goBack(), [navigation])
  const goHome = useCallback(() => navigation.popToTop(), [navigation])
  const { productData } = params
  const ending = { list, process, location, getDefaultLocationId, goBack }
  const submission = useSubmission({ ...ending, gate, counts, productData, openedAt, goHome })
  const move = useMoveToLocation(ending)
  const isBusy = submission.isSubmitting || move.isMoving

  const hasAskedForLocation = useRef(false)
  const handleActivation = useEvent((barcode?: string, gs1Fields?: Gs1Fields) => {
    if ((process.captureLocation || process.isMove) && !locationName) {
      // Who comes back from the question without an answer wants to leave.
      if (hasAskedForLocation.current) return goBack()
      hasAskedForLocation.current = true
      return promptForLocation()
    }
    if (barcode) {
      navigation.setParams({ barcode: undefined })
      void handleScannedCode(barcode, gs1Fields)
    }
    identifyLeftovers()
  })
  useEffect(() => {
    if (isActive) handleActivation(params.barcode, params.gs1Fields)
  }, [isActive, params.barcode, params.gs1Fields, handleActivation])

  const clearAllScans = useCallback(() => {
    dispatch({ type: 'CLEAR_ALL' })
    forgetDecisions()
    forget()
    forgetTags()
  }, [dispatch, forgetDecisions, forget, forgetTags])

  const confirmRemoveTag = useEvent((tag: string, name?: string) => {
    if (!tag) return
    showConfirmation({
      title: formatMessage(messages.removeTitle),
      message: formatMessage(messages.removeQuestion, { name: name || tag }),
      onSuccessPress: () => {
        dispatch({ type: 'REMOVE_BY_TAG', tag })
        forget(tag)
      },
    })
  })

  const confirmExitProcess = useEvent(() => {
    if (isBusy) return // what is under way must be seen to its end
    confirm({
      title: formatMessage(messages.exitTitle),
      message: formatMessage(messages.exitQuestion),
      icon: 'package-open',
      confirmLabel: formatMessage(messages.exit),
      cancelLabel: formatMessage(messages.cancel),
      onConfirm: goBack,
    })
  })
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
      toggle: () => setIsDisposalSwitchOn(!isDisposalSwitchOn),
    },
    tolerance,
    intake,
    reader,
    submission,
    move,
    isBusy,
    identifyLeftovers,
    openAddNewItem,
    clearAllScans,
    confirmRemoveTag,
    confirmExitProcess,
    goBack,
  }
}
