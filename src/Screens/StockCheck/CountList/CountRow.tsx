/*
 * Shows one counted code of a stock check by mapping its entry onto the shared list item. The
 * count is not stored but is the number of products, so typing a quantity must change that array.
 * The row keeps no state and reports each act through the actions it is given.
 */
import { memo } from 'react'
import { BatchScanListItem, type BatchScanListItemProps } from '@/Components/BatchScanListItem/BatchScanListItem'
import { RowDetails } from '@/Components/BatchScanListItem/RowDetails'
import type { StockCheckScanEntry } from './countList'

export interface CountRowActions {
  removeScannedItem: (tag: string) => void
  /**
   * Takes the tag first and returns the handler for the typed text.
   */
  getQuantityChangeHandler: (tag: string) => (text: string) => void
  /**
   * Works by position, unlike the others, so index must match the entry's present place.
   */
  handleShowDetailsToggle: (index: number) => void
  handleAddDetails: (tag: string) => void
}

interface CountRowProps extends Pick<BatchScanListItemProps, 'isUnique' | 'unitLabels' | 'numberOfLines'> {
  entry: StockCheckScanEntry
  index: number
  isOpen: boolean
  isNotFound: boolean
  actions: CountRowActions
}

/**
 * The memo helps only while actions stays the same object between renders.
 */
export const CountRow = memo(function CountRow({ entry, index, isOpen, isNotFound, actions, ...look }: CountRowProps) {
  const { tag, item, products, productDetails } = entry
  return (
    <BatchScanListItem
      key={tag}
      {...look}
      itemTag={tag}
      itemName={item?.name}
      quantity={String(products.length)}
      enableQuantity
      items={products}
      isDisabled={!item}
      isPropertiesOpen={isOpen}
      onPressDelete={() => actions.removeScannedItem(tag)}
      onShowProperties={() => actions.handleShowDetailsToggle(index)}
      handleQuantityChange={actions.getQuantityChangeHandler(tag)}
      lowerDetails={
        <RowDetails
          isNotFound={isNotFound}
          onAddDetails={() => actions.handleAddDetails(tag)}
          properties={isOpen ? productDetails : undefined}
        />
      }
    />
  )
})
