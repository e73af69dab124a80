/*
 * Describes the everyday stock processes: booking goods in and out, moving them, looking them up,
 * changing an item's record and topping up a kit. Where goods change place, the shelf is scanned
 * before the goods, because the app asks for the location first. The expected amounts are totals
 * after one run, not differences, so they hold only if the stock starts as seeded.
 */
import { EMERGENCY_BAG, elementString, gtin } from '../seed/codes'
import type { Walk } from './walk'

/**
 * Goods In adds one bolt and ends at 1401, so a second run would end at 1402. A move must balance:
 * one castor wheel leaves B-02-02 with 33 and gives C-02-02 its 1. Search only reads, hence its
 * empty `books`. The kit walk tops up one of five missing dressings, 1/5, and leaves 174 on the
 * shelf. Bolts and nuts share B-02-01 without clashing, as each subject names item and shelf.
 */
export const stockWalks: Walk[] = [
  {
    tile: 'Goods In',
    about: 'Book goods onto a shelf: first the place, then the goods.',
    steps: [
      { press: ['Goods In'], shows: 'Scan Location' },
      { scan: 'B-02-01', note: 'the shelf', shows: 'B-02-01' },
      { scan: 'BOLT-M8', note: 'a bolt', shows: 'Hexagon bolt' },
      { press: ['Enter'] },
    ],
    books: { 'Hexagon bolt M8 × 40, zinc plated at B-02-01': 1401 },
  },
  {
    tile: 'Goods out',
    about: 'Take goods off the shelf that they lie on.',
    steps: [
      { press: ['Goods out'], shows: 'Scan Location' },
      { scan: 'B-02-01', note: 'the shelf', shows: 'B-02-01' },
      { scan: 'NUT-M8', note: 'a nut that lies there', shows: 'Hexagon nut' },
      { press: ['Enter'] },
    ],
    books: { 'Hexagon nut M8, zinc plated at B-02-01': 1599 },
  },
  {
    tile: 'Move A to B',
    about: 'Carry goods from one shelf to another.',
    steps: [
      { press: ['Move A to B'], shows: 'Scan Location' },
      { scan: 'B-02-02', note: 'the shelf to take from', shows: 'B-02-02' },
      { scan: 'CASTER-75', note: 'a wheel that lies there', shows: 'Castor wheel' },
      { press: ['Continue'], shows: 'Scan Location' },
      { scan: 'C-02-02', note: 'the new shelf', shows: 'successfully moved' },
      { press: ['OK'] },
    ],
    books: { 'Castor wheel 75 mm with brake at B-02-02': 33, 'Castor wheel 75 mm with brake at C-02-02': 1 },
  },
  {
    tile: 'Search',
    about: 'See what lies on a shelf, and where else it lies.',
    steps: [
      { press: ['Search'], shows: 'Scan tag' },
      { scan: 'B-02-03', note: 'a shelf', shows: 'FUSE-5A' },
      { press: ['CABLE-IEC'], shows: 'B-02-02' },
      { press: ['Done'] },
    ],
    books: {},
  },
  {
    tile: 'Inventory',
    about: 'Open the record of an item and change it.',
    needsWriteRights: true,
    steps: [
      { press: ['Inventory'], shows: 'Nitrile gloves' },
      { scan: 'FUSE-5A', note: 'a fuse', shows: 'Supplier' },
      { write: 'Norvik', into: 'Supplier' },
      { press: ['Save'], shows: 'Item saved' },
      { toMenu: true },
    ],
    books: { 'Supplier of Fuse 5 A, slow': 'Norvik' },
  },
  {
    tile: 'Kits',
    about: 'Top up an emergency bag that lacks dressings.',
    steps: [
      { press: ['Kits'], shows: 'Scan Kit' },
      { scan: elementString(EMERGENCY_BAG, { serialNumber: 'BAG-301' }), note: 'the bag', shows: 'Topup Location' },
      { scan: 'A-02-01', note: 'the shelf to take from', shows: '0/5' },
      { press: ['Top-Up'], shows: 'Mode: Top-Up' },
      { scan: elementString(gtin(107), { batchNumber: 'W5501' }), note: 'a dressing', shows: '1/5' },
      { press: ['Done'], shows: 'Scan Kit' },
      { toMenu: true },
    ],
    books: { 'Wound dressing 10 × 10 cm at A-02-01': 174, 'Wound dressing 10 × 10 cm in kit BAG-301': 1 },
  },
]
