import { memo } from 'react'
import { BatchScanListItem, type BatchScanListItemProps } from '@/Components/BatchScanListItem/BatchScanListItem'
import { RowDetails } from '@/Components/BatchScanListItem/RowDetails'
import type { StockCheckScanEntry } from './countList'

export interface CountRowActions {
  onRemove: (tag: string) => void
  onQuantityChange: (tag: string, text: string) => void
  onToggleDetails: (index: number) => void
  onAddDetails: (tag: string) => void
}

interface CountRowProps extends Pick<BatchScanListItemProps, 'isUnique' | 'unitLabels'> {
  entry: StockCheckScanEntry
  index: number
  isOpen: boolean
  isNotFound: boolean
  actions: CountRowActions
}

export const CountRow = memo(function CountRow({ entry, index, isOpen, isNotFound, actions, ...units }: CountRowProps) {
  const { tag, item, products, productDetails } = entry
  return (
    <BatchScanListItem
      key={tag}
      {...units}
      itemTag={tag}
      itemName={item?.name}
      quantity={String(products.length)}
      enableQuantity
      items={products}
      isDisabled={!item}
      isPropertiesOpen={isOpen}
      onPressDelete={() => actions.onRemove(tag)}
      onShowProperties={() => actions.onToggleDetails(index)}
      handleQuantityChange={(text) => actions.onQuantityChange(tag, text)}
      lowerDetails={
        <RowDetails
          isNotFound={isNotFound}
          onAddDetails={() => actions.onAddDetails(tag)}
          properties={isOpen ? productDetails : undefined}
        />
      }
    />
  )
})
