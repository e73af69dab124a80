/*
 * Describes four counting processes as plain data: what to press and scan, what the app then
 * shows, and which facts hold afterwards. The steps of a walk run in order, since each one starts
 * on the screen that the step before it left open. Every walk ends with `toMenu`, so the next one
 * can start from a tile.
 */
import { elementString, gtin } from '../seed/codes'
import { IF_ASKED, type Walk } from './walk'

/**
 * A subject with “counted at” holds the number counted, one without “counted” holds the stock.
 * Closing the cold store count with an adjustment therefore leaves the glucose strips, which no
 * step scans, at 0, while the troponin test scanned once counts 1. One scan can stand for a whole
 * box: TAPE-50 counts 36.
 */
export const countWalks: Walk[] = [
  {
    tile: 'Stock check',
    about: 'Join a count and report what lies on a shelf.',
    steps: [
      { press: ['Stock check', 'Aisle A, quarterly', 'Yes'], note: IF_ASKED, shows: 'Scan Location' },
      { scan: 'A-03-02', note: 'the shelf', shows: 'A-03-02' },
      { press: ['Enter'], shows: '0 Items' },
      { scan: 'SCISSORS-14', note: 'scissors that lie there', shows: 'Surgical scissors' },
      { press: ['Enter', 'Done'] },
      { toMenu: true },
    ],
    books: { 'Surgical scissors, 14 cm counted at A-03-02': 1 },
  },
  {
    tile: 'Cycle count',
    about: 'Count a shelf against what should lie there.',
    steps: [
      { press: ['Cycle count', 'Workshop drawers'], shows: 'Scan Location' },
      { scan: 'B-02-03', note: 'the shelf' },
      { press: ['Missing', 'Choose reason'], note: 'the reason for what is not found', shows: 'Fuse 5 A' },
      { scan: 'FUSE-5A', note: 'a fuse that lies there' },
      { press: ['Enter', 'Save stockcheck', 'NO', 'Stockcheck remains open'], shows: 'Workshop drawers' },
      { toMenu: true },
    ],
    books: { 'Fuse 5 A, slow counted at B-02-03': 1 },
  },
  {
    tile: 'Cold store count',
    about: 'The job names its place. Batches that nobody counts there are written off.',
    steps: [
      { press: ['Cold store count', 'Cold store, week 1', 'Expired', 'Choose reason'], shows: 'Troponin' },
      { scan: elementString(gtin(109), { batchNumber: 'T9901' }), note: 'a test that lies there' },
      { press: ['Enter', 'Save stockcheck', 'Close and adjust inventory'] },
      { toMenu: true },
    ],
    books: { 'Troponin rapid test counted at COLD-01': 1, 'Glucose test strips, tube of 50 at COLD-01': 0 },
  },
  {
    tile: 'Blind count',
    about: 'Count without being told what should be there.',
    steps: [
      { press: ['Blind count', 'Packing desk'], shows: 'Scan Location' },
      { scan: 'PACKING', note: 'the place', shows: 'Start by Scanning' },
      { scan: 'TAPE-50', note: 'a box of 36 rolls', shows: 'Packing tape' },
      { press: ['Enter', 'Save stockcheck', 'NO', 'Stockcheck remains open'], shows: 'Packing desk' },
      { toMenu: true },
    ],
    books: { 'Packing tape 50 mm, clear counted at PACKING': 36 },
  },
]
