/*
 * Lists the serial numbers of one RFID row, one per line, with a coloured note where a submission
 * failed or succeeded. Units without a serial number are left out, and if none has one, the
 * heading goes too.
 */
import { Fragment } from 'react'
import { useIntl } from 'react-intl'
import { Text } from 'react-native'
import { PropertyParts } from '@/Components/Property/PropertyParts'
import { getTagKey } from '@/scanning/rfidProducts'
import { NamedColors } from '@/theme'
import { RFIDMessages } from './messages'
import type { RfidInventoryItem } from './rfidList'

/** The serial numbers of a row's units, each with what a submission made of it. */
export function RFIDItemSerialNumbers({ item }: { item: RfidInventoryItem }) {
  const { formatMessage } = useIntl()
  const units = item.variants.filter(({ serialNumber }) => serialNumber)
  if (!units.length) return null
  // Sets keep the check per unit quick on long lists; a missing list simply gives an empty one.
  const failed = new Set(item.failedSerials)
  const completed = new Set(item.completedSerials)
  const mark = (message: 'failed' | 'success', color: string) => (
    <Text style={{ color }}>{` (${formatMessage(RFIDMessages[message])})`}</Text>
  )
  return (
    <>
      <PropertyParts.Key>{formatMessage(RFIDMessages.serials)}</PropertyParts.Key>
      {/* One text for all: a pallet of one product has thousands of lines. */}
      <PropertyParts.Value>
        {units.map((unit, index) => {
          // Results are matched by this key, not by the serial number that is shown.
          const key = getTagKey(unit)
          // The break stands before each line but the first, so none trails at the end.
          const line = `${index ? '\n' : ''}${unit.serialNumber}`
          return (
            <Fragment key={key}>
              {line}
              {failed.has(key) && mark('failed', NamedColors.Red_1)}
              {completed.has(key) && mark('success', NamedColors.Green_1)}
            </Fragment>
          )
        })}
      </PropertyParts.Value>
    </>
  )
}
