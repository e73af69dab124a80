import { useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { createProduct } from '@/api/inventory'
import { getKitComponentForKit } from '@/api/kits'
import { isBetweenSessions } from '@/api/session'
import { throwRefusal } from '@/api/throwRefusal'
import { type Kit, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { lookUpItem } from '@/scanning/findItem'
import { findProcess } from '@/scanning/findProcess'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import { useNewest } from '@/utils/useNewest'
import { showAttention } from '../kitDialogs'
import type { KitLocation, ScannedKit } from '../kitRules'
import { messages } from '../messages'
import { getLocationId } from './bookComponent'

/** Gives a failure that has no words of its own these. */
const orSay = (text: string) => (error: Error) => Promise.reject(error?.message ? error : new Error(text))

/**
 * The instance that a scanned code names, which is made when the item is a kit and has none yet. It is loaded anew at
 * each location. `onGiveUp` runs when the user has read why there is none.
 */
export function useKit(scannedKit: ScannedKit | undefined, location: KitLocation | undefined, onGiveUp: () => void) {
  const { formatMessage } = useIntl()
  const asksKitLocation = useAppSelector(
    (state) => !!findProcess(state.application.data?.processes, { name: ProcessName.GoodsIn })?.captureLocation,
  )
  const [kit, setKit] = useState<Kit>()
  const [isLoading, setIsLoading] = useState(false)
  const beginRun = useNewest()
  const openScan = useRef<ScannedKit>(undefined)
  const createdFor = useRef<ScannedKit>(undefined)

  /** Shows the screen as busy while the work runs. A later run, or the screen's end, takes its say away. */
  async function run(work: (isLatest: () => boolean) => Promise<void>, fallback = messages.somethingWentWrong) {
    const isLatest = beginRun()
    setIsLoading(true)
    try {
      await work(isLatest)
    } catch (error) {
      if (isLatest()) showAttention(getFailureText(error, fallback), onGiveUp)
    }
    if (isLatest()) setIsLoading(false)
  }

  const loadKit = useEvent(
    (scan: ScannedKit): Promise<void> =>
      run(async (isLatest) => {
        setKit(undefined)
        const item = await lookUpItem(scan.tag).catch(orSay(formatMessage(messages.itemNotFound)))
        const answer = await getKitComponentForKit(item._id, scan.fields.serialNumber)
        if (!isLatest()) return
        throwRefusal(answer)
        if (Array.isArray(answer) && answer.length) return setKit(answer[0])
        const { isKit, message }: { isKit?: boolean; message?: string } = Array.isArray(answer) ? {} : (answer ?? {})
        if (!isKit) throw new Error(message)
        // A service that never finds what it has made would have us make instances without end.
        if (createdFor.current === scan) throw new Error(formatMessage(messages.itemNotAKit))
        if (!asksKitLocation) return createKitInstance(scan, item._id)
        navigateTo('Location', {
          isLocation: true,
          isItemTag: (tag) => tag === scan.tag,
          headerTitle: formatMessage(messages.kitLocation),
          onLocationConfirm: (place) => void (isLatest() && createKitInstance(scan, item._id, place)),
        })
      }, messages.itemNotAKit),
  )

  const createKitInstance = (scan: ScannedKit, inventoryId: string, place?: KitLocation): Promise<void> =>
    run(async (isLatest) => {
      createdFor.current = scan
      const locationId = await getLocationId(place)
      const serialNumber = scan.fields.serialNumber ?? ''
      throwRefusal(await createProduct({ inventoryId, locationId, serialNumber, kitForController: true, quantity: 1 }))
      if (isLatest()) await loadKit(scan)
    })

  // biome-ignore lint/correctness/useExhaustiveDependencies: another location loads the kit again
  useEffect(() => {
    if (!scannedKit) return
    openScan.current = scannedKit
    void loadKit(scannedKit)
    return () => {
      openScan.current = undefined
      beginRun() // what is still under way has no say any more
      setKit(undefined)
      setIsLoading(false)
    }
  }, [scannedKit, location, loadKit])

  /** Loads the kit again, unless its screen or user has gone. */
  async function reload() {
    if (openScan.current && !isBetweenSessions()) await loadKit(openScan.current)
  }

  return { kit, setKit, isLoading, reload }
}
