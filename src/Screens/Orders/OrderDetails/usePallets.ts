/*
 * Keeps an order's pallet ids, the selected position and the sheet's visibility. Ids are appended
 * and never removed, so a selected position keeps meaning the same pallet.
 */
import { useState } from 'react'
import type { CustomerOrderItem } from '@/constants'
import { collectPalletIds, getNextPalletId } from './pallets'

/** An order's pallets, and the one that the next picks go onto. */
export function usePallets(orderName: string) {
  const [ids, setIds] = useState(() => [getNextPalletId(orderName, [])])
  const [selectedIndex, setSelectedIndex] = useState(0)
  const [isSheetShown, setIsSheetShown] = useState(false)
  return {
    ids,
    selectedIndex,
    currentId: ids[selectedIndex] ?? '',
    isSheetShown,
    openSheet: () => setIsSheetShown(true),
    closeSheet: () => setIsSheetShown(false),
    collect: (lines: CustomerOrderItem[]) => setIds((held) => collectPalletIds(held, lines)),
    // Appends without selecting: after "SO-1" comes "SO-2", but picks stay on the current pallet
    // until select is called.
    add: () => setIds((held) => [...held, getNextPalletId(orderName, held)]),
    select: (index: number) => {
      setSelectedIndex(index)
      setIsSheetShown(false)
    },
  }
}
