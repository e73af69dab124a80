import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { type Kit, type KitComponent, VariantStatus } from '@/constants'
import { showConfirmation } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { lookUpItem } from '@/scanning/findItem'
import { lacksMandatoryValues } from '@/scanning/lacksMandatoryValues'
import { useScanQueue } from '@/scanning/useScanQueue'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import { askAboutExpiry, showAttention, showFailure } from '../kitDialogs'
import {
  findComponent,
  getRefusal,
  getRequiredQuantity,
  isExpired,
  type KitLocation,
  Mode,
  type ScannedKit,
} from '../kitRules'
import { messages } from '../messages'
import { type KitProcessParams, useKitProcess } from '../useKitProcess'
import { bookComponent, KitInDoubtError } from './bookComponent'
import type { useKit } from './useKit'

const LOCATION_DELAY_MS = 300

/** A component's code with the answers given about it so far. */
interface ComponentScan extends ScannedKit {
  quantity?: number
  /** for this scan alone, in place of the kit's */
  topUpLocation?: KitLocation
  isExpiryAccepted?: boolean
  /** the fields say which unit it is, as far as anybody has to know */
  isUnitKnown?: boolean
}

interface Options extends ReturnType<typeof useKit> {
  navigation: ScreenProps['navigation']
  params: Partial<KitProcessParams>
  mode?: Mode
  location?: KitLocation
}

/**
 * Takes a scanned component through its questions and books it. Each answer sends the scan through the checks again,
 * so it is held to the kit as it is by then.
 */
export function useComponentScan({ navigation, params, mode, location, kit, setKit, isLoading, reload }: Options) {
  const { formatMessage } = useIntl()
  const { process, isCapped } = useKitProcess(params)
  const { title, processId } = process
  const definitions = useAppSelector((state) => state.application.settings) ?? []
  const [isBusy, setIsBusy] = useState(false)
  const locationTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(locationTimer.current), [])

  // An answer given while another scan's screen is in front waits, or its own next question could not open.
  const isHeld = !useIsFocused()
  const scans = useScanQueue<ComponentScan>(
    async (scan) => {
      setIsBusy(true)
      try {
        await takeScan(scan)
      } catch (error) {
        showFailure(error)
        if (error instanceof KitInDoubtError) await reload()
      }
      setIsBusy(false)
    },
    { isHeld },
  )

  async function takeScan(scan: ComponentScan): Promise<void> {
    if (!mode) return showAttention(messages.pleaseSelectMode)
    const component = findComponent(kit?.componentlist, scan.tag)
    if (!kit || !component) return showAttention(messages.notInList)
    const refusal = getRefusal(component, mode, isCapped)
    if (refusal) return showAttention(refusal)
    if (mode === Mode.TOP_UP) {
      if (!scan.isExpiryAccepted && isExpired(scan.fields))
        return askAboutExpiry(messages.expired, () => scans.add({ ...scan, isExpiryAccepted: true }))
      if (!scan.topUpLocation && !location) return askForLocation(scan, kit)
    }
    if (scan.isUnitKnown || !(await checkMandatoryData(scan, component)))
      await submitKitQuantity(scan, { kit, component, mode })
  }

  function askForLocation(scan: ComponentScan, { componentlist }: Kit) {
    // The camera or the manual entry may still be sliding away.
    locationTimer.current = setTimeout(() => {
      locationTimer.current = undefined
      if (!navigation.isFocused()) return
      navigateTo('Location', {
        title,
        processId,
        headerTitle: formatMessage(messages.titleLocation),
        isLocation: true,
        isItemTag: (tag) => !!findComponent(componentlist, tag), // the next one, too early, as well
        onLocationConfirm: (topUpLocation) => scans.add({ ...scan, topUpLocation }),
      })
    }, LOCATION_DELAY_MS)
  }

  /** True when the user has to say first which unit it is. */
  async function checkMandatoryData(scan: ComponentScan, { scannedItems }: KitComponent) {
    const item = await lookUpItem(scan.tag, formatMessage(messages.itemNotFound))
    const isConsume = mode === Mode.CONSUME
    if ((isConsume && !scannedItems?.length) || !lacksMandatoryValues(item, scan.fields, definitions)) return false
    if (!navigation.isFocused()) return true
    navigateTo('MandatoryFields', {
      item,
      isSelectionMode: true,
      options: isConsume
        ? scannedItems.map((unit, at) => ({ quantity: 1, variantStatus: VariantStatus.ACTIVE, ...unit, _id: `${at}` }))
        : undefined,
      locationName: (scan.topUpLocation ?? location)?.name,
      tag: scan.tag,
      gs1Fields: scan.fields,
      processId,
      onConfirm: ({ gs1Fields }) =>
        scans.add({ ...scan, fields: gs1Fields, isExpiryAccepted: true, isUnitKnown: true }),
    })
    return true
  }

  async function submitKitQuantity(scan: ComponentScan, target: { kit: Kit; component: KitComponent; mode: Mode }) {
    const { kit, component, mode } = target
    const quantity = scan.quantity || 1
    const requiredQuantity = getRequiredQuantity(component)
    if (mode === Mode.TOP_UP && isCapped && quantity > requiredQuantity) {
      return showConfirmation({
        title: formatMessage(messages.warning),
        message: formatMessage(messages.moreThanRequired, { requiredQuantity }),
        onSuccessPress: () => scans.add({ ...scan, quantity: requiredQuantity, isUnitKnown: true }),
      })
    }
    const componentlist = await bookComponent({
      kitId: kit.kitId ?? '',
      component,
      mode,
      quantity,
      fields: scan.fields,
      location: scan.topUpLocation ?? location,
    })
    if (Array.isArray(componentlist)) setKit({ ...kit, componentlist })
    else await reload()
  }

  /** A new scan is dropped while another is under way; an answer to a question waits for its turn. */
  const handleComponentScan = useEvent((scan: ComponentScan) => {
    if (!isLoading && !scans.hasScans() && !locationTimer.current) scans.add(scan)
  })

  return { isBusy, handleComponentScan }
}
