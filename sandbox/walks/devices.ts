/*
 * Holds the walks that need more than a barcode scanner, such as a lost connection, the camera or
 * an RFID reader, and those of the company Vestiko. The first group is built by a function,
 * because the expiry dates in its GS1 and HIBC codes are counted from `now`: 21 days ahead for the
 * syringe, 260 for the guide wire. The laundry walks carry no dates and are a constant. Both
 * groups draw on the same two helpers, one that makes batches of tags and one that holds the steps
 * for connecting the reader.
 */
import { dayFrom, elementString, gtin, hibc, sgtin96, tidOf } from '../seed/codes'
import { IF_ASKED, type Step, type Walk } from './walk'

/**
 * Makes `length` tags with consecutive serials from `first` on; the code and the tag's own id come
 * from the same serial, so the two always match. `scrubTops(90_001, 50)` yields serials 90001 to
 * 90050, and `scrubTops(1, 500)` yields 1 to 500. The ranges must stay apart: new garments that
 * reused a serial from 1 to 500 would carry the codes of tops that already lie on a shelf, and the
 * expected 550 and 500 rest on distinct tags.
 */
const scrubTops = (first: number, length: number) =>
  Array.from({ length }, (_, i) => ({ data: sgtin96(gtin(112), first + i), tid: tidOf(first + i) }))

/**
 * Spread at the start of each walk that reads tags, so that any of them can be done alone and in
 * any order. It has to end in the menu, because the step after it presses a tile there. The walks
 * share these very step objects, so a change here reaches all three of them.
 */
const connectReader: Step[] = [
  { press: ['menu', 'RFID Devices', 'Connect'], note: 'if not yet connected', shows: 'RFID Connected' },
  { toMenu: true },
]

/** Goods In once more, by what else the device has. */
export const deviceWalks = (now: number): Walk[] => [
  {
    tile: 'Goods In',
    title: 'Goods In offline',
    about: 'Work without a connection waits on the device, and goes out by itself.',
    steps: [
      { online: false },
      { press: ['Goods In'], shows: 'Scan Location' },
      { scan: 'PACKING', note: 'the packing desk', shows: 'PACKING' },
      { press: ['Enter'], shows: 'Offline Mode' },
      { scan: 'CARTON-M', note: 'a carton', shows: 'Qty: 1' },
      { press: ['Enter'], note: 'the menu dims what needs a connection' },
      { online: true },
    ],
    books: { 'Shipping carton, medium at PACKING': 261 },
  },
  {
    tile: 'Goods In',
    title: 'GS1 and HIBC codes',
    about: 'Both carry batch and expiry. This company’s Goods In reads HIBC only by camera.',
    steps: [
      { press: ['Goods In'], shows: 'Scan Location' },
      { scan: 'A-03-03', note: 'an empty shelf', shows: 'A-03-03' },
      {
        scan: elementString(gtin(103), { expirationDate: dayFrom(now, 21), batchNumber: 'S1042' }),
        note: 'GS1: a syringe',
        shows: 'Syringe 10 ml',
      },
      { press: ['camera'], note: 'allow it if the browser asks' },
      {
        camera: hibc('GUIDEWIRE35', { expirationDate: dayFrom(now, 260), batchNumber: 'GW2201' }),
        note: 'HIBC: a guide wire',
        shows: 'Guide wire',
      },
      { press: ['Enter'] },
    ],
    books: { 'Syringe 10 ml, luer lock at A-03-03': 1, 'Guide wire 0.035 in, 150 cm at A-03-03': 1 },
  },
  {
    tile: 'Goods In',
    title: 'Goods In by RFID',
    about: 'A trolley of tagged garments in one sweep.',
    steps: [
      ...connectReader,
      { press: ['Goods In'], shows: 'Scan Location' },
      { scan: 'LINEN-04', note: 'the linen shelf', shows: 'LINEN-04' },
      { tags: scrubTops(90_001, 50), note: 'new scrub tops', shows: 'Scrub top' },
      { press: ['Enter'] },
    ],
    books: { 'Scrub top, blue, size M at LINEN-04': 550 },
  },
]

/** Where the second company's menu differs. */
export const laundryWalks: Walk[] = [
  {
    tile: 'Goods In',
    title: 'Guided Goods In',
    company: 'Vestiko',
    about: 'One item at a time: first the goods, then the app suggests their place.',
    steps: [
      { press: ['Goods In'], shows: 'Scan Product' },
      { scan: 'LABEL-50X25', note: 'a label roll', shows: 'Label roll' },
      { press: ['Save'], shows: 'Preferred Location' },
      { scan: 'PACKING', note: 'the suggested place', shows: 'Label roll' },
      { press: ['Save', 'Use Scanned Location'], shows: 'Product Saved' },
      { press: ['Done'] },
    ],
    books: { 'Label roll 50 × 25 mm at PACKING': 19 },
  },
  {
    tile: 'Goods out',
    title: 'Goods out for disposal',
    company: 'Vestiko',
    about: 'The laundry checks disposal dates: only what is due may leave.',
    steps: [
      { press: ['Goods out'], shows: 'Scan Location' },
      { scan: 'QUARANTINE', note: 'the shelf', shows: 'QUARANTINE' },
      {
        scan: 'GOWN-WORN',
        note: 'a gown that must be kept, so Enter is locked',
        shows: 'not yet reached for disposal',
      },
      { press: ['Clear'], shows: 'No items scanned yet' },
      { scan: 'SHEET-WORN', note: 'a sheet that is due', shows: 'Bed sheet' },
      { press: ['Enter'] },
    ],
    books: { 'Bed sheet, worn out at QUARANTINE': 29 },
  },
  {
    tile: 'Stock check',
    title: 'Stock check by RFID',
    company: 'Vestiko',
    about: 'Count a shelf of tagged garments without touching them.',
    steps: [
      ...connectReader,
      { press: ['Stock check', 'Scrubs after laundry', 'Yes'], note: IF_ASKED, shows: 'Scan Location' },
      { scan: 'LINEN-01', note: 'the shelf', shows: 'Location: LINEN-01' },
      { tags: scrubTops(1, 500), note: 'the scrub tops that lie there', shows: 'Scrub top' },
      { press: ['Enter'], shows: 'Success' },
      { toMenu: true },
      { press: ['Exit'] },
    ],
    books: { 'Scrub top, blue, size M counted at LINEN-01': 500 },
  },
  {
    tile: 'Associate Tag',
    company: 'Vestiko',
    about: 'Link a blank RFID tag to a device.',
    steps: [
      ...connectReader,
      { press: ['Associate Tag'], shows: 'Barcode or IMEI' },
      { scan: '490154203237518', note: 'the IMEI of a handheld', shows: 'Rugged handheld' },
      { tags: [{ data: '0'.repeat(24), tid: tidOf(800_001) }], note: 'a blank one', shows: 'associated successfully' },
      { toMenu: true },
    ],
    books: { 'Tag of IMEI 490154203237518': tidOf(800_001) },
  },
]
