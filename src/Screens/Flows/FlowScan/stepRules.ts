import type { FlowOrder, FlowOrderItem, FlowStep } from '@/constants'
import type { CapturedLocation } from '@/navigation/routeParams'

export type StepSettings = FlowStep['settings']
export type Side = 'from' | 'to'
export type StepLocations = Partial<Record<Side, CapturedLocation>>
/** What was typed, by field key; numbers are texts too. */
export type ExtraInfo = Record<string, string>

const SIDES: Side[] = ['from', 'to']

export const getStepStatus = ({ stepStatus }: Pick<FlowOrder, 'stepStatus'>, stepKey: string) =>
  stepStatus?.find((status) => status.stepKey === stepKey)

export function isLocationNeeded(side: Side, settings: StepSettings) {
  const { isLocationRequired, inventoryOperation: operation, shouldCheckAllowedPlaces } = settings
  if (isLocationRequired === false) return false
  if (operation === 'decrease') return side === 'from' || !!shouldCheckAllowedPlaces
  return operation === 'move' || (operation === 'increase' && side === 'to')
}

/** The locations that the step needs and that are not chosen, in the order in which they are asked for. */
export const getMissingSides = (settings: StepSettings, chosen: StepLocations) =>
  SIDES.filter((side) => isLocationNeeded(side, settings) && !chosen[side]?.name)

/** Whether a location holds for all later scans. A step may leave that unsaid. */
export const isBatchLocation = (side: Side, settings: StepSettings) =>
  side === 'from' ? settings.isFromBatchLocation : settings.isToBatchLocation

/**
 * The missing location that a pull of the reader's trigger asks for. Where every scan has a location of its own, the
 * pull is for the scan: the question would take the item's code, and its answer be forgotten.
 */
export const getTriggerSide = (settings: StepSettings, chosen: StepLocations) =>
  getMissingSides(settings, chosen).find((side) => isBatchLocation(side, settings) !== false)

/** Tags come by the hundred: they can be read only where none of them has to be asked for its location. */
export function canUseRfid(settings: StepSettings, { from, to }: StepLocations) {
  if (settings.isLocationRequired === false) return true
  switch (settings.inventoryOperation) {
    case 'none':
      return true
    case 'increase':
      return !!(settings.isToBatchLocation && to)
    case 'decrease':
      return !!from
    case 'move':
      return !!(from && to)
    default:
      return false
  }
}

/** Goods that are to be in stock already can be looked up there. */
export const isVerifiable = ({ inventoryOperation }: StepSettings) =>
  inventoryOperation === 'none' || inventoryOperation === 'decrease' || inventoryOperation === 'move'

export const isExtraInfoMissing = ({ extraInfoFields }: StepSettings, values: ExtraInfo) =>
  !!extraInfoFields?.some(({ key, isRequired }) => isRequired && !values[key])

function replaceVariables(template: string, { orderCode, _id }: FlowOrder, userDefaultLocation?: string) {
  const values: Record<string, string | undefined> = { orderCode, _id, userDefaultLocation }
  return template.replace(/\{\{(orderCode|_id|userDefaultLocation)\}\}/g, (_, name: string) => values[name] ?? '')
}

interface DefaultsSource {
  /** as the screen was opened with */
  order: FlowOrder
  step: FlowStep
  lines: FlowOrderItem[]
  userDefaultLocation?: string
}

/** Where the step's goods come from and go to before the user has chosen: the template, else what a line names. */
export function getDefaultLocations({ order, step, lines, userDefaultLocation }: DefaultsSource) {
  const { settings } = step
  const status = getStepStatus(order, step.key)
  const templates =
    status?.status === 'fulfilled'
      ? { from: status._fromBatchLocation, to: status._toBatchLocation }
      : { from: status?._fromBatchLocation || settings.fromBatchLocation, to: settings.toBatchLocation }
  const defaults: StepLocations = {}
  for (const side of SIDES) {
    const template = isBatchLocation(side, settings) && templates[side]
    const field = `${side}Location` as const
    const name =
      (template && replaceVariables(template, order, userDefaultLocation)) ||
      (isLocationNeeded(side, settings) && lines.find((line) => line[field])?.[field])
    if (name) defaults[side] = { name }
  }
  return defaults
}
