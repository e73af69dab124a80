import { type FieldDefinition, type Gs1Fields, ProcessName } from '@/constants'
import { lacksMandatoryValues } from '@/scanning/lacksMandatoryValues'
import { firstUnit, type ScanEntry } from './scanEntry'

const ASKING_PROCESSES: string[] = [ProcessName.GoodsIn, ProcessName.GoodsOut, ProcessName.MoveAB]

/** Whether the scan of a listed item lacks a field that the item or the tenant insists on. */
export function lacksMandatoryFields(
  processName: string | undefined,
  item: Pick<ScanEntry, 'isAsset' | 'mandatoryFields'>,
  entry: ScanEntry,
  gs1: Gs1Fields,
  definitions: FieldDefinition[],
) {
  if (!processName || !ASKING_PROCESSES.includes(processName)) return false
  if (item.isAsset || firstUnit(entry).serialNumber) return false
  return lacksMandatoryValues(item, gs1, definitions)
}
