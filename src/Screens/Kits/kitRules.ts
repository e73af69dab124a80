import type { MessageDescriptor } from 'react-intl'
import type { Gs1Fields, KitComponent } from '@/constants'
import { getDaysUntil } from '@/utils/formatGs1Dates'
import { messages } from './messages'

/** Never sent: the sign of the quantity tells the service. */
export enum Mode {
  TOP_UP = 'TOP_UP',
  CONSUME = 'CONSUME',
}

/** The code of a kit or of a component. A kit's serial number tells which instance it is. */
export interface ScannedKit {
  tag: string
  fields: Gs1Fields
}

/** The id is empty when the location was typed or taken with the camera. */
export interface KitLocation {
  id: string
  name: string
}

export type HeldUnit = KitComponent['scannedItems'][number]

export const findComponent = (components: KitComponent[] | undefined, tag: string) =>
  components?.find((component) => component.tag === tag)

export const getRequiredQuantity = ({ quantityNeeds, quantityHas }: KitComponent) => quantityNeeds - (quantityHas ?? 0)

/** Why a component takes no scan in this mode; `isCapped` holds top-ups to what the kit needs. */
export function getRefusal(component: KitComponent, mode: Mode, isCapped: boolean): MessageDescriptor | undefined {
  if (mode === Mode.CONSUME) return component.quantityHas > 0 ? undefined : messages.nothingToConsume
  return isCapped && getRequiredQuantity(component) <= 0 ? messages.alreadyFulfilled : undefined
}

/** What expires today counts as expired. */
export const isExpired = ({ expirationDate }: Gs1Fields, now = new Date()) =>
  (getDaysUntil(expirationDate, now) ?? 1) <= 0

/** The held units that say anything about themselves: a single field is only the unit's id. */
export const getListedUnits = ({ scannedItems }: KitComponent) =>
  (scannedItems ?? []).filter((unit) => Object.keys(unit).length > 1)

/** "Label - value" for each field that has both. */
export const toFieldLines = (fields: object, labels: Map<string, string>) =>
  Object.entries(fields).flatMap(([name, value]) => (value && labels.get(name) ? `${labels.get(name)} - ${value}` : []))
