import type { CustomerOrderItem } from '@/constants'

/** "SO-1001-2" is the pallet "2". */
export const getPalletNumber = (palletId: string) => palletId.slice(palletId.lastIndexOf('-') + 1)

/** The pallet after the highest one held, so that a gap in the numbers never gives one twice. */
export function getNextPalletId(orderName: string, palletIds: string[]) {
  const numbers = palletIds.map((id) => Number(getPalletNumber(id))).filter(Number.isInteger)
  return `${orderName}-${Math.max(0, ...numbers) + 1}`
}

/** Adds the pallets that the lines stand on. Those held keep their places. */
export function collectPalletIds(palletIds: string[], lines: CustomerOrderItem[]) {
  const found = lines.flatMap(({ pallets }) => pallets?.map(({ palletId }) => palletId) ?? []).filter(Boolean)
  return [...new Set([...palletIds, ...found])]
}

export function withPallet(lines: CustomerOrderItem[], lineId: string, palletId: string) {
  return lines.map((line) =>
    line._id !== lineId || line.pallets?.some((pallet) => pallet.palletId === palletId)
      ? line
      : { ...line, pallets: [...(line.pallets ?? []), { qty: 1, _id: '', palletId }] },
  )
}
