/*
 * Binds one scanned code to the shared list item. The callbacks it receives all take a tag, and it
 * fills in its own, so every row can use the same actions object. Typed text goes up unparsed;
 * leaving the field is reported separately, which is when the caller settles the number.
 */
import { memo } from 'react'
import { BatchScanListItem } from '@/Components/BatchScanListItem/BatchScanListItem'
import { RowDetails } from '@/Components/BatchScanListItem/RowDetails'
import { Locations } from '@/Screens/Batch/Locations/Locations'
import { getItemName, type PosBatchScanRow } from './rows'

export interface PosBatchRowActions {
  onRemove: (tag: string) => void
  onQuantityChange: (tag: string, text: string) => void
  onQuantityLeft: (tag: string) => void
  onToggleDetails: (tag: string) => void
  onAddDetails: (tag: string) => void
}

interface PosBatchRowProps {
  row: PosBatchScanRow
  isOpen: boolean
  enableQuantity: boolean
  actions: PosBatchRowActions
}

/**
 * The memo skips a render only while row and actions keep their identity, so callers must not
 * build a new actions object each time.
 */
export const PosBatchRow = memo(function PosBatchRow({ row, isOpen, enableQuantity, actions }: PosBatchRowProps) {
  // Once booked, a row no longer counts as not found for its details, whatever this flag says.
  const { tag, notFound = false, success, locations } = row
  return (
    <BatchScanListItem
      key={tag}
      itemTag={tag}
      itemName={getItemName(row)}
      quantity={String(row.quantityChange)}
      isCompleted={success}
      enableQuantity={enableQuantity}
      isUnique={row.isUniqueItems}
      items={row.items}
      isDisabled={notFound}
      isPropertiesOpen={isOpen}
      onPressDelete={() => actions.onRemove(tag)}
      onShowProperties={() => actions.onToggleDetails(tag)}
      handleQuantityChange={(text) => actions.onQuantityChange(tag, text)}
      handleBlur={() => actions.onQuantityLeft(tag)}
      lowerDetails={
        <>
          <RowDetails
            isNotFound={notFound && !success}
            onAddDetails={() => actions.onAddDetails(tag)}
            properties={isOpen ? row.properties : undefined}
          />
          {locations && <Locations locations={locations} />}
        </>
      }
    />
  )
})
