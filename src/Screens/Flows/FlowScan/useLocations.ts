import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import type { ScreenNavigation } from '@/navigation/routes'
import { isQuestionOpen } from '@/platform/alert/questions'
import { useAppSelector } from '@/store'
import { captureLocation } from '../captureLocation/captureLocation'
import { messages } from './messages'
import type { StepLedger } from './StepLedger'
import { getDefaultLocations, getMissingSides, isBatchLocation, type Side, type StepLocations } from './stepRules'
import type { Alerts } from './useAlerts'
import type { Step } from './useStep'

const titles = { from: messages.fromItemLocation, to: messages.toLocationTitle }

/** Where the step's goods come from and go to. */
export function useLocations(navigation: ScreenNavigation, step: Step, ledger: StepLedger, alerts: Alerts) {
  const { formatMessage } = useIntl()
  const { settings } = step
  const lines = ledger.order.orderItems
  const userDefaultLocation = useAppSelector((state) => state.auth.user?.defaultLocation)
  const defaults = useMemo(
    () => getDefaultLocations({ order: step.order, step: step.step, lines, userDefaultLocation }),
    [step, lines, userDefaultLocation],
  )
  const [chosen, setChosen] = useState(defaults)
  // A default fills a gap and replaces nothing.
  if ((defaults.from && !chosen.from) || (defaults.to && !chosen.to)) setChosen({ ...defaults, ...chosen })
  const missing = getMissingSides(settings, chosen)

  function isItemTag(tag: string) {
    const line = ledger.findLine(tag, true)?.item
    // An extra line that names no known item may stand for a location's label, scanned too early.
    return !!line && (!line.isExtra || !!line.inventoryDetails?._id)
  }

  /** From the location row or the trigger: for all scans to come, unless the step wants it asked each time. */
  async function pick(side: Side) {
    if (step.isFulfilled || !navigation.isFocused() || isQuestionOpen()) return
    const location = await captureLocation(navigation, formatMessage(titles[side]), isItemTag)
    if (location && isBatchLocation(side, settings) !== false) setChosen((before) => ({ ...before, [side]: location }))
  }

  /**
   * The locations of one scan, the missing ones asked for; nothing, and the user is told, when one stays open. A
   * to-location that `isRefused` turns down is not chosen, so the next scan can go elsewhere.
   */
  async function askFor(tag: string, isRefused = (_to: string) => false) {
    const locations: StepLocations = { ...chosen }
    const isItem = (code: string) => code === tag || isItemTag(code)
    for (const side of missing) {
      const location = await captureLocation(navigation, formatMessage(titles[side]), isItem)
      // Whoever has left the step altogether was told what that costs.
      if (!location) return void alerts.report({ messages: [formatMessage(messages.locationRequired)] })
      if (side === 'to' && isRefused(location.name)) return undefined
      locations[side] = location
      if (isBatchLocation(side, settings)) setChosen((before) => ({ ...before, [side]: location }))
    }
    return locations
  }

  return { chosen, missing, pick, askFor }
}

export type Locations = ReturnType<typeof useLocations>
