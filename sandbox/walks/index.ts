import { countWalks } from './counts'
import { custodyWalks } from './custody'
import { deviceWalks, laundryWalks } from './devices'
import { eventWalks, flowWalks, orderWalks } from './orders'
import { stockWalks } from './stock'
import type { Walk } from './walk'

/** The walks that the bench page offers, under their headings. Dates in codes are counted from `now`. */
export const walksByGroup = (now: number): Record<string, Walk[]> => ({
  Stock: stockWalks,
  'Offline, camera and reader': deviceWalks(now),
  Orders: [...orderWalks, ...flowWalks],
  Counts: countWalks,
  Events: eventWalks,
  Custody: custodyWalks,
  'As Vera, at the laundry': laundryWalks,
})
