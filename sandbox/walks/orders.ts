/*
 * Describes the walks that work on orders, deliveries and events, in three lists: the bench page
 * joins the first two under one heading and gives the event walks their own. Here `books` mixes
 * amounts with states, since a walk may both move stock and change the state of an order or
 * delivery. Each walk names its own order, delivery, pallet or card, so none needs another to have
 * been done first.
 */
import { elementString, gtin } from '../seed/codes'
import { IF_ASKED, type Walk } from './walk'

/**
 * Picking goes in pairs, the item and then its shelf, and the order of the two scans matters. One
 * scan of BATT-AA is a box, so it fills 40/40 at once and leaves 280, whereas the clamps are
 * scanned singly: 1/2 after the first pair, done after the second. Orders in stops at 1/36, which
 * is why its delivery stays “in progress”. Put Away takes another pallet, PAL-3291, and so doesn't
 * wait for that delivery.
 */
export const orderWalks: Walk[] = [
  {
    tile: 'Orders',
    about: "Pick a customer's order: each item, then the shelf that it comes from.",
    steps: [
      { press: ['Orders', 'SO-1005'], shows: 'Artery clamp' },
      { scan: 'BATT-AA', note: 'a box of 40 batteries', shows: 'Scan Location' },
      { scan: 'B-02-03', note: 'their shelf', shows: '40/40' },
      { scan: 'CLAMP-18', note: 'a clamp', shows: 'Scan Location' },
      { scan: 'A-03-02', note: 'its shelf', shows: '1/2' },
      { scan: 'CLAMP-18', note: 'the second clamp', shows: 'Scan Location' },
      { scan: 'A-03-02', note: 'its shelf' },
      { press: ['Yes'], shows: 'SO-1001' },
      { toMenu: true },
    ],
    books: {
      'Battery AA, alkaline at B-02-03': 280,
      'Artery clamp, curved, 18 cm at A-03-02': 14,
      'Order SO-1005': 'fulfilled',
    },
  },
  {
    tile: 'Orders in',
    about: 'Receive a delivery, pallet by pallet.',
    steps: [
      { press: ['Orders in', 'DN-88021'], shows: 'PAL-3303' },
      { scan: 'PAL-3303', note: 'a pallet', shows: '0/36' },
      { scan: 'C-0080', note: 'a tub of wipes on it', shows: '1/36' },
      { toMenu: true },
    ],
    books: { 'C-0080 received on PAL-3303': 1, 'Delivery DN-88021': 'in progress' },
  },
  {
    tile: 'Put Away',
    about: 'Bring a received pallet to a shelf, which adds its goods to the stock.',
    steps: [
      { press: ['Put Away'], shows: 'Scan Pallet' },
      { scan: 'PAL-3291', note: 'a pallet of test strips', shows: 'Scan Location' },
      { scan: 'COLD-02', note: 'a shelf', shows: 'COLD-02' },
      { press: ['next'] },
    ],
    books: { 'Glucose test strips, tube of 50 at COLD-02': 12 },
  },
]

/**
 * Ward supply moves goods rather than only taking them: the washer leaves B-02-01 at 899 and turns
 * up as 1 on TROLLEY-1. Home delivery scans the pump twice, and both codes must carry the serial
 * 70211, since the pump handed over is the one that was picked. Its signature comes before SAVE
 * and FULFILL.
 */
export const flowWalks: Walk[] = [
  {
    tile: 'Ward supply',
    about: "Pick a ward's order onto its trolley.",
    steps: [
      { press: ['Ward supply', 'WS-2044'], shows: 'Washer M8' },
      { scan: 'WASHER-M8', note: 'the washer that is ordered', shows: 'Scan Location' },
      { scan: 'B-02-01', note: 'its shelf', shows: 'Step completed' },
      { press: ['Ok'], shows: 'WS-2041' },
      { toMenu: true },
    ],
    books: {
      'Washer M8, stainless at B-02-01': 899,
      'Washer M8, stainless at TROLLEY-1': 1,
      'Order WS-2044': 'fulfilled',
    },
  },
  {
    tile: 'Home delivery',
    about: 'Two steps: pick the order, then hand it over against a signature.',
    steps: [
      { press: ['Home delivery', 'HD-319', 'PICK'], shows: 'Infusion pump' },
      { scan: elementString(gtin(113), { serialNumber: '70211' }), note: 'a pump', shows: 'Scan Location' },
      { scan: 'B-01-01', note: 'its shelf', shows: 'Step completed' },
      { press: ['Ok', 'DELIVER'], shows: 'Infusion pump' },
      { scan: elementString(gtin(113), { serialNumber: '70211' }), note: 'at the door', shows: '1/1' },
      { press: ['I have received the goods in good condition.'] },
      { sign: true },
      { press: ['SAVE', 'FULFILL'], shows: 'POD submitted' },
      { press: ['OK', 'Ok'], shows: 'Fulfilled' },
      { toMenu: true },
    ],
    books: { 'Infusion pump, two channels at B-01-01': 1, 'Order HD-319': 'fulfilled' },
  },
  {
    tile: 'Returns',
    about: 'Take back what a customer returns.',
    steps: [
      { press: ['Returns', 'RT-77'], shows: 'Extras' },
      { scan: 'SCISSORS-14', note: 'scissors', shows: 'Scan Location' },
      { scan: 'RECEIVING', note: 'where they are put', shows: 'RECEIVING' },
      { press: ['Done', 'Yes', 'Ok'] },
      { toMenu: true },
    ],
    books: { 'Surgical scissors, 14 cm at RECEIVING': 1, 'Order RT-77': 'fulfilled' },
  },
]

/**
 * Both walks first join an event, and “Yes” is pressed only if the app asks. At the point of sale
 * the cable is booked on POS-1003 when it is scanned, and the order ends as “processing”, not
 * “fulfilled”.
 */
export const eventWalks: Walk[] = [
  {
    tile: 'Point of sale',
    about: 'Sell to a customer at an event. Lines are booked as they are scanned.',
    steps: [
      { press: ['Point of sale', 'Open day sale', 'Yes'], note: IF_ASKED },
      { press: ['New Order', 'Sale'], shows: 'Scan Customer' },
      { scan: 'Cardiology ward', note: 'the customer' },
      { press: ['Enter'], shows: 'Press the scan button' },
      { scan: 'CABLE-IEC', note: 'a cable', shows: '1 PARTS / 9.50' },
      { press: ['Done'] },
      { write: 'M. Soler', into: 'Customer Name' },
      { sign: true },
      { press: ['enter, Customer Signature', 'CONFIRM', 'OK'], shows: 'POS-1003' },
      { toMenu: true },
    ],
    books: { 'Order POS-1003': 'processing', 'Mains cable, hospital grade, 3 m on POS-1003': 1 },
  },
  {
    tile: 'Catering',
    about: 'Hand out a meal against a card.',
    steps: [
      { press: ['Catering', 'Emergency medicine congress', 'Yes'], note: IF_ASKED },
      { press: ['Sunday', 'next', 'LUNCH', 'next'], shows: 'Please Scan' },
      { scan: 'MEAL-103', note: 'a card for three meals', shows: 'Speakers' },
      { press: ['Confirm'], shows: 'Order Placed' },
      { press: ['Close'] },
      { toMenu: true },
    ],
    books: { 'Meals on card MEAL-103': 1 },
  },
]
