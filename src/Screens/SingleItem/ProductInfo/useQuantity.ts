import { useState } from 'react'
import type { BoxModeOption } from '@/Components/BoxModePopupModal/BoxModePopupModal'
import type { InventoryRecord } from '@/constants'

/** No sign: goods in never takes stock out. */
const QUANTITY = /^\d*[.,]?\d*$/

/** Without the noise that sums of fractions bring. */
const toQuantityText = (quantity: number) => String(Number(Math.max(0, quantity).toFixed(6)))

/** How much is booked: one of the item's packs until the user says otherwise, and from then on what they said. */
export function useQuantity(item?: InventoryRecord) {
  const [entered, setEntered] = useState<string>()
  const [pack, setPack] = useState<Pick<BoxModeOption, 'key' | 'value'>>()
  const { key: packKey, value: step } = pack ?? { key: 'defaultQuantity', value: Number(item?.defaultQuantity) || 1 }
  const text = entered ?? String(step)
  const value = Number(text.replace(',', '.')) || 0
  return {
    text,
    value,
    packKey,
    step,
    type: (typed: string) => QUANTITY.test(typed) && setEntered(typed),
    addPacks: (count: number) => setEntered(toQuantityText(value + count * step)),
    choosePacks(option: BoxModeOption, count: number) {
      setPack(option)
      setEntered(toQuantityText(count * option.value))
    },
  }
}

export type Quantity = ReturnType<typeof useQuantity>
